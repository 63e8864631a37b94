#include "analytics/triggers.h"
#include "bonuses/ladder/production_bonus_reward.h"
#include "bonuses/video/channels/smart_bonus_controller.h"
#include "bonuses/video/delivery_controller.h"
#include "bonuses/video/panel/channel_panel_mediator.h"
#include "bonuses/video/test_bonuses.h"
#include "bonuses/video/video_bonus_controller.h"
#include "bonuses/video/window/video_bonus_screen.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "economy/ads/components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/notices/notice_controller.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/scientific_notation.h"
#include "framework/text/time_extensions.h"
#include "game/missions/mission_change_controller.h"
#include "game/works/production_resource_definition.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts.h"
#include "harness/checks/shop_shelf.h"
#include "harness/shortcuts/edited_table.h"
#include "scene/bubbles/components.h"
#include "shop/bank/bank_screen.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace std::chrono_literals;
using namespace testing;
using enum BonusType;
using enum ChannelState;

namespace {

struct HeardVideos : IVideoTrigger {
    std::vector<std::string> Calls;
    void OnVideoClicked(const std::string& id) override { Calls.push_back("click " + id); }
    void OnBonusShown(const std::string& id) override { Calls.push_back("show " + id); }
};

class VideoBonus : public Test {
protected:
    void SetUp() override {
        Game.AddBindings([](Container& project) { project.Bind<HeardVideos>().AsSelf().As<IVideoTrigger>(); });
        SetNumbers();
        Game.Start();
        Bonuses.BuildUp();
        Game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 20);
        Game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 20);
    }

    // These tests reckon with numbers of their own.
    void SetNumbers() {
        const std::map<std::string, nlohmann::ordered_json> numbers = {
            {"GetSoft", {{"minTime", 4}, {"maxTime", 8}}},
            {"DoubleIncome", {{"multiplier", 2}, {"hardRewardMultiplier", 2}}},
            {"ProductionSpeed", {{"multiplier", 0.625}, {"storageCapacity", 80}}},
            {"NewOrders", {{"storageCapacity", 10}}},
            {"AddRes", {{"minResourcesPercent", 200}, {"maxResourcesPercent", 200}, {"storageCapacity", 50}}},
            {"SectorCycleReduction", {{"multiplier", 2}, {"hardRewardMultiplier", 2}, {"storageCapacity", 50}}},
            {"CycleReduction", {{"multiplier", 0.625}}},
            {"ExtraIncome", {{"multiplier", 12}, {"hardRewardMultiplier", 2}}},
            {"BonusGold", {{"reward", {{"amount", 3}}}, {"anotherPrice", {{"amount", 10}}}}},
        };
        EditTable(Game, "ChannelDefinition", [&](nlohmann::ordered_json& channels) {
            for (auto& channel : channels)
                for (auto& bonus : channel["videoBonuses"])
                    if (const auto own = numbers.find(bonus["infoId"]); own != numbers.end())
                        bonus.merge_patch(own->second);
        });
    }

    std::int64_t Amount(const GameResourceId& id) { return Game.Amount(id).ToInt64(); }
    std::int64_t Pearls() { return Amount(GameResourceId::HardCurrency); }
    Entity& Shredder() { return Game.Slot("Shredder_01"); }
    double Income() { return Shredder().GetValue<CIncomePerSec>(); }
    bool IsWindowOpen() { return Game.Get<ScreenManager>().IsInStack<VideoBonusScreen>(); }
    static ChannelState StateOf(const Entity& channel) { return channel.GetValue<CChannelState>(); }

    Entity& Offer(BonusType type) {
        Entity* channel = Bonuses.Offer(type);
        if (!channel) throw Error(Enums::Name(type) + " is never offered");
        return *channel;
    }
    Entity& OpenOffer(BonusType type) {
        Entity& channel = Offer(type);
        Bonuses.Open(channel);
        Game.Run(1);
        return channel;
    }
    Entity& Take(BonusType type, bool isPurchase = false) { // without a window
        Entity& channel = Offer(type);
        Deliver(channel, isPurchase);
        return channel;
    }
    void Deliver(Entity& channel, bool isPurchase = false) {
        NoticeCollector told;
        Game.Get<VideoBonusRewardDeliveryController>().TakeBonus(channel, isPurchase, told);
        for (const NoticePtr& notice : told.Notices()) Game.Get<NoticeController>().NotifyAsync(notice).Forget();
    }
    void ClimbTo(const char* step) { // of the ladder
        const auto reward = std::make_shared<ProductionBonusReward>();
        reward->BonusId = DbEntityId(step);
        Game.RunUntil(Game.Get<FinanceProcessor>().ProcessAsync(reward, false, {.NotifyEnabled = false}));
        Game.Run(0.1);
    }
    void EndTime(Entity& channel) {
        Bonuses.States().SkipTimer(channel);
        Game.Run(0.1);
    }

    RealGame Game;
    TestBonuses Bonuses{Game};
};

