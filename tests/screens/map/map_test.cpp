/*
 * Drives the map screen and the voyage to the next island in the real game. A test fills the wind,
 * opens the map from the main view, presses the buy button and follows the departure, the chest
 * and the arrival by the island number and by what can be seen and touched. The chest's window is
 * replaced by a counter that closes itself, so the voyage goes on without taps. Several tests
 * break the voyage off, by hiding the map, by a failing reward or by ending the game, and check
 * that the player neither loses the wind nor is rewarded twice.
 */
#include "base/files/files.h"
#include "base/text/format.h"
#include "buildings/managers/manager_queries.h"
#include "data/definitions/db_context.h"
#include "data/save/player_profile_service.h"
#include "economy/chests/chest_reward_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/notices/notice_processor.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/shortcuts/own_quests.h"
#include "orders/test_orders.h"
#include "quests/quests_controller.h"
#include "quests/quests_model.h"
#include "screens/floor.h"
#include "screens/map/map_land_mediator.h"
#include "screens/map/map_screen.h"

#include <gmock/gmock.h>

#include <set>

using namespace Client;
using namespace Engine;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

const GameResourceId &Coins = GameResourceId::SoftCurrency, &Pearls = GameResourceId::HardCurrency,
                     &Cogs = GameResourceId::UpgradeCurrency, &Wind = GameResourceId::ActivityCurrency;

// In the place of the chest's window, which would wait for taps.
struct BriefChest : BaseNoticeProcessor<ChestOpenNotice> {
    // Counts when the chest appears, not when it closes, so a test that waits for the count
    // carries on while the chest is still open.
    Task<> NotifyAsync(const ChestOpenNotice&, CancellationToken token) override {
        ++TimesShown;
        return Frames(FramesOpen, token);
    }
    int TimesShown = 0, FramesOpen = 5;
};

// The game is not started here, because some tests change its content or watch the launch first.
// Each test calls Start or Launch itself.
class Map : public testing::Test {
protected:
    Map() { _game.Replace<INoticeProcessor>(_chest); }

    // Replaces the first occurrence of a piece of a content file and gives the result to the game,
    // so call it before Start. If the piece is not found, std::string::replace throws, and a test
    // cannot go on with unchanged content unnoticed.
    void ChangeContent(const std::string& file, const std::string& from, const std::string& to) {
        std::string text = Files::ReadText(ContentFolder() / file).value();
        _game.AddContent(file, text.replace(text.find(from), from.size(), to));
    }

    void Set(const GameResourceId& id, int amount) { _game.Get<FinanceModel>().Set(id, amount); }
    int Island() { return _game.Get<CoreModel>().CurMissionNumber(); }
    bool IsOn(const std::string& name) { return _game.IsShown("MapView/../" + name); }
    // Named after the island that comes next: on island 1 it is the button of Island 2. The path
    // changes on arrival, so it is built anew for each use.
    std::string BuyButton() { return "Island " + std::to_string(Island() + 1) + "/../Buy/_btBuy"; }
    bool CanSail() { return _game.Find<UIButton>(BuyButton())->Interactable(); }

    bool CanPlay() { return _game.IsShown("MainView/../Map/Button") && _game.CanTouch("MainView/../Map/Button"); }
    // Waits until the main view's map button can be touched, which also makes it usable straight
    // after a voyage or a hidden map.
    void Open() {
        _game.RunUntil([this] { return CanPlay(); });
        _game.Tap("MainView/../Map/Button");
        _game.Run(0.5);
    }
    // Sets more wind than a voyage costs, so that the buy button is on, and returns right after
    // the tap while the voyage has just begun.
    void SetSail() {
        Set(Wind, 5000);
        Open();
        _game.Tap(BuyButton());
    }
    // The number alone is not enough, as it can change before the voyage is over. The map button
    // must be touchable again too.
    void Land(int island) {
        _game.RunUntil([&] { return Island() == island && CanPlay(); });
    }

    // Declared before the game and therefore destroyed after it, since the game uses this very
    // object as its processor.
    BriefChest _chest;
    RealGame _game;
};

