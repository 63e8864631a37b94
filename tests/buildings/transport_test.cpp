/*
 * Tests the vehicles that carry units between storages: boats, belt items, carts and the gantry.
 * With the stock under the test's control, each one can be followed as it chooses a storage,
 * reserves it, travels, loads, unloads and goes back to rest. The fixture fixes loads, rooms and
 * speeds in the tables before the start, and the tests set stocks, open vehicles or storages, and
 * run the game until a state or an amount is reached. The later tests break this off by jams,
 * restarts and senseless saves, and check that units are neither lost nor doubled and that no
 * reservation is left to block others.
 */
#include "base/math/random.h"
#include "buildings/model/buildings_storage.h"
#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/places/place_components.h"
#include "buildings/works_audit.h"
#include "data/save/player_profile_service.h"
#include "ecs/contexts/visual_context.h"
#include "harness/shortcuts/edited_table.h"
#include "harness/works_game.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Client;
using enum TransporterState;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Nothing is fished or produced here, so units only change their places.
class TransportTest : public testing::Test {
protected:
    TransportTest() {
        SetNumbers();
        Game.Start();
        // Several items have to be on the belt at once for the tests of distance and queueing.
        for (const char* crate : {"SortingPoint_01@1", "SortingPoint_01@2", "SortingPoint_01@3"})
            Game.Vehicle(crate).Add<COpened>();
    }

    // Those that the tests reckon with, whatever the game's own are.
    void SetNumbers() {
        for (const auto& [carriers, load] : {std::pair("Boats", 2), {"Carts", 2}, {"Belt", 2}, {"Gantry", 6}})
            EditRow(Game, "SlotMultiplierDefinition", carriers, {{"steps", {{{"level", 1}, {"value", load}}}}});
        for (const auto& [place, room] : {std::pair("Sector_01", 12), {"Boats", 16}, {"Warehouse", 240}})
            EditRow(Game, "SlotParamsDefinition", place, {{"storageMaxCapacity", room}});
        for (const auto& [carriers, speed] : {std::pair("Boats", 2.5), {"SortingPoint", 1.5}, {"Carts", 1}})
            EditRow(Game, "SlotInitialValuesDefinition", carriers, {{"startValue", speed}});
        // Level 1 has room for 40 and each further level adds 10. Level 5 thus has 80: 60 in the
        // first bay and 20 in the second.
        EditRow(Game, "SlotInitialValuesDefinition", "Warehouse", {{"startValue", 40}, {"upgradeFactor", 10}});
    }

    // This sums weights, which equals the number of units as long as each weighs 1, as the goods
    // stocked here do.
    int Stock(const std::string& storage) {
        return CalcTotalWeight(Game.Storage(storage).GetValue<CStoredResources>());
    }
    int Load(const std::string& vehicle) { return CalcTotalWeight(Game.Vehicle(vehicle).GetValue<CStoredResources>()); }
    TransporterState State(const std::string& vehicle) { return Game.Vehicle(vehicle).GetValue<CTransporterState>(); }
    std::string Target(const std::string& vehicle) { return Game.Vehicle(vehicle).GetValue<CTargetStorageId>().Id(); }
    void RunUntil(const std::string& vehicle, TransporterState state) {
        Game.RunUntil([&] { return State(vehicle) == state; });
    }
    void OpenBeltEnds() {
        // The machines behind these ends are closed, so the ends are opened by hand. That does not
        // outlast a restart and has to be done again after each one.
        for (const char* end : {"SortingPoint_01@0", "SortingPoint_01@1"}) Game.Storage(end).Add<COpened>();
    }
    // The order is for what the shredder makes, and the trade storage gets exactly the room for
    // it. Call it after the start, as it reads the shredder's product.
    void Order(int units) {
        Game.Vehicle("Gantry@0").Set<COrderList>(Units(units, Game.Slot("Shredder_01").GetValue<COutResource>()));
        Game.Storage("Trade@0").Set<CWeightCapacity>(units);
    }

    // Vehicles hold CStoredResources just as storages do, so units on their way are counted too
    // and the sum stays the same while they move.
    int AllUnits() {
        int units = 0;
        for (const Entity& holder : Game.Mission().AllOf<CStoredResources>())
            units += CalcTotalWeight(holder.GetValue<CStoredResources>());
        return units;
    }

    WorksGame Game;
};

