/*
 * Binds the rating prompt, its controllers and its saved state for a mission.
 */
#include "services/floor.h"
#include "services/rating/email_dispatch_controller.h"
#include "services/rating/rate_us_controller.h"
#include "services/rating/rate_us_ecs_model.h"
#include "services/rating/rate_us_screen.h"

namespace Client {

void InstallRating(Container& mission) {
    // Bound only as a profile model: the controller and the screen use the CRateUsWasUsed flag in
    // the game context instead.
    mission.Bind<RateUsEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<RateUsController>().AsSelf();
    mission.Bind<EmailDispatchController>().AsSelf();
    BindScreen<RateUsScreen>(mission);
}

} // namespace Client
