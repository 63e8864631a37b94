/*
 * Opens the four upgrade windows (building, transport, warehouse and ocean sector) in a running
 * game, presses their buttons, and checks levels, coins, texts and the camera. Most tests share
 * the UpgradeWindows fixture; HeldToTheLastCoin makes its own game because the frame rate is set
 * when the game is built. Prices mostly come from the game's own formulas and definitions, while
 * some levels and texts are written out and depend on the tables. State that a test sets directly
 * needs a short Run before an open window can be expected to show it.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "framework/helpers/math_extensions.h"
#include "framework/helpers/ui_extensions.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/tutorial_components.h"
#include "game/works/slot_formulas.h"
#include "game/world/mission_definition.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/shortcuts/edited_table.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "screens/upgrades/building/building_upgrade_screen.h"
#include "screens/upgrades/sector/ocean_sector_screen.h"
#include "screens/upgrades/transport/transport_upgrade_screen.h"
#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"
#include "ui/locker/screen_locker.h"

#include <gmock/gmock.h>

#include <cmath>

using namespace Client;
using namespace Engine;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr auto IncomeButton = "_incomeUpgrade/../_btHold";

// With a warehouse that has many levels.
void Start(RealGame& game) {
    // The rows are edited before the game starts, so that it starts with them. The value of both
    // steps is 1, so they add no bonus to the room, and the level of the last step, 24, is one of
    // the two limits on the warehouse's level.
    EditRow(game, "SlotInitialValuesDefinition", "Warehouse",
        {{"startValue", 20}, {"upgradeFactor", 20}, {"firstUpgradePrice", 60}, {"priceUpgradeMult", 1.8}});
    EditRow(game, "SlotMultiplierDefinition", "Warehouse",
        {{"steps", {{{"level", 1}, {"value", 1}}, {{"level", 24}, {"value", 1}}}}});
    game.Start();
}

class UpgradeWindows : public testing::Test {
protected:
    void SetUp() override { Start(_game); }

    Entity& Wren() { return _game.Manager("Wren"); }
    // Replaces the balance, it does not add to it. The short run lets an open window see the new
    // sum before the next press.
    void SetCoins(const BigInt& amount) {
        _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, amount);
        _game.Run(0.1);
    }
    // Opens the slot by its component alone, so no price is paid and the coins stay as the test
    // has set them.
    Entity& Open(const std::string& slot) {
        _game.Slot(slot).Add<COpened>();
        _game.Run(0.1);
        return _game.Slot(slot);
    }
    // The price functions take the level one has, not the one being bought: 1 here means the step
    // from level 1 to level 2.
    int FirstLevelPrice(const std::string& slot) {
        return static_cast<int>(GetBuildingUpgradePrice(*GetBuildingSlotDef(_game.Slot(slot)), 1));
    }
    // Takes a building's slot as well as a single vehicle, and tells the screen which of the two
    // it is by the CBuilding component. The extra second leaves time for the window to settle
    // before anything is tapped or measured.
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
        // Both heights are shares of the screen, counted from the bottom. If the top of the sheet
        // is at 0.4, the subject has to be between 0.5 and 0.85 in height, and between 0.48 and
        // 0.52 across.
        const Vec3 seen = Camera::Main()->WorldToViewport(subject.Position());
        const auto sheet = _game.Find<UIPopupView>(view)->Window();
        const float edge = UIExtensions::GetOverlayRectByWorld(*sheet, UIExtensions::CameraOf(sheet->Object())).Max.y /
                           static_cast<float>(App::ScreenSize.y);
        return std::abs(seen.x - 0.5f) < 0.02f && seen.y > edge + 0.1f && seen.y < 0.85f;
    }

    // For what the real tables do not have.
    template <class T> static T& Changed(const T* definition) { return const_cast<T&>(*definition); }

    // googletest makes a new fixture for each test, so each test gets a game of its own.
    RealGame _game;
};

// One hold goes from level 1 to the bonus at 10 and stops there, though coins and time are left. A
// second press goes on to 15, where the gate asks for a manager and the button is off. With Wren
// at level 1 the next hold reaches 25.
TEST_F(UpgradeWindows, AHeldButtonStopsAtABonusAndAtAGate) {
    Entity& shredder = Open("Shredder_01");
    SetCoins(100'000);
    // The window shows income by the minute: 2.5 a second is 150.
    shredder.Set<CIncomePerSec>(2.5);
    Show<BuildingUpgradeScreen>(shredder);
    EXPECT_EQ(_game.Text("BuildingUpgradeView/../Title"), "Shredder 1");
    EXPECT_THAT(_game.Text("_currentIncome"), HasSubstr(" 150/min"));
    EXPECT_FALSE(_game.IsShown("_previousBuilding") || _game.IsShown("_nextBuilding"));

    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 10);
    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_currentLevel"), "Level 15");
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_txSecondInfo"), "x2");
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_progressBar"), "Level 25");
    EXPECT_EQ(_game.Text("_incomeUpgrade/../_requirementText"), "Needs Wren Tallow at level 1");
    EXPECT_FALSE(_game.Find<HolderButtonSingle>(IncomeButton)->Interactable());

    Wren().Set<CManagerLevel>(1);
    _game.Run(0.1);
    EXPECT_FALSE(_game.IsShown("_incomeUpgrade/_requirement"));
    _game.Hold(IncomeButton, 4);
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 25);
    EXPECT_THAT(_game.Text("_manager/../_txManagerDescription"), AllOf(HasSubstr("Wren Tallow"), HasSubstr("Level 1")));
}

// Each button of the four windows is held until the coins are out, on slow and on fast phones.
class HeldToTheLastCoin : public testing::TestWithParam<int> {};

TEST_P(HeldToTheLastCoin, EveryButtonSellsWhatIsPaidForAndNothingElse) {
    RealGame game({.FramesPerSecond = GetParam()});
    Start(game);
    game.Slot("Shredder_01").Add<COpened>();
    // Thirty income levels lead past the gate at level 15, so the manager has to be there before
    // the holds begin.
    game.Manager("Wren").Set<CManagerLevel>(5);
    game.Run(0.1);
    const auto slot = [&](const char* name) -> const MissionSlotDefinition& {
        return *GetBuildingSlotDef(game.Slot(name));
    };
    // Coins earned during a hold would spoil the exact balance that is checked after it.
    const_cast<SlotInitialValuesDefinition&>(*slot("Sector_01").InitialValue).StartProdTime = 1e5f; // no skiff earns

    // The unnamed second parameter is there only for its type, so that a call such as
    // level("Carts", CLevelTransporterUpgrade()) can pick the component. The name is captured by
    // value because the parameter is gone by the time the returned function runs.
    const auto level = [&]<class Level>(const char* name, Level) {
        return [&game, name] { return game.Slot(name).GetValue<Level>(); };
    };
    const auto opened = [&]<class Children>(const char* name, Children) {
        return [&game, name] {
            int count = 0;
            for (const Entity& child : game.Slot(name).GetValue<Children>()) count += child.Has<COpened>();
            return count;
        };
    };
    const auto levelPrice = [&](const char* name) {
        return [&, name](int at) { return GetBuildingUpgradePrice(slot(name), at); };
    };
    const auto timePrice = [&](const char* name) {
        return [&, name](int at) { return GetBuildingTimeUpgradePrice(slot(name), at); };
    };
    // The number of open children is also the index of the next one's price: with one cart at
    // work, the second cart costs TransportersCountSteps[1].
    const auto childPrice = [&](const char* name) {
        return [&, name](int at) { return slot(name).Building()->TransportersCountSteps[at].PriceValue.ToDouble(); };
    };
    // Count and Price use the same scale, a level or a number of open children, so what Count
    // returns can be passed straight to Price.
    struct Line {
        const char* Slot;
        const char* Button;
        int Purchases;
        std::function<int()> Count;
        std::function<double(int count)> Price; // of the next one
    };
    // All lines run in one game, one after another, and later lines start from what earlier ones
    // have bought. The traps have to come before their upgrade, which sells nothing while there is
    // no trap.
    for (const Line& line : {
             Line{"Shredder_01", "_incomeUpgrade/../_btHold", 30, level("Shredder_01", CLevelIncome()),
                 levelPrice("Shredder_01")},
             Line{"Shredder_01", "_timeUpgrade/../_btHold", 12, level("Shredder_01", CLevelTime()),
                 timePrice("Shredder_01")},
             Line{"Carts", "_buy/../_btBuy", 1, opened("Carts", CChildTransporters()), childPrice("Carts")},
             Line{"Carts", "_upgrade/../_btHold", 20, level("Carts", CLevelTransporterUpgrade()), levelPrice("Carts")},
             Line{"Warehouse", "_upgradeStorage/../_btHold", 12, level("Warehouse", CLevelWarehouseCapacity()),
                 levelPrice("Warehouse")},
             Line{"Sector_01", "_buyTrapWidget/../_btHold", 5, opened("Sector_01", CSectorGPoints()),
                 childPrice("Sector_01")},
             Line{"Sector_01", "_upgradeTrapWidget/../_btHold", 15, level("Sector_01", CLevelTime()),
                 timePrice("Sector_01")},
         }) {
        SCOPED_TRACE(line.Button);
        game.Get<BuildingsClickController>().InfoClick(game.Slot(line.Slot));
        game.Run(1);
        const int before = line.Count();
        BigInt purse = 0;
        // Adds up the prices of exactly the purchases wanted, each made whole on its own. The rest
        // is one coin short of the next price. For the carts, with one at work and one purchase,
        // the purse is step 1 plus step 2 less a coin: after the sale that last part must be left
        // untouched. A sale too many, a sale too few or a wrong price each shows in the level or
        // in the coins.
        for (int i = 0; i < line.Purchases; ++i) purse += ToBigInteger(line.Price(before + i));
        const BigInt tooLittle = ToBigInteger(line.Price(before + line.Purchases)) - 1;
        game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, purse + tooLittle);
        game.Run(0.2);
        // The place is noted before the first press, while the window still shows the old numbers,
        // to be compared after the last one.
        const Vec2 button = TouchTarget(line.Button).Point();
        for (int press = 0; press < 4; ++press) game.Hold(line.Button, 2); // bonuses end a hold

        EXPECT_EQ(line.Count(), before + line.Purchases);
        EXPECT_EQ(game.Coins(), tooLittle);
        EXPECT_EQ(TouchTarget(line.Button).Point(), button) << "what is shown changes, and nothing moves";
        game.Back();
        game.Run(1);
    }
    // One button upgrades the traps, and it has to keep both levels equal, though the line above
    // counts only the time level.
    EXPECT_EQ(game.Slot("Sector_01").GetValue<CLevelIncome>(), game.Slot("Sector_01").GetValue<CLevelTime>());
}

// A frame lasts 100 ms at 10 frames a second and about 7 ms at 144, so the same hold is cut into
// very different numbers of frames and must still sell the same.
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, HeldToTheLastCoin, testing::Values(10, 17, 60, 144));

// Thirty clicks arrive before a frame has passed, so the window has had no chance to redraw or to
// switch its button off. Each click has to check price and gate by itself.
TEST_F(UpgradeWindows, RepeatsWithinOneFrameBuyOnlyWhatIsOnOffer) {
    Entity& shredder = Open("Shredder_01");
    const auto price = [&](int level) {
        return static_cast<int>(GetBuildingUpgradePrice(*GetBuildingSlotDef(shredder), level));
    };
    // Enough for two levels, and 8 coins short of the third: the clicks must stop at level 3 with
    // price(3) - 8 left.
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

    // Now the coins are plenty and the gate is the limit: thirty clicks from level 3 would lead to
    // 33, but must stop at 15. The bonus at 10 stops only a hold, not separate clicks.
    SetCoins(100'000);
    stutter();
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 15);
}

TEST_F(UpgradeWindows, ArrowsLeadThroughTheOpenBuildingsOfAKind) {
    const BuildingDefinition* kind = GetBuildingSlotDef(Open("Shredder_01"))->Building();
    // Turns the press into a second shredder by giving its slot the same building definition, so
    // that the arrows have somewhere to lead. Without managers in the slot the window has no
    // manager to show. The steps that are cleared belong to the kind, and so count for both slots.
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
    EXPECT_FALSE(_game.IsShown("_nextBuilding") || _game.IsShown("_manager"));
    EXPECT_TRUE(IsInView(ByName::One("Press_01").Tm(), "BuildingUpgradeView"));
    _game.Tap("_timeUpgrade/../_btHold");
    EXPECT_EQ(_game.Slot("Press_01").GetValue<CLevelTime>(), 2);
}

TEST_F(UpgradeWindows, AManagerWhoIsHiredFromTheWindowOpensItsGate) {
    Entity& shredder = Open("Shredder_01");
    // Fourteen levels on top of the first make 15, where the income gate is closed until Wren is
    // hired.
    _game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::Income, shredder, 14);
    _game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 1000);
    Wren().Set<CCardCount>(3);
    SetCoins(1000);
    Show<BuildingUpgradeScreen>(shredder);
    _game.Tap("_manager");
    _game.Run(1);
    _game.Tap("ManagerDetailView/../_btUpgrade");
    _game.Run(6);
    // Closes only the manager's window. The building's window is still open beneath it, and the
    // next tap goes to its button, so one more level makes 16.
    Close();
    EXPECT_TRUE(IsInView(ByName::One("Shredder_01").Tm(), "BuildingUpgradeView"));
    _game.Tap(IncomeButton);
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 16);
}

TEST_F(UpgradeWindows, TheCameraLeavesItsBoundsForAWindowAndComesBack) {
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    EXPECT_TRUE(IsInView(ByName::One("Sector_01/../_cameraFocusRef").Tm(), "OceanSectorView"));
    // Taken while the window is open and the camera is where only the window lets it go. After
    // closing, the slack must be zero again and the target more than one unit from here.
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
    // Returns once the boat is more than 2 units from where it was at the call. A camera that
    // stood still meanwhile would lose it from the narrow strip that IsInView accepts, and one
    // that still followed after closing would move by more than 0.01.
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

// Three taps 0.12 seconds apart count as three for the levels, from 1 to 4, but as one for the
// vehicles, from 1 to 2 of 3. The coins would pay for more, so it is not the price that stops the
// second vehicle.
TEST_F(UpgradeWindows, ThreeQuickTapsBuyThreeLevelsButOneVehicle) { // the next one is many times as dear
    SetCoins(1'000'000'000);
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    for (const char* button : {"_buy/../_btBuy", "_upgrade/../_btHold"}) {
        // The place is read once, so all the taps land on the same point whatever the window shows
        // there after the first sale.
        const Vec2 place = TouchTarget(button).Point();
        Touch::Hear({.Point = place, .IsInScene = true}); // a tap that has opened the window, say
        _game.Run(FirstSight::SecondsForSale);
        for (int tap = 0; tap < 3; ++tap) {
            _game.Tap(place);
            _game.Run(0.12);
        }
    }
    EXPECT_EQ(_game.Text("_buy/../_txFirstInfo"), "At work <b>2/3</b>");
    EXPECT_EQ(_game.Slot("Carts").GetValue<CLevelTransporterUpgrade>(), 4);
}

TEST_F(UpgradeWindows, VehiclesAreSoldUpToTheIslandsLimitAndLevelsWithoutOne) {
    SetCoins(500'000);
    const auto& carts = GetBuildingSlotDef(_game.Slot("Carts"))->Building()->TransportersCountSteps;
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    // These taps are 0.3 seconds apart, and both sell a cart, unlike the quicker ones in the test
    // before.
    for (int i = 0; i < 2; ++i) {
        _game.Tap("_buy/../_btBuy");
        _game.Run(0.3);
    }
    EXPECT_EQ(_game.Text("_buy/../_txFirstInfo"), "At work <b>3/3</b>");
    EXPECT_FALSE(_game.IsShown("_buy/../_btBuy"));
    _game.Tap("_upgrade/../_btHold");
    EXPECT_EQ(_game.Slot("Carts").GetValue<CLevelTransporterUpgrade>(), 2);
    // The cart that is there from the start is step 0 and is not paid for here. Steps 1 and 2 and
    // one level are what the three taps cost.
    EXPECT_EQ(_game.Coins(), 500'000 - carts[1].PriceValue - carts[2].PriceValue - FirstLevelPrice("Carts"));
}

TEST_F(UpgradeWindows, SpeedsHaveTwoDecimalsAtMost) {
    Entity& cart = *_game.Slot("Carts").GetValue<CChildTransporters>().First();
    // The first pair sets the type for the other two. The values cover a rounding error, more than
    // two decimals, and a whole number that must get no decimals at all.
    for (const auto& [speed, text] : {std::pair(9.200001f, "9.2"), {1.14375f, "1.14"}, {2.f, "2"}}) {
        cart.Set<CMovableSpeed>(speed);
        Show<TransportUpgradeScreen>(_game.Slot("Carts"));
        EXPECT_THAT(_game.Text("_upgrade/../_txFirstInfo"), HasSubstr(Text::Format("<b>{0}</b>", text)));
        Close();
    }
}

TEST_F(UpgradeWindows, TheWarehouseEndsAtTheSmallerOfItsLimits) {
    Entity& warehouse = _game.Slot("Warehouse");
    // Room starts at 40 and grows by 10 a level, so the island's limit of 80 is reached at level
    // 5. At first the last step is at level 3, which is the smaller limit, so the hold ends there
    // with 60.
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

    // With the last step at 21 the room of 80 becomes the smaller limit, and the same open window
    // must sell up to level 5 and no further. The reference points into the definition's own
    // steps, so the list must not grow while it is in use.
    lastStep.Level = 21;
    SetCoins(500'000);
    _game.Hold("_upgradeStorage/../_btHold", 2);
    EXPECT_EQ(warehouse.GetValue<CLevelWarehouseCapacity>(), 5);
    EXPECT_EQ(_game.Text("_upgradeStorage/../_txFirstInfo"), "Enough for this island");
    EXPECT_FALSE(_game.IsShown("_upgradeStorage/../_btHold"));
}

TEST_F(UpgradeWindows, RoomThatIsNoLongerSoldStaysWithWhoHasIt) {
    // Five levels above the most that is sold now, as a player could have from older tables. The
    // level must survive the restart and not be cut down to the limit.
    const int level = GetWarehouseMaxLevel(*GetBuildingSlotDef(_game.Slot("Warehouse"))) + 5;
    _game.Slot("Warehouse").Set<CLevelWarehouseCapacity>(level);
    _game.Restart();

    // Looked up anew after the restart, not kept from before it. The room is spread over several
    // bays, so their sum is compared with the formula for the level.
    Entity& warehouse = _game.Slot("Warehouse");
    int room = 0;
    for (const Entity& bay : warehouse.GetValue<CChildStorages>()) room += bay.GetValue<CWeightCapacity>();
    EXPECT_EQ(room, GetWarehouseCapacity(*GetBuildingSlotDef(warehouse), level));
    Show<WarehouseUpgradeScreen>(warehouse);
    EXPECT_EQ(_game.Text("_upgradeStorage/../_txFirstInfo"), "Enough for this island");
    EXPECT_FALSE(_game.IsShown("_upgradeStorage/../_btHold"));
}

TEST_F(UpgradeWindows, InTheTutorialTheFirstPurchaseOfRoomBringsThreeLevels) {
    // With a tutorial step active the first purchase costs the price of one level but leads from 1
    // to 4. The second adds a single level, to 5, so the gift is given once.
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
            // Asks each holder in the game for the anchor. Exactly one may answer: with none the
            // lesson would have nothing to point at, and with two it would be unclear which to
            // unlock.
            for (const ITutorialObject* holder : _game.Services().All<ITutorialObject>())
                if (const Ref<Transform> answer = holder->GetObject(anchor, {})) answers.push_back(answer);
            ASSERT_EQ(answers.size(), 1u);

            SetCoins(100'000);
            const ScreenLockTag lesson("Lesson");
            // Locks the screen except for the object the anchor gave, then taps the middle of its
            // rectangle. Coins below 100'000 show that the tap got through and bought something.
            // The lock is taken off before the next anchor, which needs one of its own.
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
    // The first trap costs nothing, so buying it in the window would leave the coins as they were
    // and the check would fail. It has to be there already, and the upgrade needs a trap too.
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
    // Pays for the second and third trap, the first being free, and for one upgrade, with 25 coins
    // over. After the hold 3 traps of 6 are set, which is the 50% below, and the rest is too
    // little for a fourth.
    SetCoins(traps[1].PriceValue + traps[2].PriceValue + level + 25);
    Show<OceanSectorScreen>(sector);
    // The coins would pay for this upgrade, so it is the missing trap alone that stops it.
    _game.Tap("_upgradeTrapWidget/../_btHold");
    EXPECT_EQ(sector.GetValue<CLevelIncome>(), 1) << "there is no trap yet";
    EXPECT_EQ(_game.Text("_buyTrapWidget/../_lbBuy"), "FREE");

    _game.Hold("_buyTrapWidget/../_btHold", 1);
    EXPECT_EQ(_game.Coins(), level + 25);
    EXPECT_EQ(_game.Text("_buyTrapWidget/../_txFirstInfo"), "Traps <b>3/6</b>");
    EXPECT_THAT(_game.Text("_txClearAreaPercent"), HasSubstr("50%"));
    EXPECT_EQ(_game.Text("_txAdditionalInfo"), "+12%");

    _game.Tap("_upgradeTrapWidget/../_btHold");
    EXPECT_EQ(_game.Coins(), 25);
    EXPECT_EQ(sector.GetValue<CLevelIncome>(), 2);
    EXPECT_EQ(sector.GetValue<CLevelTime>(), 2);

    // The cycle started at 12 seconds and now takes 1, twelve times as fast, which is 1100% more
    // than at the start.
    sector.Set<CCycleProdDurationScaled>(1.f); // by a bonus
    _game.Run(0.1);
    EXPECT_EQ(_game.Text("_upgradeTrapWidget/../_txSecondInfo"), "+1100%");
    EXPECT_EQ(_game.Text("_txAdditionalInfo"), "max");
}

// Takes the ratio of the income at level 2 to that at level 1 for each sector of each island. From
// 1.30 to 1.38 passes as a third more; tables changed beyond that would no longer match the
// window.
TEST_F(UpgradeWindows, ALevelOfTheTrapsBringsAThirdMoreCoinsAsTheWindowSays) {
    for (const MissionDefinition* island : _game.Get<const IDbContext>().All<MissionDefinition>())
        for (const MissionSlotDefinition& slot : island->Slots)
            if (slot.Building()->Type == BuildingType::Sector)
                EXPECT_NEAR(GetIncomeValue(slot, 2) / GetIncomeValue(slot, 1), 1.34, 0.04) << island->Id.Id();
}

TEST_F(UpgradeWindows, ShowWhatThereIsWithoutTrapsOrVehicles) {
    // The whole component is removed, not just emptied, so the window has to do without the list
    // itself.
    _game.Slot("Sector_01").Remove<CSectorGPoints>();
    Show<OceanSectorScreen>(_game.Slot("Sector_01"));
    EXPECT_THAT(_game.Text("_txClearAreaPercent"), HasSubstr(">0%"));
    Close();

    _game.Slot("Carts").Remove<CChildTransporters>();
    Show<TransportUpgradeScreen>(_game.Slot("Carts"));
    EXPECT_EQ(_game.Text("_buy/../_txFirstInfo"), "At work <b>0/3</b>");
    EXPECT_FALSE(_game.IsShown("_route"));
    // Exactly one error is expected for the whole test, the one about the carts. An error from the
    // sector's window would fail the match as well.
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("There is no transporters in building Carts")));
}

TEST_F(UpgradeWindows, EveryIslandHasACafeThatOpensTheListOfManagers) {
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        // The game starts on island 1, so only the others have to be travelled to, and the wait
        // lasts until the change is complete.
        if (island != "1") _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        // The camera is brought to the cafe first, as the tap needs it on the screen. The list is
        // closed at the end of each round, so that the next island starts without a window open.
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