TEST_F(TransportTest, StoragesOpenWithThoseWhoUseThem) {
    for (const char* id : {"Sector_01@0", "Boats@0", "Warehouse@0", "Trade@0"})
        EXPECT_TRUE(Game.Storage(id).Has<COpened>()) << id;
    for (const char* id : {"SortingPoint_01@0", "Shredder_01@0", "Warehouse@1"})
        EXPECT_FALSE(Game.Storage(id).Has<COpened>()) << id;

    Game.Slot("Shredder_01").Add<COpened>();
    Game.Slot("Warehouse").Set<CLevelWarehouseCapacity>(5);
    Game.Frames().Run();
    for (const char* id : {"SortingPoint_01@0", "Shredder_01@0", "Warehouse@1"})
        EXPECT_TRUE(Game.Storage(id).Has<COpened>()) << id;
    // The other end of the belt serves a machine that is still closed, so opening the shredder
    // must not open it.
    EXPECT_FALSE(Game.Storage("SortingPoint_01@1").Has<COpened>());

    // Opening another boat makes the game work out again which storages are in use, and that
    // brings back the one closed here.
    Game.Storage("Sector_01@0").Remove<COpened>();
    Game.Vehicle("Boats@1").Add<COpened>();
    Game.Frames().Run();
    EXPECT_TRUE(Game.Storage("Sector_01@0").Has<COpened>());
}

TEST_F(TransportTest, CartsTakeTheFullestFreeStorageAndGoHomeAfterwards) {
    Game.Stock("Shredder_01@0", "Shredded", 1);
    Game.Stock("Press_01@0", "Bales", 3);
    Game.Stock("Melting_01@0", "Pellets", 1);
    Game.Vehicle("Carts@1").Add<COpened>();
    Game.Frames().Run();
    EXPECT_EQ(Target("Carts@0"), "Press_01@0");
    // The press had the most, with 3, but is taken by the first cart. Of the two storages with 1
    // each, the second cart goes to the shredder's.
    EXPECT_EQ(Target("Carts@1"), "Shredder_01@0");

    const Entity& cart = Game.Vehicle("Carts@0");
    const Vec3 start = cart.GetValue<CMovableLogicPosition>();
    Game.Run(1);
    // The way is still straight after one second, so the distance covered equals the speed.
    EXPECT_NEAR(glm::distance(cart.GetValue<CMovableLogicPosition>(), start), cart.GetValue<CMovableSpeed>(), 0.01f);
    EXPECT_NEAR(cart.GetValue<CMovableTargetRotY>(), 170, 5);

    Game.RunUntil([&] { return Stock("Warehouse@0") == 5; });
    RunUntil("Carts@0", Idle);
    EXPECT_EQ(cart.GetValue<CMovableLogicPosition>(), cart.GetValue<CParkingInPos>());
}

TEST_F(TransportTest, CartsFillTheWarehouseInOrderAndFetchNoMoreThanFits) {
    Game.Slot("Warehouse").Set<CLevelWarehouseCapacity>(5); // 60 and 20
    // One place is left in the first bay. The cart brings 2, unloads one there and takes the other
    // on to the second bay.
    Game.Stock("Warehouse@0", "Shredded", 59);
    Game.Stock("Press_01@0", "Bales", 2);
    RunUntil("Carts@0", MovingToUnload);
    EXPECT_EQ(Target("Carts@0"), "Warehouse@0");
    Game.RunUntil([&] { return Stock("Warehouse@1") == 1; });

    // Now 1 + 18 of 20 places are taken and the first bay is full. The cart may fetch a single
    // unit, although 5 lie ready and it could carry 2, so 4 stay and it comes to rest empty.
    Game.Stock("Warehouse@1", "Shredded", 18);
    Game.Stock("Press_01@0", "Bales", 5);
    Game.Run(40);
    EXPECT_EQ(Stock("Press_01@0"), 4);
    EXPECT_EQ(Load("Carts@0"), 0);
    EXPECT_EQ(State("Carts@0"), Idle);
}

TEST_F(TransportTest, TheCartWithTheLongerWayWaitsForItsTurnAtTheOnlyBay) {
    Game.Vehicle("Carts@1").Add<COpened>();
    Game.Stock("Shredder_01@0", "Shredded", 10);
    Game.Stock("Melting_01@0", "Pellets", 8);
    Game.RunUntil([&] { return Stock("Warehouse@0") == 8; });
    // The 8 units are four loads of 2. At least two loads must have come from each side, which
    // leaves at most 10 - 4 here and 8 - 4 there; a cart that was always overtaken at the bay
    // would leave more.
    EXPECT_LE(Stock("Shredder_01@0"), 6);
    EXPECT_LE(Stock("Melting_01@0"), 4);
}

