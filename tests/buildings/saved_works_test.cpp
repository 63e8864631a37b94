/*
 * Checks how an island's buildings are set up, linked, saved, loaded again and brought up to date
 * by update actions. WorksGame builds the entities from definitions and the save; a test changes
 * them, restarts the game and looks them up again by id. Where the save itself has to differ, the
 * BeforeLoading hook edits its records after they are read and before entities are made from them.
 * A hook stays in place for later restarts until it is replaced or cleared.
 */
#include "buildings/dormant/more_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/weights.h"
#include "buildings/saving/buildings_ecs_model.h"
#include "buildings/saving/export_building.h"
#include "buildings/saving/works_updates.h"
#include "core/json/json_serializer.h"
#include "data/save/player_profile_service.h"
#include "data/updates/update_actions_controller.h"
#include "harness/shipped.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

// Keeps the order of the list, so a comparison with ElementsAre checks the order of links as well
// as their presence.
template <class List> std::vector<std::string> Ids(const Entity& entity) {
    std::vector<std::string> ids;
    for (const Entity& child : entity.GetValue<List>()) ids.push_back(child.GetValue<CChildId>().Id());
    return ids;
}

// The slot has to be in the save, as the search result is dereferenced directly. The reference
// points into works.Buildings and holds only until that vector grows.
BuildingStorage& RecordOf(BuildingsStorage& works, std::string_view slot) {
    return *std::ranges::find_if(works.Buildings, [&](const BuildingStorage& each) { return each.BuildingId == slot; });
}

// Starts again from the present save, as the test changes it.
void RestartWith(WorksGame& game, const std::function<void(BuildingsStorage&)>& change) {
    game.BeforeLoading = [&](Container& project) {
        change(*project.Get<PlayerProfileService>().GetRaw<BuildingsStorage>());
    };
    game.Restart();
    // Cleared because the hook refers to change, which may be gone once this function returns, and
    // because a later restart would apply the edit again.
    game.BeforeLoading = {};
}

// Runs the registered actions that handle this definition type, with a default-made definition,
// and waits for each to finish. The signature fits BeforeLoading, but a test can also call it
// directly on a running game.
template <class Definition> void Update(Container& project) {
    for (IUpdateAction* action : project.All<IUpdateAction>()) {
        if (action->DefinitionType() == typeid(Definition)) action->ExecuteAsync(Definition(), {}).Result();
    }
}

int OpenTraps(const Entity& sector) {
    return static_cast<int>(std::ranges::count_if(sector.GetValue<CSectorGPoints>(), &Entity::Has<COpened>));
}

} // namespace

TEST(Works, BeginAsTheMissionHasThem) {
    WorksGame game;
    game.Start();
    EXPECT_EQ(game.Mission().AllOf<CBuilding>().Count(), 11);
    EXPECT_TRUE(game.Slot("Sector_01").Has<COpened>());

    const Entity& shredder = game.Slot("Shredder_01");
    EXPECT_FALSE(shredder.Has<COpened>());
    EXPECT_FALSE(shredder.Has<CTimer>());
    EXPECT_EQ(shredder.GetValue<CLevelIncome>(), 1);
    EXPECT_EQ(shredder.GetValue<COutResource>()->Id, "Shredded");
    EXPECT_EQ(game.Storage("Shredder_01@0").GetValue<COwner>(), &shredder);

    EXPECT_TRUE(game.Slot("SortingPoint_01").Has<CBuildingTransportType>());
    // Carts are vehicles without storages of their own, so looking up a storage by a vehicle's id
    // has to give null instead of the vehicle.
    EXPECT_FALSE(game.Slot("Carts").Has<CChildStorages>());
    EXPECT_EQ(GetStorage(game.Mission(), DbEntityId("Carts@0")), nullptr); // that is a vehicle
    EXPECT_TRUE(game.Storage("Warehouse@3").Has<CWarehouseChildStorage>());
    EXPECT_EQ(game.Slot("Trade").GetValue<CTradeState>(), TradeState::WaitingForOrders);
    EXPECT_EQ(game.Slot("Trade").GetValue<CProductionState>(), ProductionState::PostCycle);
}