// Each is taken for a video, and bought.
class EveryVideoBonus : public VideoBonus, public WithParamInterface<bool> {
protected:
    static bool IsBought() { return GetParam(); }

    void Pay() {
        IsBought() ? Bonuses.Buy() : Bonuses.Watch();
        Game.RunUntil([&] { return !Game.IsShown("VideoBonusView"); });
        Game.Run(0.1);
    }
};
INSTANTIATE_TEST_SUITE_P(
    Paid, EveryVideoBonus, Bool(), [](const auto& paid) { return paid.param ? "Bought" : "Watched"; });

} // namespace

TEST_P(EveryVideoBonus, ThatLastsWorksUntilItsTimeIsUp) {
    std::vector<BonusType> received;
    const Subscription heard = Game.Get<VideoBonusRewardDeliveryController>().RewardReceived.Subscribe(
        [&](BonusType type) { received.push_back(type); });
    const auto cycle = [&](const char* slot) { return Game.Slot(slot).GetValue<CCycleProdDurationScaled>(); };
    const struct {
        BonusType Type;
        std::function<double()> Measure;
        double Watched, Bought;
        std::string Sign;
        std::optional<std::string> Notice; // its words before the time
    } cases[] = {
        {DoubleIncome, [&] { return Income(); }, 2, 4, "Shredder_01/../_richer", "More coins for "},
        {ExtraIncome, [&] { return Income(); }, 12, 24, "Shredder_01/../_richer", {}},
        {ProductionSpeed, [&] { return cycle("Shredder_01"); }, 0.625, 0.625, "Shredder_01/../_faster", "for "},
        {CycleReduction, [&] { return cycle("Shredder_01"); }, 0.625, 0.625, "Shredder_01/../_faster", {}},
        {SectorCycleReduction, [&] { return cycle("Sector_01"); }, 0.5, 0.25, "Sector_01/../_faster", "for "},
        {NewOrders, [&] { return 1 + Game.Mission().Has<CSkipOrderTimeout>(); }, 2, 2, "panel_2/_timer", "For "},
    };
    const auto times = [](double change) {
        return ScientificNotation::GetMultiplierString(static_cast<float>(change < 1 ? 1 / change : change));
    };
    for (const auto& [type, measure, watched, bought, sign, notice] : cases) {
        SCOPED_TRACE(Enums::Name(type));
        Game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 20);
        const double before = measure();
        Entity& channel = OpenOffer(type);
        const int price = CostOf(GetBonusDef(channel).AnotherPrice).ToInt64();
        const float seconds = GetBonusDef<TimedBonusDefinition>(channel).AppliedDurationSec;
        const std::string time = ToLocalizedTime(seconds);
        EXPECT_THAT(Game.Text("_improveInfo"), EndsWith(type == NewOrders ? time : times(watched)));
        EXPECT_THAT(Game.Text(bought == watched ? "_improveInfo" : "_txtMultiplier"),
            EndsWith(type == NewOrders ? time : times(bought)));
        Pay();
        EXPECT_THAT(std::exchange(received, {}), ElementsAre(type));
        if (notice) {
            Game.Run(1);
            EXPECT_THAT(Game.Text("_txtBottomText"), HasSubstr(*notice + ToTimeInWords(seconds)));
            Bonuses.Continue();
        }
        Game.Run(0.5);
        EXPECT_NEAR(measure() / before, IsBought() ? bought : watched, 0.001);
        EXPECT_EQ(Pearls(), IsBought() ? 20 - price : 20);
        EXPECT_TRUE(Game.IsShown(sign));
        EXPECT_EQ(StateOf(channel), WaitAppliedOffer);
        EXPECT_EQ(channel.Get<CTimer>()->Max, seconds);
        EXPECT_NEAR(channel.Get<CTimer>()->Current, seconds, 3);

        channel.Change<CTimer>()->Current = 0.5f;
        Game.Run(1);
        EXPECT_DOUBLE_EQ(measure(), before);
        EXPECT_FALSE(Game.IsShown(sign));
        EXPECT_EQ(StateOf(channel), WaitNextOffer);
    }
}