TEST_F(TransportTest, ACartLeavesGoodsToTheBuildingThatOpensForThem) {
    Game.Stock("Shredder_01@0", "Shredded", 5);
    RunUntil("Carts@0", MovingToLoad);
    Game.Slot("Melting_01").Add<COpened>();
    Game.Frames().Run();
    // The cart is empty and on its way, so it can turn back at once. It must let go of the storage
    // as well, or the goods would stay reserved for a cart that isn't coming.
    EXPECT_EQ(State("Carts@0"), MovingToIdle);
    EXPECT_FALSE(Game.Storage("Shredder_01@0").Has<CReservedForLoad>());
}

TEST_F(TransportTest, AVehicleThatFindsNoWayHoldsNothingAndTriesAgain) {
    Game.Vehicle("Carts@0").Set<CMovableParentGraphName>("lost");
    Game.Stock("Press_01@0", "Bales", 1);
    Game.Run(5.5);
    // One message within 5.5 seconds, not one for each frame in which the way is missing.
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(HasSubstr("Carts@0 finds no way")));
    EXPECT_FALSE(Game.Storage("Press_01@0").Has<CReservedForLoad>());

    Game.Vehicle("Carts@0").Set<CMovableParentGraphName>("carts");
    Game.Frames().Run();
    // Putting the graph right does not move the cart in the same frame; it sets off at a later
    // try.
    EXPECT_EQ(State("Carts@0"), Idle);
    Game.RunUntil([&] { return Stock("Warehouse@0") == 1; });
}

TEST_F(TransportTest, ABoatThatCannotUnloadFetchesMore) {
    for (const char* pallet : {"Boats@0", "Boats@1"}) Game.Stock(pallet, "Unsorted", 16);
    // With both pallets full the boat takes a second unit to the one it has. The third round
    // changes nothing, as a boat holds 2, and that unit stays in the sector.
    for (const int load : {1, 2, 2}) {
        Game.Stock("Sector_01@0", "Unsorted", 1);
        Game.Run(10);
        EXPECT_EQ(Load("Boats@0"), load);
        EXPECT_EQ(State("Boats@0"), Idle);
    }
}

TEST_F(TransportTest, TheItemsOfABeltKeepTheirDistanceAndQueueAtItsEnd) {
    Game.Storage("SortingPoint_01@0").Add<COpened>();
    Game.Stock("Boats@0", "Unsorted", 16);
    const auto placeOf = [&](int item) {
        return Game.Vehicle("SortingPoint_01@" + std::to_string(item)).GetValue<CMovableLogicPosition>();
    };
    RunUntil("SortingPoint_01@1", MovingToUnload);
    EXPECT_GT(glm::distance(placeOf(0), placeOf(1)), 1);

    // The end has room for 8, so a whole load of 2 no longer fits and the first item has to stop
    // there.
    Game.Stock("SortingPoint_01@0", "Unsorted", 7);
    RunUntil("SortingPoint_01@0", Pause);
    Game.Run(1);
    // The second item stands some way behind the first. It must neither creep forward nor keep the
    // pallet reserved while it waits.
    const Vec3 stopped = placeOf(1);
    Game.Run(5);
    EXPECT_EQ(placeOf(0), Game.Storage("SortingPoint_01@0").GetValue<CParkingOutPos>());
    EXPECT_EQ(placeOf(1), stopped);
    EXPECT_NE(placeOf(1), placeOf(0));
    EXPECT_FALSE(Game.Storage("Boats@0").Has<CReservedForLoad>());

    // Saved in the jam, it runs on once there is room, and the end decides where a load goes.
    Game.Restart();
    Game.Storage("SortingPoint_01@0").Add<COpened>();
    Game.Run(2);
    EXPECT_EQ(State("SortingPoint_01@1"), Pause);
    OpenBeltEnds();
    // The first end has one place left, too little for a load, so the loads must turn to the
    // second end until its 8 places are full.
    Game.RunUntil([&] { return Stock("SortingPoint_01@1") == 8; });
    EXPECT_EQ(AllUnits(), 16 + 7);
}