TEST(Works, AreLinkedIntoAChainOfWhatTheIslandHas) {
    WorksGame game;
    game.Start();
    // Follows the goods along the island: boats load at the sector, the sorting point's vehicle
    // fills two storages, the press draws on the second of them, carts unload at the warehouse and
    // the gantry loads the ship.
    EXPECT_THAT(Ids<CSourcesInput>(game.Vehicle("Boats@1")), ElementsAre("Sector_01@0"));
    EXPECT_THAT(
        Ids<CSourcesOutput>(game.Vehicle("SortingPoint_01@0")), ElementsAre("SortingPoint_01@0", "SortingPoint_01@1"));
    EXPECT_THAT(Ids<CSourcesInput>(game.Slot("Press_01")), ElementsAre("SortingPoint_01@1"));
    // The links of carts sit on each vehicle, so the slot itself has none.
    EXPECT_THAT(Ids<CSourcesInput>(game.Slot("Carts")), IsEmpty());
    EXPECT_EQ(Ids<CSourcesInput>(game.Vehicle("Carts@0")).size(), 4u);
    EXPECT_EQ(Ids<CSourcesOutput>(game.Vehicle("Carts@0")), Ids<CChildStorages>(game.Slot("Warehouse")));
    EXPECT_THAT(Ids<CSourcesOutput>(game.Vehicle("Gantry@0")), ElementsAre("Trade@0"));

    // The argument is there only to let the compiler deduce Flag; a lambda's template parameter is
    // awkward to name in a call. Each of these flags has to sit on a single entity of the mission.
    const auto only = [&]<class Flag>(Flag) { return game.Mission().AllOf<Flag>().GetSingleEntity(); };
    EXPECT_EQ(only(CTransportActiveWhenOrderPresent()), &game.Vehicle("Gantry@0"));
    EXPECT_EQ(only(CBuildingTradeSourceTransport()), &game.Slot("Gantry"));
    EXPECT_EQ(only(CBuildingTransportReady()), &game.Slot("Carts"));
}

TEST(Works, EarnOnEveryIsland) {
    for (const int island : Shipped::Islands) {
        SCOPED_TRACE(island);
        WorksGame game({.Island = island});
        game.Start();
        // Opens buildings, vehicles and traps alike, since one closed link would stop the goods
        // before they reach the warehouse.
        for (Entity& each : game.Mission().AnyOf<CBuilding, CTransporter, CGPoint>()) each.Add<COpened>();
        // Goods in the warehouse mean that the whole chain has worked, from trap to cart.
        game.RunUntil([&] { return CalcWeightPercent(game.Slot("Warehouse")) > 0; }, 600);
        EXPECT_GT(game.Coins(), 0);
    }
}

TEST(Works, MeasureRoomInWeight) {
    WorksGame game;
    game.Start();
    game.Storage("SortingPoint_01@0").Set<CWeightCapacity>(10);
    game.Storage("SortingPoint_01@1").Set<CWeightCapacity>(30);
    EXPECT_EQ(CalcWeightPercent(game.Slot("SortingPoint_01")), 0);

    const ProductionResourceDefinition heavy = [] {
        ProductionResourceDefinition good;
        good.Weight = 4;
        return good;
    }();
    Entity& storage = game.Storage("SortingPoint_01@0");
    // Three goods of weight 4 make 12. Against a capacity of 10 the free weight is 10 − 12 = −2,
    // not cut off at 0, and against both storages together the fill is 12 of 40, or 30 percent.
    storage.Set<CStoredResources>({&heavy, &heavy, &heavy});
    EXPECT_EQ(CalcFreeWeight(storage), -2);
    EXPECT_FLOAT_EQ(CalcWeightPercent(game.Slot("SortingPoint_01")), 30);
    // Without capacity the free weight is 0, whatever lies in the storage; plain subtraction would
    // give −12.
    storage.Set<CWeightCapacity>(0);
    EXPECT_EQ(CalcFreeWeight(storage), 0);
    // Emptied because the list points at heavy, which is declared after game and so destroyed
    // before it.
    storage.Set<CStoredResources>({});
}

