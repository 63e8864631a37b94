/*
 * Binds the tutorial's model, its controller and its dialog screen into the mission's container,
 * the controller also under its two interfaces.
 */
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial/floor.h"
#include "tutorial/steps/tutorial_controller.h"
#include "tutorial/steps/tutorial_ecs_model.h"

namespace Client {

void InstallTutorial(Container& mission) {
    mission.Bind<TutorialEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<TutorialController>().AsSelf().As<ITutorialController, ITutorialStepController>();
    BindScreen<TutorialDialogScreen>(mission);
}

} // namespace Client