TEST_P(EveryVideoBonus, ThatIsAGiftIsGivenAsItWasShown) {
    std::vector<BonusType> received;
    const Subscription heard = Game.Get<VideoBonusRewardDeliveryController>().RewardReceived.Subscribe(
        [&](BonusType type) { received.push_back(type); });

    const auto coins = static_cast<std::int64_t>(OpenOffer(GetSoft).GetValue<CGameResReward>()->Amount);
    EXPECT_THAT(coins / Game.Mission().GetValue<CSummaryIncomePerSec>(), AllOf(Gt(4 * 60 - 1), Lt(8 * 60)));
    EXPECT_THAT(Game.Text("_improveInfo"), EndsWith(std::to_string(coins)));
    const std::int64_t before = Amount(GameResourceId::SoftCurrency);
    Pay();
    Bonuses.Continue();
    EXPECT_EQ(Amount(GameResourceId::SoftCurrency), before + coins);

    const std::int64_t pearls = Pearls();
    OpenOffer(BonusGold);
    Pay();
    Bonuses.Continue();
    EXPECT_EQ(Pearls(), pearls + 3);
    EXPECT_EQ(Amount(GameResourceId::UpgradeCurrency), IsBought() ? 10 : 20);

    OpenOffer(AddRes);
    Pay();
    EXPECT_GT(CalcWeightPercent(*GetPier(Game.Mission())), 100);
    Bonuses.Continue();

    Entity& channel = OpenOffer(ManagerCards);
    const Entity& manager = *GetManager(Game.Mission(), channel.GetValue<CManagerCardReward>()->Id);
    const int cards = manager.GetValue<CCardCount>();
    Pay();
    EXPECT_EQ(StateOf(channel), WaitNextOffer);
    EXPECT_GE(manager.GetValue<CCardCount>(), cards + 4);
    EXPECT_FALSE(channel.Has<CBonus>() || channel.Has<CManagerCardReward>());
    EXPECT_THAT(received, ElementsAre(GetSoft, BonusGold, AddRes, ManagerCards));
    Bonuses.Tap("OpenChestView/../_btBegin");
    Bonuses.Tap("OpenChestView/../_btContinue");
}

TEST_F(VideoBonus, BringsCogsForCardsThatComeTooLate) {
    Entity& channel = Offer(ManagerCards);
    Entity& manager = *GetManager(Game.Mission(), channel.GetValue<CManagerCardReward>()->Id);
    const int lastLevel = GetManagerDef(manager)->Levels[4].RequiredCards;
    manager.Set<CManagerLevel>(4); // where a missing card costs 3
    manager.Set<CCardCount>(lastLevel - 1);
    Deliver(channel);
    EXPECT_EQ(manager.GetValue<CCardCount>(), lastLevel);
    EXPECT_GE(Game.Amount(GameResourceId::UpgradeCurrency), 20 + 3 * 7); // and some of the chest's own
}

