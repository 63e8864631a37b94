/*
 * Puts copies of the purchase button on the overlay layer and binds each to a mediator, which
 * decides on its label, its colour and whether it can be pressed. Start has to come before Bind,
 * since Bind looks for the widget inside the spawned "Till". Most tests give the mediator a price,
 * label or item, change what the player has and then read the button or tap it. Clicks are only
 * counted, so pressing costs nothing unless a test subscribes a payment of its own.
 */
#include "data/definitions/db_context.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/fake_ads_port.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/contexts/game_context.h"
#include "engine/input/first_sight.h"
#include "engine/scene/template.h"
#include "framework/assets/object_pool.h"
#include "shop/buttons/purchase_button_mediator_with_timer.h"
#include "shop/shop_test.h"

#include <list>

using namespace Client;
using namespace Engine;
using namespace std::chrono_literals;
using namespace testing;

namespace {

struct WithVideoService {
    FakeAdsPort _port; // outlives the game
};

// The port sits in the first base because bases are destroyed in reverse order. As a member of
// this class it would be gone before ShopTest is torn down.
class PurchaseButton : protected WithVideoService, public ShopTest {
protected:
    explicit PurchaseButton(const RealGame::Options& options = {}) : ShopTest(options) {
        _game.AddContent("layouts/Till.json",
            R"({"object": {"copy": "Card", "name": "Till", "layer": "UI", "inside": {"Body": {"children": [
            {"copy": "Purchase", "name": "Pay"}, {"copy": "Purchase - Hold", "name": "Held"},
            {"copy": "Purchase", "name": "A"}, {"copy": "Purchase", "name": "B"}, {"copy": "Purchase", "name": "C"},
            {"copy": "Purchase", "name": "D", "rect": {"size": [480, 186]},
             "inside": {"Caption": {"active": true}}, "set": {"Caption/Localize._term": "Window/Order/AcceptOrder"}},
            {"copy": "Purchase", "name": "E"},
            {"copy": "Purchase", "name": "F", "rect": {"size": [480, 186]}, "inside": {"VideoCaption": {"active": true}},
             "set": {"VideoCaption/Localize._term": "Window/Order/AcceptOrder"}}]}}}})");
    }

    void Start() {
        _game.Start();
        const auto till = Assets::Get<Template>("Till");
        ObjectPool::Spawn(till->Object(), &ByName::One("/UI/_overlayLayer").Tm());
        _game.Run(0.1);
    }

    // A mediator for that button, whose clicks are counted.
    PurchaseButtonMediatorWithTimer& Bind(const std::string& name) {
        const auto widget = RealGame::Find<PurchaseButtonWidget>("Till/../" + name);
        // All bound buttons share one counter, so a test that compares counts should press one
        // button at a time.
        _subscriptions.push_back(widget->Click.Subscribe([this] { ++_clicks; }));
        return _mediators.emplace_back(Finance(), widget, Bank(), _game.Mission());
    }

    // Tells whether a real tap on "Pay" raises a click. The tap goes to the point of the button
    // even when it is disabled, so false means that the press was ignored. Bind("Pay") has to come
    // first, or nothing is counted.
    bool Clicks() {
        _game.Run(FirstSight::SecondsForSale); // what it sells after a press is another thing
        const int before = _clicks;
        _game.Tap(TouchTarget("Till/../Pay").Point());
        return _clicks > before;
    }
    static std::string Says() { return RealGame::Text("Till/../Pay"); }
    static bool Shows(const std::string& part) { return RealGame::IsShown("Till/../Pay/../" + part); }
    static bool IsBlue() {
        return RealGame::Find<Image>("Till/../Pay/../_btBuy/_content")->Color() == Vantor::Color::Parse("#3C8FD6");
    }

    BankItemController& Bank() { return _game.Get<BankItemController>(); }
    const BankItemDefinition* Item(const char* id) { return Configs().Get<BankItemDefinition>(DbEntityId(id)); }

    int _clicks = 0;
    std::vector<Subscription> _subscriptions;
    // A list, because Bind hands out references that tests keep while binding more buttons. A
    // vector could move its elements as it grows.
    std::list<PurchaseButtonMediatorWithTimer> _mediators;
};