// The next island shows its name, its multiplier and its manager, while the one after it stays
// under clouds with a question mark for its income.
TEST_F(Map, ShowsWhereThePlayerIsAndWhatComes) {
    _game.Start();
    Open();
    EXPECT_TRUE(IsOn("Island 1/Pin"));
    EXPECT_FALSE(IsOn("Island 1/_infoWidget"));
    EXPECT_EQ(_game.Text("Island 2/../_txtLabel"), "Lantern Reef");
    EXPECT_THAT(_game.Text("Island 2/../_txtIncomeLabel"), testing::EndsWith(" x3"));
    EXPECT_THAT(_game.Text("Island 2/../_txtBottom"), HasSubstr("Level 1")) << "though nobody has hired her";
    EXPECT_EQ(_game.Text("Island 3/../_txtLabel"), "Uncharted island");
    EXPECT_THAT(_game.Text("Island 3/../_txtIncomeLabel"), testing::EndsWith(" ?"));
    EXPECT_FALSE(IsOn("Island 3/../_managerItemView") || IsOn("Island 3/../Buy"));
    EXPECT_TRUE(IsOn("Island 3/Clouds"));
    EXPECT_FALSE(IsOn("Island 2/Clouds"));
    EXPECT_FALSE(IsOn("Island 3/_infoWidget")) << "while the title would cover it";
    // The mediator counts from zero, so 2 is Island 3, here and for the tutorial's object below.
    _game.Get<MapLandMediator>().ScrollToBuildingAsync(2, 0).Forget();
    _game.Run(0.1);
    EXPECT_TRUE(IsOn("Island 3/_infoWidget"));

    EXPECT_EQ(_game.Get<MapScreen>().GetObject(TutorialObject::BuyNewLocationButton, {}).Get(),
        &ByName::One(BuyButton()).Tm());
    EXPECT_EQ(_game.Get<MapLandMediator>().GetObject(TutorialObject::MapBuildingView, 2).Get(),
        &ByName::One("Island 3").Tm());
}

TEST_F(Map, WindFillsTheSailWhileItIsOpen) {
    _game.Start();
    Open();
    const auto needed =
        static_cast<int>(CostOf(_game.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice).ToInt64());
    // The share is the quarters divided by 4. The last step goes down from full to a quarter, so
    // the sail has to empty as well as fill, and the buy button and the badge have to go off
    // again.
    for (const auto& [quarters, share] : {std::pair(0, 0.f), {2, 0.5f}, {4, 1.f}, {1, 0.25f}}) {
        Set(Wind, needed * quarters / 4);
        for (const char* view : {"MapView", "MainView"})
            EXPECT_NEAR(_game.Find<Image>(view + std::string("/../_cloth"))->FillAmount(), share, 0.001) << view;
        EXPECT_EQ(CanSail(), share == 1);
        EXPECT_EQ(_game.IsShown("MainView/../Map/../_badge"), share == 1);
    }
}