TEST_F(VideoBonus, ComesByItselfStaysWhenLookedAtAndExpires) {
    Entity& channel = Bonuses.Channel("panel_1");
    Game.Run(channel.Get<CTimer>()->Current - 3);
    EXPECT_FALSE(Game.IsShown("panel_1"));
    Game.RunUntil([&] { return Game.IsShown("panel_1"); }, 6);
    const std::string id = GetBonusDef(channel).AnalyticsId;

    Bonuses.Open(channel);
    Bonuses.Tap("VideoBonusView/../Close");
    Bonuses.Open(channel);
    EXPECT_EQ(StateOf(channel), WaitCurrentOffer);
    const float offered = channel.Get<CTimer>()->Max;
    Game.RunUntil([&] { return channel.Get<CTimer>()->Current < offered / 3; }, offered);
    const auto width = [](const char* name) { return Engine::RectTransform::Of(ByName::One(name)).Size().x; };
    EXPECT_NEAR(width("panel_1/../_imgFill") / width("panel_1/../_pbRoot"), 2.0 / 3, 0.1);
    Game.RunUntil([&] { return StateOf(channel) == WaitNextOffer; }, offered);
    EXPECT_FALSE(IsWindowOpen() || Game.IsShown("panel_1"));
    EXPECT_THAT(
        Game.Get<HeardVideos>().Calls, AllOf(Contains("show " + id).Times(1), Contains("click " + id).Times(2)));
}

TEST_F(VideoBonus, WaitsForTheTutorialAndForAVideo) {
    Entity& channel = Bonuses.Channel("panel_1");
    Offer(AddRes);
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::VideoBonuses, false);
    EndTime(channel);
    EXPECT_EQ(StateOf(channel), WaitNextOffer);
    EXPECT_FALSE(Game.IsShown("panel_3"));
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::VideoBonuses, true);
    Game.Run(0.1);
    EXPECT_TRUE(Game.IsShown("panel_1") && Game.IsShown("panel_3"));

    EndTime(channel);
    Game.Mission().SetFlag<CRewardedVideoActive>(true);
    EndTime(channel);
    EXPECT_TRUE(StateOf(channel) == WaitNextOffer && channel.Has<CWaitNextOfferPassed>());
    Game.Mission().SetFlag<CRewardedVideoActive>(false);
    EndTime(channel);
    EXPECT_TRUE(StateOf(channel) == WaitCurrentOffer && !channel.Has<CWaitNextOfferPassed>());
}

TEST_F(VideoBonus, IsOfferedByTheStateOfTheWorks) {
    constexpr int room = 20;
    const auto fill = [&](Entity& storage, int percent) {
        const auto* waste = Game.Get<const IDbContext>().Get<ProductionResourceDefinition>(GlobalConsts::Unsorted);
        storage.Set<CWeightCapacity>(room * waste->Weight);
        storage.Change<CStoredResources>()->Value.assign(room * percent / 100, waste);
    };
    const struct {
        BonusType Type;
        const char* Building;
        int Below, At, Above; // the percents that its row names
        bool IsOfferedBelow, IsOfferedAt;
    } cases[] = {{NewOrders, "Warehouse", 5, 10, 15, false, false},
        {ProductionSpeed, "Warehouse", 75, 80, 85, true, false}, {AddRes, "Boats", 45, 50, 55, true, false},
        {SectorCycleReduction, "Sector_01", 45, 50, 55, true, true}};
    for (const auto& [type, building, below, at, above, isOfferedBelow, isOfferedAt] : cases) {
        SCOPED_TRACE(Enums::Name(type));
        for (const auto& [percent, isOffered] :
            {std::pair(below, isOfferedBelow), {at, isOfferedAt}, {above, !isOfferedBelow}}) {
            for (Entity& storage : Game.Slot(building).GetValue<CChildStorages>()) fill(storage, percent);
            EXPECT_EQ(Bonuses.Offer(type) != nullptr, isOffered) << percent << " %";
        }
    }

    Shredder().Add<CManagerCardEnough>();
    EXPECT_FALSE(Bonuses.Offer(ExtraIncome));
    Shredder().Remove<CManagerCardEnough>();
    Shredder().Set<CDoubleProductionIncreaseTotal>(12); // it would earn no more
    EXPECT_FALSE(Bonuses.Offer(ExtraIncome));

    EXPECT_TRUE(
        Bonuses.Offer(CycleReduction) && Bonuses.Offer(CycleReduction)); // the same building, for want of another
    Shredder().Set<CLevelTime>(GetBuildingSlotDef(Shredder())->MaxUpgradedTimeLevel);
    EXPECT_FALSE(Bonuses.Offer(CycleReduction));
    for (Entity& manager : Game.Mission().AllOf<CManager>()) {
        manager.Set<CManagerLevel>(4);
        manager.Set<CCardCount>(50); // all that the last level takes
    }
    EXPECT_FALSE(Bonuses.Offer(ManagerCards));
    Game.Mission().Set<CSummaryIncomePerSec>(0);
    EXPECT_FALSE(Bonuses.Offer(GetSoft));
}