TEST(SavedWorks, ComeBackAsTheyWere) {
    WorksGame game({.Island = 3});
    game.Start();
    Entity& shredder = game.Slot("Shredder_01");
    shredder.Add<COpened>();
    shredder.Set<CLevelIncome>(7);
    shredder.Set<CLevelTime>(3);
    game.Slot("Warehouse").Set<CLevelWarehouseCapacity>(4);
    game.Slot("Carts").Set<CLevelTransporterUpgrade>(5);
    game.Vehicle("Carts@1").Add<COpened>();
    game.Stock("SortingPoint_02@0", "Unsorted", 8);
    // Waits for a running timer, so that the restart falls inside a cycle and there is a remaining
    // time to compare.
    game.RunUntil([&] { return shredder.GetValue<CEarnedProduction>() > 1 && shredder.Has<CTimer>(); }, 600);
    game.Run(0.1);
    const float secondsLeft = shredder.GetExisting<CTimer>().Current;
    const BigInt cycles = shredder.GetValue<CEarnedProduction>();
    const Vec3 boat = game.Vehicle("Boats@0").GetValue<CMovableLogicPosition>();

    game.Restart();
    const Entity& again = game.Slot("Shredder_01");
    EXPECT_TRUE(again.Has<COpened>());
    EXPECT_EQ(again.GetValue<CLevelIncome>(), 7);
    EXPECT_EQ(again.GetValue<CLevelTime>(), 3);
    EXPECT_EQ(again.GetValue<CProductionState>(), ProductionState::Cycle);
    // Compared exactly: neither saving nor loading may round the timer or let it tick.
    EXPECT_EQ(again.GetExisting<CTimer>().Current, secondsLeft);
    EXPECT_EQ(again.GetValue<CEarnedProduction>(), cycles);
    EXPECT_EQ(game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 4);
    EXPECT_EQ(game.Slot("Carts").GetValue<CLevelTransporterUpgrade>(), 5);
    EXPECT_TRUE(game.Vehicle("Carts@1").Has<COpened>());
    EXPECT_EQ(game.Vehicle("Boats@0").GetValue<CMovableLogicPosition>(), boat);
    EXPECT_EQ(game.Storage("SortingPoint_02@0").GetValue<CStoredResources>().size(), 8u);
    // A closed building gets no timer from loading, although its record carries a timer object, as
    // the format test below shows for this slot.
    EXPECT_FALSE(game.Slot("Press_01").Has<CTimer>());
    // Loading must leave a chain that still works, so at least three more cycles have to be
    // completed.
    game.RunUntil([&] { return again.GetValue<CEarnedProduction>() > cycles + 2; }, 600);
}

TEST(SavedWorks, KeepTheirFormat) {
    WorksGame game;
    game.Start();
    const JsonSerializer json(Engine::Scenes::Types());
    const auto written = [&](const char* slot) { return json.Write(ExportBuilding(game.Slot(slot))); };
    // Compares the raw text, so the names of the fields and their order are fixed too. The
    // warehouse has a capacity level where the press has income and time levels.
    EXPECT_THAT(written("Press_01"),
        StartsWith(R"({"buildingId":"Press_01","incomeLevel":1,"timeLevel":1,"timer":{"removeOnComplete":true},)"));
    EXPECT_THAT(written("Warehouse"), StartsWith(R"({"buildingId":"Warehouse","capacityLevel":1,"timer":)"));
    // A rotation that has been set has to be written even when it is 0.
    game.Vehicle("Carts@0").Set<CMovableTargetRotY>(0.f);
    EXPECT_THAT(written("Carts"), HasSubstr(R"("rotationY":0)"));

    BuildingStorage read;
    // The state is stored by name and the production count as a string, which has to read back as
    // 300.
    json.Read(R"({"cLevelVisual":2,"managerAutomationPrice":5.0,"earnedProduction":"LAE=","state":"Cycle"})", read);
    EXPECT_EQ(read.EarnedProduction, 300);
    EXPECT_EQ(read.State, ProductionState::Cycle);
}

TEST(SavedWorks, BelongToTheirMission) {
    WorksGame game;
    game.Start();
    game.Slot("Shredder_01").Set<CLevelIncome>(7);
    // Mission 2 also has a Shredder_01. It must begin at level 1, not take over the 7 saved under
    // the same id in mission 1.
    game.Island = 2;
    game.Restart();
    EXPECT_EQ(game.Mission().AllOf<CBuilding>().Count(), 13);
    EXPECT_EQ(game.Slot("Shredder_01").GetValue<CLevelIncome>(), 1);
}

