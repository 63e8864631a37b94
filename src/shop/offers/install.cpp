/*
 * Registers the services, screens and panel parts of the offers with the mission's container,
 * under the types by which they can be asked for.
 */
#include "shop/floor.h"
#include "shop/offers/chest/bank_item_chest_description_screen.h"
#include "shop/offers/last_chance/last_chance_screen.h"
#include "shop/offers/last_chance/last_chance_timer_controller.h"
#include "shop/offers/offer_seller.h"
#include "shop/offers/panel/offer_item_view_factory.h"
#include "shop/offers/panel/offers_panel_mediator.h"
#include "shop/offers/window/offer_bonus_window_screen.h"
#include "shop/offers/window/offer_reporter.h"

namespace Client {

void InstallOffers(Container& mission) {
    mission.Bind<LastChanceTimerController>().AsSelf();

    mission.Bind<OfferSeller>().AsSelf();
    mission.Bind<OfferReporter>().AsSelf();
    BindScreen<BankItemChestDescriptionScreen>(mission).As<IBankScreenWindow>();
    BindScreen<OfferBonusWindowScreen>(mission).As<IBankScreenWindow>();
    // Unlike the two above, not bound as an IBankScreenWindow.
    BindScreen<LastChanceScreen>(mission);

    // InitializeAsync has to load the templates before the mediator below asks for its first
    // button, as CreateView itself loads nothing.
    mission.Bind<OfferItemViewFactory>().AsSelf().As<IAsyncInitializable>();
    mission.Bind<OffersPanelMediator>().AsSelf().As<IUIMediator>();
}

} // namespace Client
