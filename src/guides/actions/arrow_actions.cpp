#include "guides/actions/arrow_actions.h"

#include "guides/actions/finding.h"
#include "guides/pointing/guide_anchors.h"
#include "guides/pointing/tutorial_arrow.h"
#include "guides/pointing/tutorial_arrow_3d.h"
#include "scene/views/visual_components.h"

namespace Client {

Task<> ShowArrowAction::ExecuteAsync(CancellationToken) {
    if (const auto target = Service<GuideAnchors>().FindObject(_anchor, _number))
        Service<TutorialArrow>().Show(*target, _side, _layer);
    return {};
}

Task<> Show3dArrowAction::ExecuteAsync(CancellationToken) {
    if (const auto tip = FindPoint<VTutorialArrow3dRefPoint>(Service<VisualContext>(), _entityId))
        Service<TutorialArrow3D>().Show(*tip);
    return {};
}

Task<> HideArrowAction::ExecuteAsync(CancellationToken) {
    Service<TutorialArrow3D>().Hide();
    Service<TutorialArrow>().Hide();
    return {};
}

} // namespace Client