struct TrifleBonusDefinition : BonusBaseDefinition {
    TrifleBonusDefinition() : BonusBaseDefinition(GetSoft) {}
    bool IsAvailable(const BonusSetting&) const override { return true; }
    std::string InfoText(const BonusSetting&, const Entity&) const override { return {}; }
    void Give(const BonusSetting&, Entity&, NoticeCollector&) const override {}
};

TEST_F(VideoBonus, KeepsToItsLocationAndMissions) {
    ChannelDefinition definition;
    for (const auto& [id, location, mission] : {std::tuple("event", LocationType::Event, "1"),
             {"later", LocationType::None, "2"}, {"here", LocationType::Campaign, "1"}}) {
        auto& bonus = *definition.VideoBonuses.emplace_back(std::make_unique<TrifleBonusDefinition>());
        bonus.BonusId = DbEntityId(id), bonus.Location = location, bonus.OnlyOnLevels = {DbEntityId(mission)};
        bonus.Chance = bonus.BonusId == "here" ? 1 : 1000;
    }
    Entity& channel = Game.Mission().CreateEntity();
    channel.Set<CChannel>(&definition);
    const LogLines log(LogLevel::Info);
    ASSERT_TRUE(Game.Get<SmartBonusController>().SetNextBonus(channel));
    EXPECT_EQ(ToText(GetBonusDef(channel)), "[TrifleBonusDefinition #here]");
    EXPECT_THAT(log.Lines.at(0), AllOf(HasSubstr("location  BonusId:event"), HasSubstr("level  BonusId:later")));
    EXPECT_THROW(GetBonusDef<TimedBonusDefinition>(channel), InvalidOperationError);
    channel.Destroy();
}

TEST_F(VideoBonus, WasteThatDoesNotDivideGoesToTheFirstStores) {
    Entity& channel = Offer(AddRes);
    Entity& pier = *GetPier(Game.Mission());
    const EntityList own = pier.GetValue<CChildStorages>();
    Entity &first = Game.Mission().CreateEntity(), &second = Game.Mission().CreateEntity();
    SetEntitiesChildren<CChildStorages>(pier, {&first, &second});
    channel.Set<CResourcesCount>(7);
    Deliver(channel);
    EXPECT_THAT(first.GetValue<CStoredResources>(), SizeIs(4));
    EXPECT_THAT(second.GetValue<CStoredResources>(), SizeIs(3));
    pier.Set<CChildStorages>(own);
    first.Destroy(), second.Destroy();
}

TEST_F(VideoBonus, MoreWasteThanThePierHoldsIsKeptAndCarriedOff) {
    Entity& channel = Offer(AddRes);
    channel.Set<CResourcesCount>(
        2 * (CalcFreeWeight(Game.Storage("Boats@0")) + CalcFreeWeight(Game.Storage("Boats@1"))));
    Deliver(channel);
    Game.Restart();
    EXPECT_GT(CalcWeightPercent(*GetPier(Game.Mission())), 150);
    Game.Slot("SortingPoint_01").Set<CLevelTransporterUpgrade>(60);
    Game.RunUntil([&] { return CalcWeightPercent(*GetPier(Game.Mission())) < 100; }, 120);
}

TEST_F(VideoBonus, DoubleIncomeComesBackAfterExtraIncome) {
    const double plain = Income();
    Entity &bubble = Offer(ExtraIncome), &panel = Offer(DoubleIncome);
    Deliver(bubble), Deliver(panel);
    Game.Run(0.1);
    EXPECT_NEAR(Income() / plain, 12, 0.001);
    EndTime(bubble);
    EXPECT_NEAR(Income() / plain, 2, 0.001);
}

