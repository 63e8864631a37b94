#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/storage_components.h"
#include "buildings/production/standstill.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/rich_tag.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/tutorial_components.h"
#include "game/works/slot_formulas.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "screens/upgrades/building/building_upgrade_screen.h"
#include "screens/upgrades/sector/ocean_sector_screen.h"
#include "screens/upgrades/shared/upgrade_texts.h"
#include "screens/upgrades/transport/transport_upgrade_screen.h"
#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"

#include <gmock/gmock.h>

#include <cmath>
#include <cstring>

using namespace Client;
using namespace Engine;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr auto IncomeButton = "_incomeUpgrade/../_btHold";

class UpgradeWindows : public testing::Test {
protected:
    void SetUp() override { _game.Start(); }

    Entity& Wren() { return _game.Manager("Wren"); }
    void SetCoins(const BigInt& amount) {
        _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, amount);
        _game.Run(0.1);
    }
    Entity& Open(const std::string& slot) {
        _game.Slot(slot).Add<COpened>();
        _game.Run(0.1);
        return _game.Slot(slot);
    }
    int FirstLevelPrice(const std::string& slot) {
        return static_cast<int>(GetBuildingUpgradePrice(*GetBuildingSlotDef(_game.Slot(slot)), 1));
    }
    template <class Screen> void Show(Entity& subject) {
        _game.RunUntil(_game.Get<ScreenManager>().ShowAsync<Screen>(UpgradeArgs{subject, subject.Has<CBuilding>()}));
        _game.Run(1);
    }
    void Close() {
        _game.Back();
        _game.Run(1);
    }

    // Between the sheet and the counters, in the middle of the screen.
    bool IsInView(const Transform& subject, const std::string& view) {
        const Vec3 seen = Camera::Main()->WorldToViewport(subject.Position());
        const auto sheet = _game.Find<UIPopupView>(view)->Window();
        const float edge = UIExtensions::GetOverlayRectByWorld(*sheet, UIExtensions::CameraOf(sheet->Object())).Max.y /
                           static_cast<float>(App::ScreenSize.y);
        return std::abs(seen.x - 0.5f) < 0.02f && seen.y > edge + 0.1f && seen.y < 0.85f;
    }

    // For what the real tables do not have.
    template <class T> static T& Changed(const T* definition) { return const_cast<T&>(*definition); }

    RealGame _game;
};

TEST_F(UpgradeWindows, AHeldButtonStopsAtALeapAndAtAGate) {
    Entity& shredder = Open("Shredder_01");
    SetCoins(100'000);
    Show<BuildingUpgradeScreen>(shredder);
    EXPECT_EQ(_game.Text("BuildingUpgradeView/../Title"), "Shredder");
    EXPECT_FALSE(_game.IsShown("_previousBuilding") || _game.IsShown("_nextBuilding"));
    const auto perMinute = [&](int level) {
        return std::lround(60 * GetIncomeValue(*GetBuildingSlotDef(shredder), level));
    };
    EXPECT_THAT(_game.Text("_incomeUpgrade/../_txFirstInfo"),
        AllOf(HasSubstr(Text::Format(" {0} ", perMinute(1))), HasSubstr(Text::Format(">{0}<", perMinute(2)))));

    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 10);
    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_currentLevel"), "Level 15");
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_requirementText"), "Hire Wren Tallow first");

    Wren().Set<CManagerLevel>(1);
    _game.Run(0.1);
    EXPECT_FALSE(_game.IsShown("_incomeUpgrade/_requirementTag"));
    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 25);
    EXPECT_THAT(
        _game.Text("BuildingUpgradeView/../Managers/First"), AllOf(HasSubstr("Wren Tallow"), HasSubstr("Level 1")));
    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_requirementText"), "Needs Wren Tallow at level 2");
}

