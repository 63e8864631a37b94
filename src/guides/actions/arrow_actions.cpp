/*
 * Shows and hides the tutorial's flat arrow and the one on the island. The actions return a
 * finished task at once. A show action looks its target up when it runs, and without one it leaves
 * the arrow as it was.
 */
#include "guides/actions/arrow_actions.h"

#include "guides/actions/finding.h"
#include "guides/pointing/guide_anchors.h"
#include "guides/pointing/tutorial_arrow.h"
#include "guides/pointing/tutorial_arrow_3d.h"
#include "scene/views/visual_components.h"

namespace Client {

Task<> ShowArrowAction::ExecuteAsync(Container& mission, CancellationToken) const {
    const auto target = mission.Get<GuideAnchors>().FindObject(_anchor, _number);
    if (target && target->Object().IsActive()) // an arrow at a button that is still to come would lead to its neighbour
        mission.Get<TutorialArrow>().Show(*target, _side, _layer);
    return {};
}

Task<> Show3dArrowAction::ExecuteAsync(Container& mission, CancellationToken) const {
    // FindPoint has already logged a missing view or point, so a null tip needs no message here.
    if (const auto tip = FindPoint<VTutorialArrow3dRefPoint>(mission.Get<VisualContext>(), _entityId))
        mission.Get<TutorialArrow3D>().Show(*tip);
    return {};
}

Task<> HideArrowAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<TutorialArrow3D>().Hide();
    mission.Get<TutorialArrow>().Hide();
    return {};
}

} // namespace Client