TEST_F(Map, OnePressLeadsToTheNextIslandUntilTheLast) {
    _game.Start();
    // Looked up at each use, because each voyage changes the mission and an entity kept from the
    // old one would be out of date.
    const auto wren = [this] { return GetManager(_game.Mission(), DbEntityId("Wren")); };
    wren()->Set<CManagerLevel>(2);
    Set(Pearls, 77);
    for (int island = 2; island <= Shipped::LastIsland; ++island) {
        Set(Coins, 9000);
        const BigInt cogs = _game.Amount(Cogs);
        SetSail();
        _game.RunUntil([&] {
            if (Island() == island) return true;
            _game.Get<MapLandMediator>().BuyClick.Raise(); // neither this nor the back key is heard meanwhile
            _game.Back();
            return false;
        });
        Land(island);
        // One chest for each departure: on island 2 it has been shown once, on island 3 twice.
        EXPECT_EQ(_chest.TimesShown, island - 1);
        // Coins and the wind that was left over stay behind. Cogs, pearls and the manager's level
        // come along.
        EXPECT_EQ(_game.Amount(Coins), 0);
        EXPECT_EQ(_game.Amount(Wind), 0);
        EXPECT_GT(_game.Amount(Cogs), cogs);
        EXPECT_GE(_game.Amount(Pearls), 77);
        EXPECT_EQ(wren()->GetValue<CManagerLevel>(), 2);
        EXPECT_FALSE(_game.Get<GameTagsModel>().Has(GameTags::GoingToNewFarm));
    }

    const std::string last = "Island " + std::to_string(Shipped::LastIsland);
    // Plenty of wind, yet on the last island there is nothing to buy and no cloud left.
    Set(Wind, 100'000);
    Open();
    EXPECT_TRUE(IsOn("Island 2/Done") && IsOn(last + "/Pin") && IsOn("Close"));
    EXPECT_FALSE(IsOn("Buy") || IsOn("Clouds"));
}

// Taps the middle of the screen over and over until the chest comes. It must still take more than
// 5 seconds.
TEST_F(Map, NoTapCutsTheVoyageShort) {
    _game.Start();
    SetSail();
    const double castOff = Clock::Real();
    _game.RunUntil([this] {
        _game.Tap(glm::vec2(App::ScreenSize) / 2.f);
        return _chest.TimesShown > 0;
    });
    EXPECT_GT(Clock::Real() - castOff, 5);
}

TEST_F(Map, ADeliveredOrderIsPaidAtDepartureWithoutItsCoins) {
    _game.Start();
    TestOrders orders(_game);
    orders.Offer();
    orders.Order(TradeOrderType::Manual)->Set<CChosenOrderVariant>(TradeOrderSize::Small);
    _game.RunUntil([&] { return orders.Is(TradeOrderType::Manual, TradeOrderState::RewardNotReceived); });
    // Set when the order is delivered but not yet paid, so the 7 pearls on top can be told apart.
    Set(Pearls, 100);
    SetSail();
    _game.RunUntil([this] { return _chest.TimesShown > 0; });
    EXPECT_EQ(_game.Amount(Coins), 0);
    Land(2);
    EXPECT_EQ(_game.Amount(Pearls), 100 + 7); // of the order
    // One more than a voyage without an order shows.
    EXPECT_EQ(_chest.TimesShown, 2);
}

TEST_F(Map, NothingIsDeliveredBehindTheChestWhereNobodyWouldPayIt) {
    _game.Start();
    TestOrders orders(_game);
    orders.Offer();
    // Keeps the chest open for 2400 frames, so that an order chosen behind it would have time to
    // arrive.
    _chest.FramesOpen = 2400;
    SetSail();
    _game.RunUntil([this] { return _chest.TimesShown > 0; });
    orders.Order(TradeOrderType::Manual)->Set<CChosenOrderVariant>(TradeOrderSize::Small);
    // The check sits inside the condition and is repeated until the island changes, so a delivery
    // that is there only for a while is caught too.
    _game.RunUntil([&] {
        EXPECT_FALSE(orders.Is(TradeOrderType::Manual, TradeOrderState::RewardNotReceived));
        return Island() == 2;
    });
}

// Now and then, and in every frame around the chest. MissionChange does the same for each frame of the change.
TEST_F(Map, DyingOnTheWayLeavesThePlayerRewardedOnce) {
    SetQuests(_game, {{"1-01", "OpenTraps", {{"targetValue", 3}},
                         {{"$type", "GameResourceReward"}, {"id", "HardCurrency"}, {"amount", 5}}}});
    // Removes the saved data first, so that every attempt starts from the same state. The progress
    // is saved just before the departure, with the finished quest in it.
    const auto begin = [this] {
        remove_all(_game.Data() / "Data");
        _game.Start();
        Set(Wind, 5000);
        _game.Get<QuestsModel>().SetTaskCurrentValue(DbEntityId("1-01"), 3);
        _game.Get<QuestsController>().CompleteTask(DbEntityId("1-01"));
        _game.Get<PlayerProfileService>().Save(true);
        SetSail();
    };
    int untilChest = 0;
    begin();
    // A rehearsal that counts the frames from the press to the chest; the increment is never zero
    // and does nothing but count. The steps below are laid around this number.
    _game.RunUntil([&] { return ++untilChest && _chest.TimesShown > 0; });
    // One chest gives at least 40 cogs and fewer than 80. Two would give 80 or more, so the range
    // tells one reward from none and from two.
    const BigInt leastCogs = 40, twoChests = 80, pearls = _game.Amount(Pearls);
    EXPECT_EQ(pearls, 5);
    _game.Die();

    // Strides of 240 frames up to two before the chest, then single frames until one after it,
    // then 9 at a time. With the chest at 1000 that is 0, 240, 480, 720, 960, 998, 999, 1000,
    // 1001, 1010.
    const auto next = [&](int frames) {
        if (frames < untilChest - 2) return std::min(frames + 240, untilChest - 2);
        return frames + (frames <= untilChest ? 1 : 9);
    };
    std::set<std::pair<int, bool>> outcomes;
    bool isDone = false;
    for (int frames = 0; !isDone; frames = next(frames)) {
        SCOPED_TRACE(frames);
        begin();
        _game.Frames().Run(frames);
        isDone = Island() == 2 && CanPlay();
        _game.Die();

        _game.Start();
        // What the player finds after the restart: the island, and whether the chest has been
        // paid.
        outcomes.emplace(Island(), _game.Amount(Cogs) > 0);
        // Back on island 1 the wind must still be enough to sail again, and that second voyage
        // must not pay the chest once more.
        if (Island() == 1) {
            Open();
            ASSERT_TRUE(CanSail());
            _game.Tap(BuyButton());
            Land(2);
        }
        ASSERT_EQ(_game.Amount(Wind), 0);
        ASSERT_TRUE(_game.Amount(Cogs) >= leastCogs && _game.Amount(Cogs) < twoChests);
        ASSERT_EQ(_game.Amount(Pearls), pearls);
        _game.Die();
    }
    // Each stage has to be met at least once: unpaid, paid but not arrived, arrived. Arriving
    // without the reward would add a fourth pair and fail.
    EXPECT_THAT(outcomes, ElementsAre(std::pair(1, false), std::pair(1, true), std::pair(2, true)));
}

TEST_F(Map, InAnEventTheRewardComesBeforeTheVoyage) {
    _game.Start();
    // Changed in the definition before the departure. The chest then comes within the first
    // second, and not again on arrival.
    const_cast<LocationDefinition*>(_game.Get<CoreModel>().CurrentLocationDef())->LocationType = LocationType::Event;
    SetSail();
    _game.Run(1);
    EXPECT_EQ(_chest.TimesShown, 1);
    _game.RunUntil([this] { return Island() == 2; });
    EXPECT_EQ(_chest.TimesShown, 1);
}

TEST_F(Map, AFailureGivesItBackToThePlayer) {
    _game.Start();
    auto& reward = const_cast<RewardPtr&>(_game.Get<CoreModel>().CurrentMissionDef()->CompleteReward);
    struct Unknown : IReward {
        std::string LogText() const override { return "Unknown"; }
    };
    // Puts in a reward that the game has no way to grant, and keeps the real one for the second
    // attempt.
    const RewardPtr chest = std::exchange(reward, std::make_shared<Unknown>());
    SetSail();
    _game.RunUntil([this] { return !_game.Errors().empty(); });
    _game.TakeErrors();
    _game.Run(0.5);
    EXPECT_TRUE(_game.CanTouch("MapView/../Close"));
    EXPECT_TRUE(IsOn("Island 1/Pin") && IsOn("Island 3/Clouds"));
    // Left behind, these tags would outlast the failed voyage.
    for (const GameTag& tag : {GameTags::GoingToNewFarm, GameTags::DisableSaving})
        EXPECT_FALSE(_game.Get<GameTagsModel>().Has(tag));

    reward = chest;
    // No wind is added before this press, so it works only if the failed attempt has given the
    // wind back.
    _game.Tap(BuyButton());
    Land(2);
}

TEST_F(Map, TheBackKeyDoesNotReachItBehindTheLoadingScreen) {
    // Created before the launch, so that it hears the warnings from the first press of the back
    // key on.
    const LogLines warnings(LogLevel::Warning);
    _game.Launch();
    while (!_game.HasStarted()) _game.Back();
    EXPECT_THAT(warnings.Lines, ElementsAre());
}

TEST_F(Map, MayBeHiddenUnderWay) {
    _game.Start();
    for (const double seconds : {0.1, 3.0, 5.0, 8.0}) { // while it scrolls, sails, lays the road, parts the clouds
        SetSail();
        _game.Run(seconds);
        _game.Get<MapScreen>().GoBack();
        // Long enough for a voyage that had gone on unseen to show itself in the island number or
        // the count of chests.
        _game.Run(12);
        EXPECT_TRUE(Island() == 1 && CanPlay()) << seconds;
        EXPECT_FALSE(_game.Get<GameTagsModel>().Has(GameTags::GoingToNewFarm));
    }
    EXPECT_EQ(_chest.TimesShown, 0);
}

TEST_F(Map, PlaysTheVoyageForAChangeThatAsksForIt) {
    _game.Start();
    _game.Get<MissionChangeController>().AdvanceMission(true);
    _game.Run(6);
    // Six seconds in, the boat is on its way, the old island is still the current one and the map
    // cannot be closed.
    EXPECT_TRUE(Island() == 1 && IsOn("Road 2/_boat") && !IsOn("Close"));
    Land(2);
}

TEST_F(Map, GapsInItsContentDoNotStopTheGame) {
    // Takes away the step for level 4 before the game starts. The unknown manager below is the
    // second gap, and merely hides her card.
    ChangeContent("layouts/map/Map land.json", R"("_levelNumber": 4)", R"("_levelNumber": 0)");
    _game.Start();
    const MissionDefinition& next = *_game.Get<CoreModel>().CurrentLocationDef()->Missions[1];
    const_cast<DbEntityId&>(next.NewManagerId) = DbEntityId("Nobody");
    SetSail();
    EXPECT_FALSE(IsOn("Island 2/../_managerItemView"));
    Land(2);
    // Every error must be about the missing step, so the unknown manager is not reported as one.
    EXPECT_THAT(_game.TakeErrors(), testing::AllOf(Not(testing::IsEmpty()), Each(HasSubstr("There is no StepLevel"))));

    std::vector<std::string> faults;
    // The content check has to find the same gap without a voyage, and name the mission that it
    // concerns.
    CheckMap(_game.Get<IDbContext>(), faults);
    EXPECT_THAT(faults, Contains(HasSubstr("needs a cloud step for mission 3")));
}

} // namespace