TEST_F(PurchaseButton, FollowsWhatThePlayerCanPayUntilItIsHidden) {
    Start();
    auto& pay = Bind("Pay");
    pay.SetupButton(GameResourcePrice::Hard(250));
    EXPECT_THAT(Says(), AllOf(HasSubstr("pearl"), EndsWith("250")));
    // Demands both at once: the price is out of reach, so the button neither clicks nor turns
    // blue.
    EXPECT_FALSE(Clicks() || IsBlue());
    _game.Give(GameResourceId::HardCurrency, 250);
    EXPECT_TRUE(Clicks());

    pay.SetupButton(GameResourcePrice::Hard(900), {.Label = "Hire"});
    EXPECT_EQ(Says(), "Hire");
    EXPECT_FALSE(Clicks());
    // After OnHide the mediator no longer follows the player's money. The pearls now suffice for
    // 900, yet the button stays as it was.
    pay.OnHide();
    _game.Give(GameResourceId::HardCurrency, 900);
    EXPECT_FALSE(Clicks());

    // Without the automatic mode a button stays open to presses at a price the player cannot pay,
    // and blue marks that state. It loses the blue as soon as the pearls are there.
    pay.SetupButton(GameResourcePrice::Hard(5000), {.Label = "All ", .AddLabel = true, .AutoInteractableMode = false});
    EXPECT_THAT(Says(), AllOf(StartsWith("All "), EndsWith("5000")));
    EXPECT_TRUE(Clicks() && IsBlue()); // it leads to the pearls
    _game.Give(GameResourceId::HardCurrency, 5000);
    EXPECT_FALSE(IsBlue());

    // A missing price without a label and an empty label are each reported as an error, and the
    // test goes on.
    pay.SetupButton(PricePtr());
    pay.SetupButton("");
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Label and Price is null"), HasSubstr("Label is null")));
}

TEST_F(PurchaseButton, OneThatIsHeldRepeatsUntilTheMoneyIsGone) {
    Start();
    const PricePtr price = GameResourcePrice::Hard(10);
    Bind("Held").SetupButton(price);
    // Bind only counts, so this second subscription does the paying. 55 pearls cover five presses
    // at 10, and the 5 left over stop the sixth although the finger is still down.
    _subscriptions.push_back(
        RealGame::Find<PurchaseButtonWidget>("Held")->Click.Subscribe([&] { Finance().ProcessAsync(price).Forget(); }));
    _game.Give(GameResourceId::HardCurrency, 55);
    _game.Hold("Held/../_btHold", 2);
    EXPECT_EQ(_clicks, 5);
}

TEST_F(PurchaseButton, AVideoCanBeWatchedAsSoonAsThereIsOne) {
    Start();
    auto& pay = Bind("Pay");
    // Started before the button is set up, so that the button finds the video in use and begins
    // inactive. Once it has been watched, the button wakes by itself.
    const Task<> watching = Finance().ProcessAsync(RewardedVideoPrice::Orders);
    pay.SetupButton(RewardedVideoPrice::Orders);
    EXPECT_EQ(Says(), "1 video");
    EXPECT_TRUE(Shows("_goButtonBuyInactive"));
    _game.RunUntil(watching);
    _game.RunUntil([&] { return !Shows("_goButtonBuyInactive") && _game.CanTouch("Pay/_btWatchAds"); });
    EXPECT_TRUE(Shows("_adsIcon"));
    EXPECT_TRUE(Clicks());
    auto& accept = Bind("F");
    accept.SetupButton(RewardedVideoPrice::Orders);
    EXPECT_TRUE(RealGame::IsShown("Till/../F/../VideoCaption") && RealGame::IsShown("Till/../F/../_lbTitle"));

    // Without ads nothing has to be watched: the icon goes, the label turns to FREE, and the
    // button with a caption of its own keeps the caption but loses the title.
    _game.RunUntil(Finance().ProcessAsync(std::make_shared<NoAdsReward>(), false, {.NotifyEnabled = false}));
    EXPECT_EQ(Says(), "FREE");
    EXPECT_FALSE(Shows("_adsIcon"));
    EXPECT_TRUE(RealGame::IsShown("Till/../F/../VideoCaption") && !RealGame::IsShown("Till/../F/../_lbTitle"));

    pay.SetupButton("Go");
    EXPECT_TRUE(Shows("_btBuy"));
}

TEST_F(PurchaseButton, AVideoThatIsSlowToLoadWakesItsButton) {
    _port.HasVideo = false;
    // Has to happen before Start, so that the game comes up with this port and finds no video.
    _game.Replace<IAdsPort>(_port);
    Start();
    Bind("Pay").SetupButton(RewardedVideoPrice::Orders);
    // A failed load is not the end: the button stays inactive and still answers to a later
    // success.
    _port.LoadFailed.Raise({.Message = "No fill", .Code = 204, .CodeName = "NoFill"});
    _game.Run(3);
    EXPECT_TRUE(Shows("_goButtonBuyInactive"));
    EXPECT_FALSE(Clicks());

    // Set before the event, so that whoever hears Loaded also finds a video. The button wakes
    // without a frame in between.
    _port.HasVideo = true;
    _port.Loaded.Raise();
    EXPECT_FALSE(Shows("_goButtonBuyInactive"));
    EXPECT_TRUE(Clicks());
}

