/*
 * Binds two windows and the offer controller into the mission's container, under the types by
 * which they can be asked for.
 */
#include "buildings/managers/managers_controller.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "screens/dormant/building_detail_screen.h"
#include "screens/dormant/floor.h"
#include "screens/dormant/special_offer/generate_manager_level_offer_controller.h"
#include "screens/dormant/special_offer/manager_special_offer_screen.h"

namespace Client {

void InstallDormantScreens(Container& mission) {
    BindScreen<BuildingDetailScreen>(mission);
    BindScreen<ManagerSpecialOfferScreen>(mission).As<IBankScreenWindow>();
    // AsSelf is needed to reach ShowOffer, which the class declares itself and not as an override
    // of the interface.
    mission.Bind<GenerateManagerLevelOfferController>().AsSelf().As<IGenerateManagerLevelOfferController>();
}

} // namespace Client