TEST(SavedWorks, OfAnotherBuildAreFittedToThisOne) {
    WorksGame game;
    game.Start();
    // Set up before the restart, so that it catches the warnings given while loading.
    const LogLines warnings(LogLevel::Warning);
    RestartWith(game, [](BuildingsStorage& works) {
        const DbEntityId amber("Amber"), flakes("Shredded");
        BuildingStorage& shredder = RecordOf(works, "Shredder_01");
        shredder.IncomeLevel = 400;
        shredder.TimeLevel = 0;
        shredder.Storages = {{.Index = 5, .Resources = {flakes}}, {.Index = 0, .Resources = {amber, flakes, amber}}};
        RecordOf(works, "Press_01").Storages = {{.Index = 0, .Resources = std::vector<DbEntityId>(500, flakes)}};
        // Comes last, since growing the vector may move the records that the references above
        // point to. The unknown building is skipped without a warning: the check at the end allows
        // for two lines, neither about it.
        works.Buildings.push_back({.BuildingId = DbEntityId("Lighthouse")});
    });
    Entity& pallet = game.Storage("Press_01@0");
    EXPECT_EQ(pallet.GetValue<CStoredResources>().size(), 500u) << "nobody loses goods";
    // The capacity has been raised to the 500 units loaded, so taking one out leaves 500 − 499 = 1
    // free.
    pallet.Change<CStoredResources>()->Value.pop_back();
    EXPECT_EQ(CalcFreeWeight(pallet), 1) << "the press need not wait until the rest has gone";
    // Levels outside their range are brought to the nearest end: 400 down to the maximum, 0 up to
    // 1.
    EXPECT_EQ(game.Slot("Shredder_01").GetValue<CLevelIncome>(),
        GetBuildingSlotDef(game.Slot("Shredder_01"))->MaxUpgradedIncomeLevel);
    EXPECT_EQ(game.Slot("Shredder_01").GetValue<CLevelTime>(), 1);
    EXPECT_THAT(Ids<CChildStorages>(game.Slot("Shredder_01")), ElementsAre("Shredder_01@0"));
    // Of amber, flakes, amber only the flakes remain. The unknown good occurs twice but is
    // reported once, and what lay in storage 5 is dropped with it.
    EXPECT_EQ(game.Storage("Shredder_01@0").GetValue<CStoredResources>().size(), 1u);
    EXPECT_THAT(warnings.Lines, ElementsAre(HasSubstr("no storage 5"), HasSubstr("'Amber' is unknown")));
}

TEST(WorksUpdates, SendVehiclesHomeWithTheirLoad) {
    WorksGame game;
    game.Start();
    game.Vehicle("Boats@0").Add<COpened>();
    const Vec3 home = game.Vehicle("Boats@0").GetValue<CMovableLogicPosition>();
    game.Stock("Sector_01@0", "Unsorted", 5);
    // Stops the boat loaded and under way, so that its position differs from home and there is a
    // load to lose.
    game.RunUntil(
        [&] { return game.Vehicle("Boats@0").GetValue<CTransporterState>() == TransporterState::MovingToUnload; });
    const std::size_t load = game.Vehicle("Boats@0").GetValue<CStoredResources>().size();

    game.BeforeLoading = Update<ResetTransportPositionUpdateActionDef>;
    game.Restart();
    EXPECT_EQ(game.Vehicle("Boats@0").GetValue<CMovableLogicPosition>(), home);
    EXPECT_EQ(game.Vehicle("Boats@0").GetValue<CStoredResources>().size(), load);
    // A vehicle and a storage share the id Boats@0. Goods in the storage show that the boat sent
    // home still delivers its load.
    game.RunUntil([&] { return !game.Storage("Boats@0").GetValue<CStoredResources>().empty(); });
}