TEST_F(UpgradeWindows, AHeldButtonStopsAtTheLeapsOfCarriersButFillsTheWarehouse) {
    SetCoins(100'000'000'000);
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    _game.Hold("_upgrade/../_btHold", 4);
    EXPECT_EQ(_game.Slot("Carts").GetValue<CLevelTransporterUpgrade>(),
        GetBuildingSlotDef(_game.Slot("Carts"))->Multiplier->Steps[1].Level);
    Close();
    Show<WarehouseUpgradeScreen>(_game.Slot("Warehouse"));
    _game.Hold("_upgradeStorage/../_btHold", 5);
    EXPECT_EQ(_game.Text("_upgradeStorage/../_txSecondInfo"), "As big as it gets");
    EXPECT_FALSE(_game.IsShown("_upgradeStorage/../_btHold"));
}

TEST_F(UpgradeWindows, AHeldButtonLeavesHalfOfThePurse) {
    Entity& shredder = Open("Shredder_01");
    Wren().Set<CManagerLevel>(5);
    const auto hold = [&](const BigInt& purse) {
        SetCoins(purse);
        const int level = shredder.GetValue<CLevelTime>();
        _game.Hold("_timeUpgrade/../_btHold", 4);
        return shredder.GetValue<CLevelTime>() - level;
    };
    const auto next = [&] { return CostOf(shredder.GetValue<CBuildingTimeUpgradePrice>()); };
    Show<BuildingUpgradeScreen>(shredder);
    const BigInt purse = 20 * next();
    EXPECT_GT(hold(purse), 2);
    EXPECT_GE(_game.Coins(), purse / 2);
    EXPECT_LT(_game.Coins() - next(), purse / 2) << "it buys as long as it may";
    EXPECT_GT(hold(_game.Coins()), 0) << "a new press goes on";
    EXPECT_EQ(hold(next()), 1) << "the press itself buys";
}

TEST_F(UpgradeWindows, KeepTheirSizeWhileNoticesComeAndGo) {
    Entity& shredder = Open("Shredder_01");
    SetCoins(100'000);
    const auto check = [&](const std::string& view, const std::string& notice, StandstillCause cause) {
        SCOPED_TRACE(view);
        const auto top = [&] { return TouchTarget(view + "/../Close").Point(); };
        const Vec2 place = top();
        for (int i = 0; i < 2; ++i) {
            shredder.Set<CStandstill>(cause);
            _game.Run(1.1);
            EXPECT_TRUE(_game.IsShown(view + "/../" + notice));
            EXPECT_EQ(top(), place);
            shredder.Remove<CStandstill>();
            _game.Run(1.1);
            EXPECT_FALSE(_game.IsShown(view + "/../" + notice));
        }
        Close();
    };
    Show<BuildingUpgradeScreen>(shredder);
    check("BuildingUpgradeView", "_standstill", StandstillCause::WarehouseFull);
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    check("TransportUpgradeView", "_worksAreFull", StandstillCause::CartsLate);
    Show<WarehouseUpgradeScreen>(_game.Slot("Warehouse"));
    check("StorageUpgradeView", "_worksWait", StandstillCause::WarehouseFull);
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    check("OceanSectorView", "_worksWait", StandstillCause::TooLittleWaste);
}

TEST_F(UpgradeWindows, RepeatsWithinOneFrameBuyOnlyWhatIsOnOffer) {
    Entity& shredder = Open("Shredder_01");
    const auto price = [&](int level) {
        return static_cast<int>(GetBuildingUpgradePrice(*GetBuildingSlotDef(shredder), level));
    };
    SetCoins(price(1) + price(2) + price(3) - 8);
    Show<BuildingUpgradeScreen>(shredder);
    const auto stutter = [&] {
        const auto button = _game.Find<HolderButtonSingle>(IncomeButton);
        for (int i = 0; i < 30; ++i) button->DoClick();
        _game.Run(0.1);
    };
    stutter();
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 3);
    EXPECT_EQ(_game.Coins(), price(3) - 8);
    EXPECT_THAT(_game.Text("_incomeUpgrade/_missingTag"), HasSubstr("8\u00A0more"));

    SetCoins(100'000);
    stutter();
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 15);
}

TEST_F(UpgradeWindows, ArrowsLeadThroughTheOpenBuildingsOfAKind) {
    const BuildingDefinition* kind = GetBuildingSlotDef(Open("Shredder_01"))->Building();
    SlotParamsDefinition& second = Changed(GetBuildingSlotDef(Open("Press_01"))->Params);
    second.Building = kind;
    second.BuildingId = kind->Id;
    second.Managers.clear();
    Changed(kind).TimeConstraintSteps.clear();
    SetCoins(100'000);

    Show<BuildingUpgradeScreen>(_game.Slot("Shredder_01"));
    EXPECT_FALSE(_game.IsShown("_previousBuilding"));
    _game.Tap("_nextBuilding");
    _game.Run(1);
    EXPECT_EQ(_game.Text("BuildingUpgradeView/../Title"), "Shredder 2");
    EXPECT_FALSE(_game.IsShown("_nextBuilding") || _game.IsShown("BuildingUpgradeView/../Managers/First"));
    EXPECT_TRUE(IsInView(ByName::One("Press_01").Tm(), "BuildingUpgradeView"));
    _game.Tap("_timeUpgrade/../_btHold");
    EXPECT_EQ(_game.Slot("Press_01").GetValue<CLevelTime>(), 2);
}

TEST_F(UpgradeWindows, WhyABuildingStandsLeadsToTheCure) {
    Entity& shredder = Open("Shredder_01");
    Open("Melting_01");
    for (const auto& [cause, title] :
        {std::pair(StandstillCause::WarehouseFull, "Warehouse"), {StandstillCause::CartsLate, "Carts"},
            {StandstillCause::NextIsSlower, "Melting house"}, {StandstillCause::TooLittleWaste, "Drift field"}}) {
        shredder.Set<CStandstill>(cause);
        Show<BuildingUpgradeScreen>(shredder);
        _game.Tap("BuildingUpgradeView/../_standstill");
        _game.Run(1);
        EXPECT_EQ(_game.Text("_window/../Title"), title);
        Close();
    }
}

TEST_F(UpgradeWindows, ANewMachineBehindASlowerOneSaysWhatWillCome) {
    Entity& shredder = Open("Shredder_01");
    Entity& melting = Open("Melting_01");
    Show<BuildingUpgradeScreen>(melting);
    EXPECT_THAT(_game.Text("BuildingUpgradeView/../_txStandstill"), HasSubstr("Shredder is slower"));
    EXPECT_EQ(_game.Text("_timeUpgrade/../_txFirstInfo"), "8.4s") << "nothing is gained";
    EXPECT_EQ(_game.Text("_timeUpgrade/../_txThirdInfo"), "First: Shredder");
    _game.Tap("BuildingUpgradeView/../_standstill");
    _game.Run(1);
    EXPECT_EQ(_game.Text("_window/../Title"), "Shredder");
    Close();

    shredder.Set<CLevelTime>(21);
    _game.Run(0.1);
    Show<BuildingUpgradeScreen>(melting);
    EXPECT_FALSE(_game.IsShown("BuildingUpgradeView/../_standstill"));
    EXPECT_THAT(_game.Text("_timeUpgrade/../_txFirstInfo"), HasSubstr("8.2"));
}

TEST_F(UpgradeWindows, APurchaseRaisesTheWindThatItsTagPromises) {
    Entity& shredder = Open("Shredder_01");
    _game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::Income, shredder, 23);
    Wren().Set<CManagerLevel>(2);
    SetCoins(100'000'000);
    const auto wind = [&] { return _game.Amount(GameResourceId::ActivityCurrency); };
    const auto buy = [&](const std::string& line) {
        SCOPED_TRACE(line);
        const BigInt before = wind();
        const std::string tag = _game.Text(line + "/_windTag");
        _game.Tap(line + "/../_btHold");
        _game.Run(0.1);
        EXPECT_EQ(tag, Text::Format("{0}+{1}", RichTag::Sprite("wind"), wind() - before));
    };
    Show<BuildingUpgradeScreen>(shredder);
    buy("_incomeUpgrade"); // with a new look
    buy("_incomeUpgrade");
    buy("_timeUpgrade");
    Close();
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    buy("_buyTrapWidget");
    buy("_upgradeTrapWidget");
    Close();
    Show<WarehouseUpgradeScreen>(_game.Slot("Warehouse"));
    buy("_upgradeStorage");

    _game.Give(GameResourceId::ActivityCurrency, 10'000);
    SetCoins(100'000'001);
    EXPECT_FALSE(_game.IsShown("_upgradeStorage/_windTag")) << "the sail is full";
}

TEST_F(UpgradeWindows, AManagerWhoIsHiredFromTheWindowOpensItsGate) {
    Entity& shredder = Open("Shredder_01");
    _game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::Income, shredder, 14);
    _game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 1000);
    Wren().Set<CCardCount>(3);
    SetCoins(1000);
    Show<BuildingUpgradeScreen>(shredder);
    _game.Tap("BuildingUpgradeView/../Managers/First");
    _game.Run(1);
    _game.Tap("ManagerDetailView/../_btUpgrade");
    _game.Run(6);
    Close();
    EXPECT_TRUE(IsInView(ByName::One("Shredder_01").Tm(), "BuildingUpgradeView"));
    _game.Tap(IncomeButton);
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 16);
}

