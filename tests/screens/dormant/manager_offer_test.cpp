/*
 * Checks the window that offers levels of a manager for pearls: when it appears, what it says, and
 * what a purchase does to level and balance. The fixture puts its own notice processor into the
 * game, Start adds one offer to the catalogue, and OfferLevelsOfWren asks the controller to show
 * it. After that Buy presses the button, and the tests read the level and the pearls.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "economy/catalogue_test.h"
#include "harness/tour.h"
#include "screens/dormant/special_offer/generate_manager_level_offer_controller.h"
#include "screens/dormant/special_offer/manager_special_offer_screen.h"
#include "shop/offers_test.h"
#include "ui/screens/main_screen_mark.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::HasSubstr;

namespace {

// Takes the place of the window that would tell of a manager: it shows nothing and is done after a
// short delay, or when cancelled.
struct ManagerWindow : BaseNoticeProcessor<ManagerNotice> {
    Task<> NotifyAsync(const ManagerNotice&, CancellationToken token) override { return RealDelay(1, token); }
};

void OfferLevelsOfWren(RealGame& game, int levels) {
    Entity& wren = game.Manager("Wren");
    game.Get<GenerateManagerLevelOfferController>().ShowOffer(levels, wren, *GetManagerDef(wren));
}

// ManagerWindow comes first among the bases, so it is built before CatalogueTest and destroyed
// after it. The game holds it by reference and must not outlive it.
class ManagerOffer : private ManagerWindow, public CatalogueTest {
protected:
    ManagerOffer() { _game.Replace<INoticeProcessor>(static_cast<ManagerWindow&>(*this)); }

    void Start(float fakeMult) {
        _game.Start();
        MakeManagerOffer(_game, "102", fakeMult).Price = GameResourcePrice::Hard(30);
    }
    // Raises the click itself, so the purchase does not depend on where the button is or whether
    // it can be touched yet.
    void Buy() { _game.Find<PurchaseButtonWidget>("ManagerSpecialOfferView")->Click.Raise(); }
    int Level() { return _game.Get<ManagersController>().ToViewModel(_game.Manager("Wren")).Level; }
    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }
};

TEST_F(ManagerOffer, IsMadeOnlyWhenSomebodyAsksForThat) {
    Start(1.6f);
    Model().Set(Pearls, 100);
    auto& offers = _game.Get<GenerateManagerLevelOfferController>();
    offers.TryShowOffer(&_game.Manager("Wren"));
    OfferLevelsOfWren(_game, 6);
    // Neither the unasked try nor a request for six levels may open a window, though the offer
    // does suit five, as the next line shows.
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
    EXPECT_EQ(offers.GetSuitableOffer(5, ManagerCardType::Low), Item("102"));
    EXPECT_EQ(offers.GetSuitableOffer(5, ManagerCardType::Middle), nullptr);

    OfferLevelsOfWren(_game, 2);
    _game.Run(1);
    // The price is 30 and the multiplier 1.6, so the former price reads 30 * 1.6 = 48 and the
    // saving is 1 - 30 / 48 = 37.5 percent, shown as 38.
    EXPECT_THAT(_game.Text("_txtSale"), HasSubstr("38"));
    EXPECT_THAT(_game.Text("_txtFakePrice"), HasSubstr("48"));
    EXPECT_EQ(_game.Text("_txtLevelCount"), "Level +2");
    EXPECT_TRUE(_game.IsShown("Stage/Low") && !_game.IsShown("Stage/Middle"));
    EXPECT_FALSE(_game.IsShown("_hardCurrency"));

    Buy();
    // Read without running a frame: the levels are there at once, and only the window takes time
    // to go.
    EXPECT_EQ(Level(), 2);
    EXPECT_EQ(Model().Get(Pearls), 70);
    _game.RunUntil([this] { return !Screens().IsInStack<ManagerSpecialOfferScreen>(); });
}

TEST_F(ManagerOffer, StaysOpenForAnotherTryWhenAPurchaseFails) {
    Start(2);
    OfferLevelsOfWren(_game, 2);
    _game.Run(1);

    // One pearl less than the price. Neither the level nor the balance may change.
    Model().Set(Pearls, 29);
    Buy();
    _game.Run(1);
    EXPECT_EQ(Level(), 0);
    EXPECT_EQ(Model().Get(Pearls), 29);
    ASSERT_TRUE(Screens().IsOnTop<ManagerSpecialOfferScreen>());

    // The same window is used again without a new offer, so the failed try must not have left its
    // button dead.
    Model().Set(Pearls, 30);
    Buy();
    _game.RunUntil([this] { return !Screens().IsInStack<ManagerSpecialOfferScreen>(); });
    EXPECT_EQ(Level(), 2);
    EXPECT_EQ(Model().Get(Pearls), 0);
}

TEST_P(Tour, ManagerOffer) {
    Game.Start();
    Give(GameResourceId::HardCurrency, 60);
    // The price stays as the helper made it; the 30 pearls are set only in the fixture's Start.
    MakeManagerOffer(Game, "102", 2);
    OfferLevelsOfWren(Game, 3);
    Look("manager-offer", "ManagerSpecialOfferView");
}

} // namespace