TEST(WorksUpdates, RaiseLevelsOnceWhenEachIsCutIntoParts) {
    WorksGame game;
    // Added before Start, so that the action is among the definitions when the game loads them.
    game.AddContent("definitions/UpdateActionDefinition.json", R"({
        "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition",
        "items": [{"$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "id": "cut", "actions": [
            {"$type": "Client.Core.UpdateActions.Definitions.SplitLevelsUpdateActionDef",
             "parts": 3, "slotIds": ["Boats", "Warehouse"]},
            {"$type": "Client.Core.UpdateActions.Definitions.SplitLevelsUpdateActionDef",
             "parts": 1.25, "slotIds": ["Sector_01", "Shredder_01", "Press_01"]}]}]})");
    game.Start();
    const auto update = [](Container& project) {
        project.Get<UpdateActionsController>().AfterSaveLoadedAsync().Result();
    };
    // Replaces the saved records as a whole and then runs the update on them, as if an older save
    // had just been read.
    game.BeforeLoading = [&](Container& project) {
        project.Get<PlayerProfileService>().GetRaw<BuildingsStorage>()->Buildings = {
            {.BuildingId = DbEntityId("Sector_01"), .IncomeLevel = 9, .TimeLevel = 9},
            {.BuildingId = DbEntityId("Boats"), .CapacityLevel = 1, .TransportersSpeedLevel = 6},
            {.BuildingId = DbEntityId("Shredder_01"), .IncomeLevel = 40, .TimeLevel = 4},
            {.BuildingId = DbEntityId("Press_01"), .IncomeLevel = 1, .TimeLevel = 1},
            {.BuildingId = DbEntityId("Carts"), .CapacityLevel = 1, .TransportersSpeedLevel = 5},
            {.BuildingId = DbEntityId("Warehouse"), .CapacityLevel = 4}};
        update(project);
    };
    // The first pass loads the old levels and updates them. The second loads what the first left
    // and runs the update again, so equal results show that the split is not applied twice.
    for (const char* start : {"the first", "the next"}) {
        SCOPED_TRACE(start);
        game.Restart();
        // Only levels above the first are multiplied, so level 1 stays 1: (6 − 1) × 3 + 1 = 16
        // here, (4 − 1) × 3 + 1 = 10 for the warehouse and (9 − 1) × 1.25 + 1 = 11 for the sector.
        EXPECT_EQ(game.Slot("Boats").GetValue<CLevelTransporterUpgrade>(), 16);
        EXPECT_EQ(game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 10);
        EXPECT_EQ(game.Slot("Sector_01").GetValue<CLevelTime>(), 11);
        EXPECT_EQ(game.Slot("Sector_01").GetValue<CLevelIncome>(), 11);
        EXPECT_EQ(game.Slot("Shredder_01").GetValue<CLevelTime>(), 5) << "3.75 further levels are 4";
        EXPECT_EQ(game.Slot("Shredder_01").GetValue<CLevelIncome>(), 40) << "of another price";
        EXPECT_EQ(game.Slot("Press_01").GetValue<CLevelTime>(), 1);
        EXPECT_EQ(game.Slot("Carts").GetValue<CLevelTransporterUpgrade>(), 5) << "not in the row";
        game.BeforeLoading = update;
    }
}

TEST(WorksUpdates, OpenAllTrapsButHalfOfThoseInTheLastOpenSector) {
    WorksGame game({.Island = 3});
    game.Start();
    game.Slot("Sector_02").Add<COpened>();
    game.Run(0.1);
    const auto all = [&](const char* sector) { return game.Slot(sector).GetValue<CSectorGPoints>().Count(); };
    // Counted after the sector has been opened and the game has run, because the expected half is
    // taken of the traps still closed at this point.
    const int second = OpenTraps(game.Slot("Sector_02")), third = OpenTraps(game.Slot("Sector_03"));

    // Run on the live game with no restart, so the traps have to open on the present entities.
    Update<OpenOceanPointsUpdateActionDef>(*Engine::Scenes::ProjectServices());
    EXPECT_EQ(OpenTraps(game.Slot("Sector_01")), all("Sector_01"));
    // Integer division rounds down: with 1 of 6 traps open, 5 / 2 = 2 more would open, making 3.
    // The third sector is closed and keeps its count.
    EXPECT_EQ(OpenTraps(game.Slot("Sector_02")), second + (all("Sector_02") - second) / 2);
    EXPECT_EQ(OpenTraps(game.Slot("Sector_03")), third);
}