TEST_F(UpgradeWindows, TheCameraLeavesItsBoundsForAWindowAndComesBack) {
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    EXPECT_TRUE(IsInView(ByName::One("Sector_01/../_cameraFocusRef").Tm(), "OceanSectorView"));
    const Vec3 outside = ByName::One("CameraTarget").Tm().Position();

    Close();
    const auto bounds = _game.Find<CameraBounds>("CameraBounds");
    EXPECT_EQ(bounds->Slack(), 0);
    EXPECT_GT(glm::distance(outside, ByName::One("CameraTarget").Tm().Position()), 1);
}

TEST_F(UpgradeWindows, TheCameraStaysWithAVehicleUntilTheWindowCloses) {
    Entity& boats = _game.Slot("Boats");
    _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    const Transform& boat = *ByName::One("Boats@0/_clickHandlerInfo").Tm().Parent();
    const auto sail = [&] {
        const Vec3 start = boat.Position();
        _game.RunUntil([&] { return glm::distance(boat.Position(), start) > 2; });
    };
    Show<TransportUpgradeScreen>(*boats.GetValue<CChildTransporters>()[0]);
    EXPECT_EQ(_game.Text("_sourceProdLoc") + ", " + _game.Text("_targetProdLoc"), "Drift field, Pier");
    sail();
    EXPECT_TRUE(IsInView(boat, "TransportUpgradeView"));

    Close();
    const Vec3 camera = ByName::One("CameraTarget").Tm().Position();
    sail();
    EXPECT_LT(glm::distance(camera, ByName::One("CameraTarget").Tm().Position()), 0.01f);
}