TEST_F(VideoBonus, ExtraIncomeNeverBringsLessThanWhatItReplaces) {
    const double plain = Income();
    const auto factorOn = [&](const char* step) {
        ClimbTo(step);
        return Income() / plain;
    };
    Entity& panel = Offer(DoubleIncome);
    Take(ExtraIncome);
    EXPECT_NEAR(factorOn("ladder_x2"), 12, 0.001);
    EXPECT_NEAR(factorOn("ladder_x4"), 12, 0.001);
    Deliver(panel, true);
    Game.Run(0.1);
    EXPECT_NEAR(Income() / plain, 16, 0.001);
}

TEST_F(VideoBonus, TellsTheIncomeThatComes) {
    Game.Get<BuildingUpgradeProcessor>().OpenBuilding(Game.Slot("Press_01"));
    Game.Slot("Sector_01").Set<CLevelIncome>(10);
    Game.Run(0.1);
    Take(ExtraIncome); // of the shredder: double income leaves it out
    Game.Run(0.1);
    const auto income = [&] {
        return ScientificNotation::ToShortString(Game.Mission().GetValue<CSummaryIncomePerSec>() * 60) + "/min";
    };
    for (const BonusType type : {DoubleIncome, ProductionSpeed}) {
        const std::string before = income();
        Entity& channel = Take(type);
        Game.Run(1);
        EXPECT_THAT(Game.Text("_txtBottomText"), AllOf(HasSubstr(before), HasSubstr(income()))) << Enums::Name(type);
        Bonuses.Continue();
        Game.Run(1);
        EndTime(channel);
    }
}

TEST_F(VideoBonus, RaisesTheCoinsThatTheShopSellsByTheMinute) {
    Shredder().Set<CManagerMultiplier>(1000);
    Game.Run(0.1);
    auto& bank = Game.Get<BankItemController>();
    const auto* skip = Game.Get<const IDbContext>().Get<BankItemDefinition>(DbEntityId("401"));
    const float seconds = dynamic_cast<const IdleTimeReward&>(*skip->Rewards.at(0)).TimeSec;
    const auto sold = [&] {
        Game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 15);
        Game.RunUntil(Game.Get<ScreenManager>().ShowAsync<BankScreen>({}));
        const std::string shown = Game.Text(Text::Format("{0} - {1}/../_txtAmount", skip->ViewId, *skip));
        const std::int64_t before = Amount(GameResourceId::SoftCurrency);
        const Task<> purchase = bank.BuyItemAsync(skip, {}, {});
        const std::int64_t coins = Amount(GameResourceId::SoftCurrency) - before;
        Bonuses.Tap("IdleTimeView/../_btContinue");
        Game.RunUntil(purchase);
        Game.Back();
        Game.Run(1);
        return std::pair(shown, coins);
    };
    const double plain = Income();
    Take(DoubleIncome);
    Bonuses.Continue();
    Game.Run(1);
    const auto [shown, coins] = sold();
    EXPECT_NEAR(
        static_cast<double>(coins) / plain, seconds * BuildingsParamController::ShareOfIncomeWhileAway * 2, 0.1);
    EXPECT_THAT(shown, HasSubstr(ScientificNotation::ToShortString(static_cast<double>(coins))));
}

TEST_F(VideoBonus, AsksNoVideoOfWhoeverHasComeToNeedNone) {
    OpenOffer(GetSoft);
    Game.Mission().SetFlag<CNoAdsPurchased>(true);
    EXPECT_EQ(Game.Text("VideoBonusView/../_btWatch"), "FREE");
    EXPECT_TRUE(Game.IsShown("VideoBonusView/../_btPay"));
}