TEST_F(TransportTest, ABeltThatStandsLeavesItsStoresToOthers) {
    Entity& end = Game.Storage("SortingPoint_01@0");
    end.Add<COpened>();
    // Each pass lets the belt run 0.1 seconds longer before the end fills up, from 0 to 3.9
    // seconds, so the jam catches the items at many points of their round, loading included.
    for (int moment = 0; moment < 40; ++moment) {
        end.Set<CStoredResources>(Units());
        Game.Stock("Boats@0", "Unsorted", 16 - Stock("Boats@0"));
        Game.Run(moment * 0.1);
        Game.Stock("SortingPoint_01@0", "Unsorted", std::max(0, 7 - Stock("SortingPoint_01@0"))); // half a load fits
        Game.Run(5);
        EXPECT_FALSE(Game.Storage("Boats@0").Has<CReservedForLoad>()) << moment;
    }
}

TEST_F(TransportTest, LoadedItemsNeverStandInEachOtherHoweverTheBeltStopsAndGoes) {
    // The fixed seed repeats the same stops at each run, so a round that fails can be run again.
    Random moments(3);
    for (int round = 0; round < 150; ++round) {
        if (round % 25 == 24) Game.Restart();
        // A restart replaces the entities, so a reference kept from an earlier round would no
        // longer be valid.
        Entity& end = Game.Storage("SortingPoint_01@0");
        end.Add<COpened>();
        end.Change<CStoredResources>()->Value.resize(std::max(0, Stock("SortingPoint_01@0") - moments.Int(0, 3)));
        Game.Stock("Boats@0", "Unsorted", 16 - Stock("Boats@0"));
        for (int frames = moments.Int(10, 200); frames > 0; --frames) {
            Game.Frames().Run();
            std::vector<Vec3> taken;
            for (const Entity& item : Game.Slot("SortingPoint_01").GetValue<CChildTransporters>()) {
                // Empty items are left out, because they jump back to the start of the belt and
                // may share a place there.
                if (item.GetValue<CStoredResources>().empty()) continue;
                const Vec3 place = item.GetValue<CMovableLogicPosition>();
                for (const Vec3& other : taken) ASSERT_GT(glm::distance(place, other), 0.65f) << round;
                taken.push_back(place);
            }
        }
    }
    OpenBeltEnds();
    // Keeping apart is not enough: a belt that had jammed for good would pass the loop above, so
    // it has to deliver in the end.
    Game.RunUntil([&] { return Stock("SortingPoint_01@1") >= 6; });
}

TEST_F(TransportTest, AnItemThatWasSavedHalfLoadedHoldsNobodyUp) {
    OpenBeltEnds();
    Game.Stock("Boats@0", "Unsorted", 4);
    // A load is 2, so at 1 the item is caught in the middle of loading. After the restart all four
    // units must still get through.
    Game.RunUntil([&] { return Load("SortingPoint_01@1") == 1; });
    Game.Restart();
    OpenBeltEnds();
    Game.RunUntil([&] { return Stock("SortingPoint_01@0") + Stock("SortingPoint_01@1") == 4; });
}

TEST_F(TransportTest, AnEmptyItemJumpsBackWithItsView) {
    OpenBeltEnds();
    Game.Stock("Boats@0", "Unsorted", 1);
    RunUntil("SortingPoint_01@0", UnloadResources);
    RunUntil("SortingPoint_01@0", Idle);
    const Entity& item = Game.Vehicle("SortingPoint_01@0");
    const auto view = VisualContext::FirstView<VMovableTransform>(item);
    // The view is put at the far end by hand, so that the check below can tell a jump from a view
    // that was at the start all along.
    view->SetPosition(item.GetValue<CMovableLogicPosition>());
    EXPECT_NE(view->Position(), item.GetValue<CParkingInPos>());

    Game.Stock("Boats@0", "Unsorted", 1);
    Game.Frames().Run();
    // A single frame has passed, too short for a glide along the belt, so the view must have been
    // set back together with the logical position.
    EXPECT_EQ(view->Position(), item.GetValue<CParkingInPos>());
}