TEST(UpgradeTexts, WriteNoMoreDecimalsThanNeededAndShowEveryGain) {
    for (const auto& [now, next, decimals, expected] : {std::tuple(3., 2.96, 1, "3 2.96"), {12., 11.52, 1, "12 11.5"},
             {4.98, 4.5, 1, "5 4.5"}, {2.5, 2.65, 2, "2.5 2.65"}, {40., 43., 0, "40 43"}, {2., 3., 2, "2 3"},
             {1.5, 1.5, 1, "1.5"}, {4., 3.9999999, 1, "4"}}) {
        std::string shown = UpgradeTexts::Change(now, next, decimals);
        for (const char* mark : {"<sprite name=arrow> ", "<color=#27913F><b>", "</b></color>"})
            if (const std::size_t place = shown.find(mark); place != shown.npos) shown.erase(place, std::strlen(mark));
        EXPECT_EQ(shown, expected);
    }
}

TEST_F(UpgradeWindows, ACycleReadsTheSameInBothPlaces) {
    Entity& shredder = Open("Shredder_01");
    for (const auto& [seconds, shown] : {std::pair(10.f, "10"), {9.62f, "9.6"}, {1.04f, "1.04"}}) {
        shredder.Set<CCycleProdDurationScaled>(seconds);
        Show<BuildingUpgradeScreen>(shredder);
        EXPECT_THAT(_game.Text("_currentCycleDuration"), HasSubstr(Text::Format(" {0}s", shown)));
        EXPECT_THAT(_game.Text("_timeUpgrade/../_txFirstInfo"), testing::StartsWith(Text::Format("{0} <", shown)));
        Close();
    }
}