TEST_F(VideoBonus, OfTwoThatShortenACycleTheStrongerCountsAndEachLastsItsTime) {
    const auto factor = [&] {
        Game.Run(0.1);
        return Shredder().GetValue<CCycleProdDurationScaled>() / Shredder().GetValue<CCycleProdDurationUnscaled>();
    };
    for (const bool isBubbleFirst : {true, false}) {
        Entity &bubble = Offer(CycleReduction), &panel = Offer(ProductionSpeed);
        const_cast<BonusBaseDefinition&>(GetBonusDef(panel)).HardRewardMultiplier = 2;
        Deliver(bubble), Deliver(panel, true);
        EXPECT_FLOAT_EQ(factor(), 0.3125f);
        EndTime(isBubbleFirst ? bubble : panel);
        EXPECT_FLOAT_EQ(factor(), isBubbleFirst ? 0.3125f : 0.625f);
        EndTime(isBubbleFirst ? panel : bubble);
        EXPECT_FLOAT_EQ(factor(), 1);
    }
}

TEST_F(VideoBonus, IsToldOfWhenItsWindowHasGone) {
    OpenOffer(BonusGold);
    Bonuses.Buy();
    EXPECT_EQ(Pearls(), 23);
    Game.RunUntil([&] { return Game.IsShown("VideoBonusFeedbackNoticeView"); });
    EXPECT_FALSE(Game.IsShown("VideoBonusView"));
    Game.Run(1);
    Game.Back(); // which does not close it
    Game.Run(1);
    Game.Tap("VideoBonusFeedbackNoticeView/../_btContinue");
    Game.Run(1);
    EXPECT_FALSE(Game.IsShown("VideoBonusFeedbackNoticeView"));
}

TEST_F(VideoBonus, IsDeliveredWhenItsWindowGoesDuringTheVideo) {
    Entity& channel = OpenOffer(BonusGold);
    Bonuses.Watch();
    Game.Run(1);
    EndTime(channel);
    EXPECT_FALSE(IsWindowOpen());
    Bonuses.Continue();
    EXPECT_EQ(Pearls(), 23);
    EXPECT_FALSE(channel.Has<CTimerPaused>());
}

TEST_F(VideoBonus, AVideoThatIsClosedEarlyBringsNothing) {
    Entity& channel = OpenOffer(BonusGold);
    Bonuses.Watch();
    Game.Run(1);
    Game.Tap("_btClose");
    Game.Run(1);
    EXPECT_TRUE(IsWindowOpen());
    EXPECT_EQ(Pearls(), 20);
    EXPECT_FALSE(channel.Has<CTimerPaused>());
}

TEST_F(VideoBonus, ForOneBuildingStandsInABubbleAboveItUntilItExpires) {
    const std::string bubble = "Shredder_01/../Bubble/../_text";
    for (const BonusType type : {CycleReduction, ExtraIncome}) {
        SCOPED_TRACE(Enums::Name(type));
        Entity& channel = Offer(type);
        Game.Run(0.5);
        EXPECT_THAT(Game.Text(bubble), HasSubstr(type == CycleReduction ? "x1.6 <" : "x12 <"));
        EndTime(channel);
        EXPECT_FALSE(Game.IsShown(bubble));
    }

    Entity& replaced = Offer(ExtraIncome);
    Offer(CycleReduction);
    EndTime(replaced);
    EXPECT_TRUE(Game.IsShown(bubble));
    EXPECT_THAT(Game.Text(bubble), HasSubstr("x1.6 <"));
}

TEST_F(VideoBonus, FromABubbleCanBeTakenUntilTheNextOneComes) {
    Entity& channel = OpenOffer(ExtraIncome);
    EndTime(channel);
    Bonuses.Buy();
    Game.RunUntil([&] { return Shredder().Has<CExtraProductionIncreaseMultiplier>(); }, 2);
    EndTime(channel);
    const auto left = Pearls();

    OpenOffer(ExtraIncome);
    EXPECT_FALSE(channel.Has<CPurchaseTakeBonus>()) << "the last one was bought, this one is not";
    EndTime(channel);
    EndTime(channel);
    EXPECT_FALSE(IsWindowOpen());
    Game.Run(1);
    EXPECT_EQ(StateOf(channel), WaitCurrentOffer);
    EXPECT_EQ(Pearls(), left);
}