TEST_F(TransportTest, TheGantryLoadsWhatIsOrderedAndNothingElse) {
    Game.Stock("Warehouse@0", "Bales", 3);
    Game.Stock("Warehouse@0", "Shredded", 9);
    Game.Run(2);
    EXPECT_EQ(State("Gantry@0"), Idle);

    // The gantry carries 6, so an order of 8 takes it two trips. Of the 12 units in the warehouse
    // 4 stay: the three bales and one shredded.
    Order(8);
    Game.Frames().Run();
    EXPECT_EQ(Game.Vehicle("Gantry@0").GetValue<CTransportTradeTargetPos>(),
        Game.Storage("Warehouse@0").GetValue<CParkingInPos>());
    Game.RunUntil([&] { return Stock("Trade@0") == 8; }, 5);
    EXPECT_THAT(Game.Storage("Trade@0").GetValue<CStoredResources>(),
        testing::Each(Game.Slot("Shredder_01").GetValue<COutResource>()));
    EXPECT_FALSE(Game.Vehicle("Gantry@0").Has<COrderList>());
    RunUntil("Gantry@0", Idle);
    EXPECT_EQ(Stock("Warehouse@0"), 4);
}

TEST_F(TransportTest, NothingIsLostOrStuckHoweverOftenTheGameIsRestarted) {
    for (const char* id : {"Boats@1", "Boats@2", "Carts@1", "Carts@2"}) Game.Vehicle(id).Add<COpened>();
    Game.Stock("Sector_01@0", "Unsorted", 11); // one less than fits behind the belt, which unloads whole loads only
    Game.Stock("Boats@0", "Unsorted", 4);
    Game.Stock("Shredder_01@0", "Shredded", 9);
    Game.Stock("Press_01@0", "Bales", 4);
    Order(10); // one more than there is, so the ship stays

    Random moments(5);
    for (int life = 0; life < 50 && !HasFailure(); ++life) {
        OpenBeltEnds();
        for (int frames = moments.Int(0, 120); frames > 0; --frames) {
            Game.Frames().Run();
            // The sum is checked after every frame, so a unit lost or doubled is noticed at the
            // step that did it and not at the end of a life.
            ASSERT_EQ(AllUnits(), 11 + 4 + 9 + 4);
            ExpectSoundStorages(Game.Mission());
        }
        Game.Restart();
        // Reservations have to agree with the vehicles straight after loading, before any frame
        // could put them right.
        ExpectSoundStorages(Game.Mission());
    }
    OpenBeltEnds();
    Game.RunUntil([&] { return Stock("Trade@0") == 9; });
    // All 11 units of the sector and the 4 of the pallet are through the belt. Nothing takes them
    // further, as the machines are closed.
    Game.RunUntil([&] { return Stock("SortingPoint_01@0") + Stock("SortingPoint_01@1") == 15; });
    // These are the bales: the gantry has taken all 9 shredded units and was not asked for
    // anything else.
    EXPECT_EQ(Stock("Warehouse@0"), 4);
}

TEST_F(TransportTest, ASaveThatMakesNoSenseStopsNothing) {
    Game.Stock("Press_01@0", "Bales", 6);
    Game.Quit();
    Game.BeforeLoading = [](Container& project) {
        for (BuildingStorage& building : project.Get<PlayerProfileService>().GetRaw<BuildingsStorage>()->Buildings) {
            // Every storage claims to be reserved although no vehicle holds it. If loading
            // believed that, nobody could fetch the bales or find a place for them.
            for (StorageData& storage : building.Storages) storage.ReservedForLoad = storage.ReservedForUnload = true;
            if (building.BuildingId.Id() != "Carts") continue;
            // The first cart was paused on its way to a real storage, the second heads for one
            // that does not exist, and the third unloads without a target. Index 4 is beyond what
            // the island allows, and 77 is far past any cart.
            building.Transports = {
                {.Index = 0, .State = Pause, .PausedState = MovingToLoad, .TargetStorageId = DbEntityId("Press_01@0")},
                {.Index = 1, .Opened = true, .State = MovingToLoad, .TargetStorageId = DbEntityId("Gone@0")},
                {.Index = 2, .Opened = true, .State = UnloadResources}, {.Index = 4, .Opened = true},
                {.Index = 77, .Opened = true}};
        }
    };
    Game.Start();
    ExpectSoundStorages(Game.Mission());
    EXPECT_FALSE(Game.Vehicle("Carts@4").Has<COpened>()); // this island allows three
    // The six bales arrive only if the false reservations are dropped and at least one of the
    // carts gets back to work.
    Game.RunUntil([&] { return Stock("Warehouse@0") == 6; });
}

} // namespace
