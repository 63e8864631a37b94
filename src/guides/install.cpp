/*
 * Registers the guides' services in one mission's container, where actions ask for them by type.
 */
#include "guides/floor.h"
#include "guides/guide_runner.h"
#include "guides/pointing/button_manager.h"
#include "guides/pointing/guide_anchors.h"
#include "guides/pointing/tutorial_arrow.h"
#include "guides/pointing/tutorial_arrow_3d.h"
#include "guides/tooltips/tutorial_tooltip_info_screen.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"

namespace Client {

void InstallGuides(Container& mission) {
    mission.Bind<GuideRunner>().AsSelf();
    mission.Bind<GuideAnchors>().AsSelf();
    mission.Bind<TutorialArrow>().AsSelf();
    mission.Bind<TutorialArrow3D>().AsSelf();
    mission.Bind<ButtonManager>().AsSelf();
    // The tooltips are bound as screens, because the tooltip actions open, find and hide them
    // through the ScreenManager.
    BindScreen<TutorialTooltipScreen>(mission);
    BindScreen<TutorialTooltipInfoScreen>(mission);
}

} // namespace Client
