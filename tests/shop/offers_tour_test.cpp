/*
 * Walks through the offer windows in one continuous game and stops at each view worth a look. The
 * steps build on each other: every window is closed before the next is opened, and the pearls
 * given at the start pay for the purchase at the end.
 */
#include "game/missions/mission_change_controller.h"
#include "harness/tour.h"
#include "shop/offers_test.h"

using namespace Client;
using namespace std::chrono_literals;

namespace {

TEST_P(Tour, Offers) {
    const auto press = [this](const std::string& name) {
        // Waits until the button is both visible and open to touch, so no tap is lost while a
        // window is still moving.
        Game.RunUntil([&] { return Game.IsShown(name) && Game.CanTouch(name); });
        Tap(name);
    };
    Game.AllowOffers();
    Game.Start();
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    Give(GameResourceId::HardCurrency, 60);
    Look("offers-panel", "OffersPanelView");

    press("offer_trader/_button");
    press("_rewardsParent/1");
    Look("offer-chest", "BankItemChestDescriptionView");
    press("BankItemChestDescriptionView/../Close");
    Look("offer", "OfferBonusWindowView");
    press("OfferBonusWindowView/../Close");

    // Edits the definition the game itself uses, so the flag is put back below before other
    // windows are looked at. A window of another class would make the cast throw.
    auto& window = const_cast<OfferBonusWindowDefinition&>(
        dynamic_cast<const OfferBonusWindowDefinition&>(*EditItem(Game, "offer_trader").Window));
    window.ShowChest = true; // no offer of the game has its bubble
    press("offer_trader/_button");
    press("OfferBonusWindowView/../_btOpenRewards");
    Look("offer-bubble", "OfferBonusWindowView");
    press("OfferBonusWindowView/../Close");
    window.ShowChest = false;

    press("offer_double/_button");
    Look("offer-double", "OfferBonusWindowView");
    press("OfferBonusWindowView/../Close");

    Game.Run(1);
    // An hour outlasts the trader's offer, so its last chance comes up.
    Game.Pass(1h);
    Game.Run(2);
    Look("offer-last-chance", "OfferBonusWindowView");
    press("OfferBonusWindowView/../Close");
    Look("offer-leaving", "LastChanceView");

    press("_btBack");
    press("OfferBonusWindowView/../_btBuy");
    press("OpenChestView/../_btBegin");
    Game.RunUntil([this] { return Game.CanTouch("OpenChestView/../_btContinue"); });
    Look("offer-arrives", "OpenChestView");
}

} // namespace