TEST_F(PurchaseButton, ADiscountGoesWithTheNextPrice) {
    Start();
    auto& pay = Bind("Pay");
    const auto discount = [&](float mult) { pay.SetupButton(GameResourcePrice::Hard(40), {.FakeMult = mult}); };
    // The multiplier makes the old price, 40 * 2 = 80, and the badge shows what is saved, 1 - 1/2
    // = 50%. With 3 it is 1 - 1/3, rounded to 67%, and with 0 there is no badge.
    discount(2);
    EXPECT_EQ(RealGame::Text("Pay/../_priceText"), "<sprite name=pearl>40");
    EXPECT_EQ(RealGame::Text("Pay/../_discountText"), "<sprite name=pearl>80");
    EXPECT_EQ(RealGame::Text("Pay/../_discountBadge"), "−50%");
    EXPECT_TRUE(Clicks()); // whatever the player has
    EXPECT_FALSE(Shows("_lbBuy"));

    discount(3);
    EXPECT_EQ(RealGame::Text("Pay/../_discountBadge"), "−67%");
    discount(0);
    EXPECT_FALSE(Shows("_discountBadge"));
    // Setting a free price must also clear the two price texts left by the discount.
    pay.SetupButton(std::make_shared<FreePrice>());
    EXPECT_EQ(Says(), "FREE");
    EXPECT_FALSE(Shows("_priceText") || Shows("_discountText"));
}

TEST_F(PurchaseButton, AnItemSaysHowLongToWait) {
    Start();
    auto& pay = Bind("Pay");
    // The mediators made by Bind are ticked by hand, after the game time has moved.
    const auto tick = [&](double seconds) {
        _game.Run(seconds);
        pay.Tick();
    };
    pay.SetupBankItem(Item("302"), false);
    EXPECT_EQ(Says(), "FREE");

    // Taking the item once starts its wait of twelve hours.
    _game.RunUntil(Bank().ProcessRewardAsync(Item("302"), false, true));
    // The label is renewed about once a second: after half a second it still has the old text,
    // after 1.1 seconds it shows twelve hours less a moment, 11h 59m.
    tick(0.5);
    EXPECT_EQ(Says(), "FREE");
    tick(0.6);
    EXPECT_EQ(Says(), "11h 59m");
    EXPECT_FALSE(Clicks());

    _game.Pass(12h);
    tick(1);
    EXPECT_EQ(Says(), "FREE");
    EXPECT_TRUE(Clicks());

    // The same item now costs more than the player has, so it is closed and not blue, unlike a
    // price set without the automatic mode.
    const_cast<BankItemDefinition*>(Item("302"))->Price = GameResourcePrice::Hard(50);
    pay.SetupBankItem(Item("302"), false);
    EXPECT_FALSE(Clicks() || IsBlue());
}

struct PurchaseButtonInRussian : PurchaseButton {
    // A small upright screen together with Russian labels puts the texts under pressure for room.
    PurchaseButtonInRussian() : PurchaseButton({.Screen = {540, 960}, .Language = "Russian"}) {}
};

TEST_F(PurchaseButtonInRussian, AllItsFormsHaveRoom) {
    Start();
    // Enough for the price of 250 but not for 125,000, so the picture holds both an open and a
    // closed button.
    _game.Give(GameResourceId::SoftCurrency, 500);
    // Taken beforehand, so that "B" shows its waiting time and not FREE.
    _game.RunUntil(Bank().ProcessRewardAsync(Item("302"), false, true));
    Bind("Pay").SetupButton(GameResourcePrice::Soft(250));
    Bind("Held").SetupButton(GameResourcePrice::Soft(125'000));
    Bind("A").SetupButton(RewardedVideoPrice::Orders);
    Bind("B").SetupBankItem(Item("302"), true);
    Bind("C").SetupButton(GameResourcePrice::Hard(40), {.FakeMult = 2});
    Bind("D").SetupButton(GameResourcePrice::Soft(250));
    Bind("E").SetupButton(RewardedVideoPrice::Orders);
    // "E" has the same price as "A" but is switched off, so both states of the video button can be
    // compared.
    RealGame::Find<PurchaseButtonWidget>("Till/../E")->SetInteractable(false);
    RealGame::Find<PurchaseButtonWidget>("Till/../A")->SetBadgeActive(true);
    _game.Run(1);
    LookAt("Till", "purchase-buttons");
}

} // namespace