TEST_F(VideoBonus, WithoutThePearlsLeadsToTheShop) {
    Game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 4);
    Entity& channel = OpenOffer(DoubleIncome);
    Bonuses.Buy();
    Game.Run(1);
    EXPECT_TRUE(Game.Get<ScreenManager>().IsOnTop<BankScreen>() && IsWindowOpen());
    EXPECT_EQ(Pearls(), 4);
    EndTime(channel);
    EXPECT_TRUE(Game.Get<ScreenManager>().IsOnTop<BankScreen>() && !IsWindowOpen());
}

TEST_F(VideoBonus, ThatCostsCogsLeadsToTheCogs) {
    Game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 0);
    OpenOffer(BonusGold);
    Bonuses.Buy();
    EXPECT_EQ(ShelfInSight(Game), "Upgrade");
}

TEST_F(VideoBonus, PanelCatchesUpWhenItIsShownAndSkipsUnknownChannels) {
    auto& panel = Game.Get<ChannelPanelMediator>();
    Game.RunUntil(panel.HideAsync());
    Entity& channel = Take(DoubleIncome);
    Bonuses.Continue();
    Game.Run(1);
    channel.Change<CTimer>()->Current = 65.4f;
    Game.RunUntil(panel.ShowAsync());
    EXPECT_EQ(Game.Text("panel_1/../_text"), "x2");
    EXPECT_EQ(Game.Text("panel_1/_timer"), "1m 06s");
    Game.Run(1.1);
    EXPECT_EQ(Game.Text("panel_1/_timer"), "1m 05s");
    Bonuses.Open(channel);
    EXPECT_FALSE(IsWindowOpen());

    ChannelDefinition definition;
    definition.Id = DbEntityId("panel_9");
    Entity& unknown = Game.Mission().CreateEntity();
    unknown.Set<CChannel>(&definition);
    for (int i = 0; i < 2; ++i) Bonuses.States().SetStateWaitNextOffer(unknown);
    unknown.Destroy();
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(HasSubstr("panel_9")));
}

TEST_F(VideoBonus, PanelCountsTheTimeAwayOffABonus) {
    Game.AllowWelcome();
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::WelcomeBack, true);
    const Entity& channel = Take(DoubleIncome);
    Bonuses.Continue();
    Game.StayAway(70s);
    Game.RunUntil([&] { return Game.IsShown("WelcomeBackView"); });
    const float left = channel.Get<CTimer>()->Current;
    EXPECT_THAT(Game.Text("panel_1/_timer"), AnyOf(ToLocalizedTime(left), ToLocalizedTime(left + 1)));
}

TEST_F(VideoBonus, NoticeDoesNotWaitForAPlayerWhoHasBeenAway) {
    Take(GetSoft);
    Game.Run(1);
    EXPECT_TRUE(Game.IsShown("VideoBonusFeedbackNoticeView"));
    Game.StayAway(2min);
    Game.Run(1);
    EXPECT_FALSE(Game.IsShown("VideoBonusFeedbackNoticeView"));
}

TEST_F(VideoBonus, BeginsAnewAfterARestartAndAVoyage) {
    const auto expectFresh = [&] {
        const Entity& channel = Bonuses.Channel("panel_1");
        EXPECT_EQ(
            Game.Mission().AllOf<CChannel>().Count(), Game.Get<const IDbContext>().All<ChannelDefinition>().Count());
        EXPECT_EQ(StateOf(channel), WaitNextOffer);
        EXPECT_GT(channel.Get<CTimer>()->Current, 80);
        EXPECT_EQ(channel.GetValue<CBonusSteps>().Get(DbEntityId("coins")), 7);
        EXPECT_EQ(Game.Mission().AllOf<CProductionIncrease>().Count(), 0);
    };
    Take(DoubleIncome).Change<CBonusSteps>()->Value.Set(DbEntityId("coins"), 7);
    Game.Restart();
    expectFresh();

    Take(DoubleIncome);
    Bonuses.Continue();
    OpenOffer(ManagerCards);
    Bonuses.Watch();
    Game.Run(1);
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    expectFresh();
    OpenOffer(BonusGold);
    Bonuses.Watch();
    Bonuses.Continue();
    EXPECT_EQ(Pearls(), 23);
}