TEST_F(UpgradeWindows, VehiclesAreSoldUpToTheIslandsLimitAndLevelsWithoutOne) {
    SetCoins(500'000);
    const auto& carts = GetBuildingSlotDef(_game.Slot("Carts"))->Building()->TransportersCountSteps;
    SlotInitialValuesDefinition& numbers = Changed(GetBuildingSlotDef(_game.Slot("Carts"))->InitialValue);
    numbers.StartValue = 1, numbers.UpgradeFactor = 0.15f;
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    EXPECT_THAT(_game.Text("_upgrade/../_txFirstInfo"), AllOf(HasSubstr("Speed 1 "), HasSubstr(">1.15<")));
    for (int i = 0; i < 2; ++i) {
        _game.Tap("_buy/../_btBuy");
        _game.Run(0.3);
    }
    EXPECT_EQ(_game.Text("_buy/../_txFirstInfo"), "At work <b>3/3</b>");
    EXPECT_FALSE(_game.IsShown("_buy/../_btBuy"));
    _game.Tap("_upgrade/../_btHold");
    EXPECT_EQ(_game.Slot("Carts").GetValue<CLevelTransporterUpgrade>(), 2);
    EXPECT_EQ(_game.Coins(), 500'000 - carts[1].PriceValue - carts[2].PriceValue - FirstLevelPrice("Carts"));
}

TEST_F(UpgradeWindows, AVehicleThatWouldOnlyQueueLeadsToWhatGivesItWork) {
    Open("Shredder_01");
    SetCoins(500'000);
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    _game.Tap("_buy/../_btBuy");
    _game.Run(0.3);
    const BigInt coins = _game.Coins();
    EXPECT_THAT(_game.Text("_buy/../_txSecondInfo"), HasSubstr("+0/min"));
    EXPECT_EQ(_game.Text("_buy/../_requirementText"), "First: Baling press");
    _game.Tap("_buy/../_btBuy");
    _game.RunUntil([this] { return _game.Get<ScreenManager>().IsOnTop<IMainScreen>(); });
    EXPECT_EQ(_game.Coins(), coins);
    _game.RunUntil([this] { return _game.CanTouch("Press_01/../_buyButton"); }, 5);

    Open("Press_01");
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    _game.Tap("_buy/../_btBuy");
    _game.Run(0.3);
    EXPECT_EQ(_game.Text("_buy/../_txFirstInfo"), "At work <b>3/3</b>");
    Close();

    // A sector that is open, but has no trap yet, has nothing for a third boat.
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    SetCoins(500'000);
    Open("Sector_02");
    Open("Shredder_01");
    const auto buy = [this](ChildType child, const char* slot) {
        _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(child, _game.Slot(slot));
    };
    buy(ChildType::GPoint, "Sector_01");
    buy(ChildType::Transporter, "Boats");
    Show<TransportUpgradeScreen>(_game.Slot("Boats"));
    EXPECT_EQ(_game.Text("_buy/../_requirementText"), "First: a trap");
    _game.Tap("_buy/../_btBuy");
    _game.RunUntil([this] { return _game.CanTouch("_buyTrapWidget/../_btHold"); }, 5);
}

TEST_F(UpgradeWindows, TheWarehouseEndsAtTheSmallerOfItsLimits) {
    Entity& warehouse = _game.Slot("Warehouse");
    SlotInitialValuesDefinition& numbers = Changed(GetBuildingSlotDef(warehouse)->InitialValue);
    numbers.StartValue = 40, numbers.UpgradeFactor = 10;
    Changed(GetBuildingSlotDef(warehouse)->Params).StorageMaxCapacity = 80;
    BuildingStepDefinition& lastStep = Changed(GetBuildingSlotDef(warehouse)->Multiplier).Steps.back();
    lastStep.Level = 3;
    SetCoins(500'000);
    Show<WarehouseUpgradeScreen>(warehouse);
    _game.Hold("_upgradeStorage/../_btHold", 2);
    EXPECT_EQ(warehouse.GetValue<CLevelWarehouseCapacity>(), 3);
    EXPECT_EQ(_game.Get<BuildingUpgradeProcessor>().GetAvailableUpgradeCount(warehouse), 0);

    lastStep.Level = 21;
    SetCoins(500'000);
    _game.Hold("_upgradeStorage/../_btHold", 2);
    EXPECT_EQ(warehouse.GetValue<CLevelWarehouseCapacity>(), 5);
    EXPECT_EQ(_game.Text("_upgradeStorage/../_txSecondInfo"), "As big as it gets");
    EXPECT_FALSE(_game.IsShown("_upgradeStorage/../_btHold"));
}

TEST_F(UpgradeWindows, InTheTutorialTheFirstPurchaseOfRoomBringsThreeLevels) {
    _game.Get<GameContext>().SetFlag<CActiveTutorialStep>(true);
    SetCoins(2000);
    Show<WarehouseUpgradeScreen>(_game.Slot("Warehouse"));
    _game.Tap("_upgradeStorage/../_btHold");
    EXPECT_EQ(_game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 4);
    EXPECT_EQ(_game.Coins(), 2000 - FirstLevelPrice("Warehouse"));
    _game.Tap("_upgradeStorage/../_btHold");
    EXPECT_EQ(_game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 5);
}

TEST_F(UpgradeWindows, WhatTheTutorialPointsAtCanBeBoughtThroughItsLock) {
    const auto tapThroughTheLock = [&](std::initializer_list<TutorialObject> anchors) {
        for (const TutorialObject anchor : anchors) {
            SCOPED_TRACE(static_cast<int>(anchor));
            std::vector<Ref<Transform>> answers;
            for (const ITutorialObject* holder : _game.Services().All<ITutorialObject>())
                if (const Ref<Transform> answer = holder->GetObject(anchor, {})) answers.push_back(answer);
            ASSERT_EQ(answers.size(), 1u);

            SetCoins(100'000);
            const ScreenLockTag lesson("Lesson");
            _game.Get<ScreenLocker>().LockScreen(lesson, answers[0]->Object());
            _game.Run(0.1);
            const auto button = UIExtensions::GetOverlayRectByWorld(
                RectTransform::Of(answers[0]->Object()), UIExtensions::CameraOf(answers[0]->Object()));
            _game.Tap((button.Min + button.Max) / 2.0f);
            EXPECT_LT(_game.Coins(), 100'000);
            _game.Get<ScreenLocker>().UnlockScreen(lesson);
        }
        Close();
    };
    Show<BuildingUpgradeScreen>(Open("Shredder_01"));
    tapThroughTheLock({TutorialObject::BuildingUpgradeIncomeButton, TutorialObject::BuildingUpgradeTimeButton});
    Show<WarehouseUpgradeScreen>(_game.Slot("Warehouse"));
    tapThroughTheLock({TutorialObject::UpgradeWarehouseButton});
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    tapThroughTheLock({TutorialObject::BuyTransporterButton, TutorialObject::UpgradeTransporterButton});
    for (int free = 0; free < 2; ++free)
        _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    tapThroughTheLock({TutorialObject::BuyTrapButton, TutorialObject::UpgradeTrapButton});
}

TEST_F(UpgradeWindows, TrapsAreSetWhileTheCoinsLastAndThenUpgradedTogether) {
    Entity& sector = _game.Slot("Sector_01");
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(sector);
    SlotInitialValuesDefinition& numbers = Changed(slot.InitialValue);
    numbers.StartProdTime = numbers.ProdTimeDecrFactor = 12;
    sector.Set<CCycleProdDurationScaled>(12.f);
    const auto& traps = slot.Building()->TransportersCountSteps;
    const auto level = static_cast<int>(slot.InitialValue->FirstTimeUpgradePrice);
    SetCoins(traps[1].PriceValue + traps[2].PriceValue + level + 25);
    Show<OceanSectorScreen>(sector);
    _game.Tap("_upgradeTrapWidget/../_btHold");
    EXPECT_EQ(_game.Text("_upgradeTrapWidget/_requirementTag"), "Set a trap first");
    EXPECT_EQ(_game.Text("_buyTrapWidget/../_lbBuy"), "FREE");

    _game.Hold("_buyTrapWidget/../_btHold", 1);
    EXPECT_EQ(_game.Coins(), level + 25);
    EXPECT_EQ(_game.Text("_buyTrapWidget/../_txFirstInfo"), "Traps <b>3/6</b>");
    EXPECT_EQ(_game.Text("_txClearAreaPercent"), "Clear water: 50%");
    EXPECT_THAT(_game.Text("_upgradeTrapWidget/../_txSecondInfo"), AllOf(HasSubstr("+0% "), HasSubstr("+12%")));

    _game.Tap("_upgradeTrapWidget/../_btHold");
    EXPECT_EQ(_game.Coins(), 25);
    EXPECT_EQ(sector.GetValue<CLevelIncome>(), 2);
    EXPECT_EQ(sector.GetValue<CLevelTime>(), 2);

    const std::string usual = _game.Text("OceanSectorView/../_txIncome");
    sector.Set<CCycleProdDurationScaled>(1.f); // by a bonus
    _game.Run(0.1);
    EXPECT_EQ(_game.Text("_upgradeTrapWidget/../_txSecondInfo"), "Top speed +1100%");
    EXPECT_NE(_game.Text("OceanSectorView/../_txIncome"), usual);
}

TEST_F(UpgradeWindows, AFieldWithAFullRaftSaysWhatStillComesIn) {
    Open("Shredder_01");
    for (Entity& bay : _game.Slot("Warehouse").GetValue<CChildStorages>()) bay.Set<CWeightCapacity>(60);
    Entity& sector = _game.Slot("Sector_01");
    SetCoins(1'000'000);
    for (int i = 0; i < 6; ++i) _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, sector);
    _game.Get<BuildingUpgradeProcessor>().AddUpgrades(
        BuildingUpgradeType::TransporterUpgrade, _game.Slot("SortingPoint_01"), 1);
    for (const char* store : {"SortingPoint_01@0", "SortingPoint_01@1"}) _game.Stock(store, "Unsorted", 8);
    Show<OceanSectorScreen>(sector);
    EXPECT_FALSE(_game.IsShown("_heldUp"));

    const Entity& raft = *sector.GetValue<CChildStorages>().First();
    const auto check = [&](int minutes, const char* label, const std::string& reason) {
        SCOPED_TRACE(reason);
        int loads = 0;
        for (int tenth = 0, stored = 99; tenth < minutes * 600; ++tenth) {
            const int now = static_cast<int>(raft.GetValue<CStoredResources>().size());
            loads += std::max(now - stored, 0);
            stored = now;
            _game.Run(0.1);
        }
        ASSERT_TRUE(_game.IsShown(label));
        const std::string text = _game.Text(label);
        ASSERT_THAT(text, AllOf(HasSubstr("Now only"), HasSubstr(reason)));
        const double earned = loads * sector.GetValue<CIncomePerIteration>().ToDouble() / minutes;
        EXPECT_NEAR(std::stod(text.substr(text.find("> ") + 2)), earned, earned / 5) << text;
    };
    _game.Run(360);
    check(8, "_txEnough", "the machines have enough");
    EXPECT_FALSE(_game.IsShown("_heldUp")) << "red is for what can be cured";
    for (Entity* fast : {&sector, &_game.Slot("Shredder_01")}) {
        fast->Set<CCycleProdDurationUnscaled>(4.f);
        fast->Set<CCycleProdDurationScaled>(4.f);
    }
    _game.Run(120);
    check(4, "_txHeldUp", "upgrade the belt");
    _game.Get<BuildingUpgradeProcessor>().AddUpgrades(
        BuildingUpgradeType::TransporterUpgrade, _game.Slot("SortingPoint_01"), 20);
    _game.Run(120);
    check(4, "_txHeldUp", "upgrade the boats");
    _game.Tap("_heldUp");
    _game.Run(1);
    EXPECT_EQ(_game.Text("TransportUpgradeView/../Title"), "Boats");
}

TEST_F(UpgradeWindows, ShowWhatThereIsWithoutTrapsOrVehicles) {
    _game.Slot("Sector_01").Remove<CSectorGPoints>();
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    EXPECT_EQ(_game.Text("_txClearAreaPercent"), "Clear water: 0%");
    Close();

    _game.Slot("Carts").Remove<CChildTransporters>();
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    EXPECT_EQ(_game.Text("_buy/../_txFirstInfo"), "At work <b>0/3</b>");
    EXPECT_FALSE(_game.IsShown("_route"));
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("There is no transporters in building Carts")));
}

TEST_F(UpgradeWindows, TheTapThatClosesOnePressesTheButtonThatIsInSightButNoneOnTheIsland) {
    SetCoins(100'000);
    for (const auto& [button, opens] :
        {std::pair("Melting_01/../_buyButton", false), {"MainView/../_btSettings", true}}) {
        SCOPED_TRACE(button);
        Show<BuildingUpgradeScreen>(Open("Shredder_01"));
        _game.Tap(TouchTarget(button).Point());
        _game.Run(1);
        EXPECT_FALSE(_game.IsShown("BuildingUpgradeView"));
        EXPECT_EQ(_game.IsShown("SettingsView"), opens);
        EXPECT_FALSE(_game.Slot("Melting_01").Has<COpened>());
    }
}

TEST_F(UpgradeWindows, EveryIslandHasACafeThatOpensTheListOfManagers) {
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        if (island != "1") _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        _game.Get<CameraMove>().SetTarget(ByName::One("Cafe").Tm().Position());
        _game.Run(0.5);
        _game.Picture("cafe-" + island);
        _game.Tap("Cafe");
        _game.Run(0.5);
        EXPECT_TRUE(_game.IsShown("ManagersListView")) << island;
        Close();
    }
}

} // namespace
