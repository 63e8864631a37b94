/*
 * Compares the forecasts of the throughput functions with what vehicles really bring in simulated
 * minutes. BusyIsland opens an island and, before every measured frame, refills the places where
 * carriers load and clears those where they unload; it then counts the weight that leaves each
 * vehicle. The parametrised test adds vehicles one at a time and holds the count against the
 * forecast, or against the supply where that is smaller. The tests after it check the forecasts
 * alone, without measuring any vehicle.
 */
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "harness/players/buyer.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/works_game.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <limits>
#include <map>

using namespace Client;

namespace {

// All machines and fields of an island at work, and nothing in the way of its carriers: the pier never runs dry or
// full, machines have goods, and orders take what the carts bring.
class BusyIsland {
public:
    // Buildings that carry for trade are opened but not listed in Carriers, so they are neither
    // upgraded nor measured. Level 1 is where a carrier begins, hence level - 1 upgrades.
    BusyIsland(int island, int level) {
        StartForBuyer(_game, island);
        auto& upgrades = _game.Get<BuildingUpgradeProcessor>();
        upgrades.AddUpgrades(BuildingUpgradeType::WarehouseCapacity, _game.Slot("Warehouse"), 20);
        for (Entity& building : _game.Mission().AllOf<CBuilding>()) {
            building.Add<COpened>();
            for (Entity& trap : building.GetValue<CSectorGPoints>()) trap.Add<COpened>();
            if (!building.Has<CChildTransporters>() || building.Has<CBuildingTradeSourceTransport>()) continue;
            Carriers.push_back(&building);
            upgrades.AddUpgrades(BuildingUpgradeType::TransporterUpgrade, building, level - 1);
        }
        _game.Run(1);
        for (Entity* carrier : Carriers) {
            for (Entity& store : carrier->GetValue<CChildStorages>()) {
                store.Set<CWeightCapacity>(16);
                _stops.push_back(&store);
            }
        }
    }

    void CloseBaysBut(int open) {
        // The count falls with every bay: with open at 1, the first bay sees 1 and stays, the
        // second sees 0 and loses its room. A bay without room takes nothing, though it is still
        // open.
        for (Entity& bay : _game.Slot("Warehouse").GetValue<CChildStorages>())
            if (open-- <= 0) bay.Set<CWeightCapacity>(0);
    }

    // As after two minutes in which nobody has fetched any.
    void PileUpGoods() {
        for (const Entity& supplier : _game.Mission().AllOf<CCycleProdDurationScaled, COpened>()) {
            Entity& store = *supplier.GetValue<CChildStorages>().First();
            // A field starts with a full store. A machine gets the whole cycles of 120 seconds, so
            // one of 25 seconds gets 4, and never more than its store can hold.
            const int made = supplier.Has<CBuildingSectorType>()
                                 ? store.GetValue<CWeightCapacity>()
                                 : static_cast<int>(120 / supplier.GetValue<CCycleProdDurationScaled>());
            Keep(store, std::min(made, store.GetValue<CWeightCapacity>()));
        }
    }

    std::map<const Entity*, double> BroughtPerMinute(int minutes) {
        std::map<const Entity*, double> brought;
        for (int left = _game.Frames().CountIn(60.0 * minutes); left > 0; --left) {
            KeepBusy();
            _game.Frames().Run();
            for (const Entity* carrier : Carriers) {
                for (const Entity& vehicle : carrier->GetValue<CChildTransporters>()) {
                    // Only a fall in weight counts as brought: from 6 to 4 within a measurement of
                    // four minutes adds 0.5, while loading adds nothing. _held outlives the call,
                    // so the first frame of a measurement is compared with the last frame of the
                    // one before.
                    const int before =
                        std::exchange(_held[&vehicle], CalcTotalWeight(vehicle.GetValue<CStoredResources>()));
                    brought[carrier] += std::max(before - _held[&vehicle], 0) / static_cast<double>(minutes);
                }
            }
        }
        return brought;
    }

    // From machines or fields. Belts always find goods.
    double ComesPerMinute(const Entity& carrier) {
        if (&carrier == &_game.Slot("Carts")) return GetAskedPerMinute(_game.Mission(), carrier);
        // Infinity drops out of the std::min in the test, so such a carrier has to reach its full
        // forecast.
        if (&carrier != &_game.Slot("Boats")) return std::numeric_limits<double>::infinity();
        double caught = 0;
        for (const Entity& sector : _game.Mission().AllOf<CBuildingSectorType, COpened>())
            caught += GetCaughtPerMinute(sector);
        return caught;
    }

    std::vector<Entity*> Carriers;

private:
    // Sets the stock to exactly this number of units, cutting from the end or adding unsorted
    // ones.
    void Keep(Entity& store, int units) {
        const int stored = static_cast<int>(store.GetValue<CStoredResources>().size());
        if (stored > units) store.Change<CStoredResources>()->Value.resize(units);
        if (stored < units) _game.Stock(store.GetValue<CChildId>().Id(), "Unsorted", units - stored);
    }

    void KeepBusy() {
        // Half of the 16 that the constructor allows: there is always something to load and always
        // room to unload, whichever end of a carrier the store is.
        for (Entity* store : _stops) Keep(*store, 8);
        for (Entity& bay : _game.Slot("Warehouse").GetValue<CChildStorages>()) Keep(bay, 0);
        for (const Entity& machine : _game.Mission().AllOf<CBuildingProdType, COpened>()) {
            Entity& input = *machine.GetValue<CSourcesInput>().First();
            // Inputs that belong to something other than a machine are left as they are.
            if (input.GetValue<COwner>()->Has<CBuildingProdType>()) Keep(input, 8);
        }
    }

    RealGame _game;
    std::vector<Entity*> _stops; // the pier, and the ends of the belts
    std::map<const Entity*, int> _held;
};

class Throughput : public testing::TestWithParam<int> {};

// On the real ways, with one vehicle to all. Where less comes than they can bring, it is between the two.
TEST_P(Throughput, CarriersBringWhatTheirWindowsSay) {
    for (const auto& [level, bays, most] : {std::tuple(1, 4, 5), {5, 4, 2}, {1, 1, 3}}) {
        // Each case needs a new island, because opened vehicles, upgrades and closed bays can't be
        // taken back.
        BusyIsland island(GetParam(), level);
        island.CloseBaysBut(bays);
        for (int vehicles = 1; vehicles <= most; ++vehicles) {
            // Carriers that allow fewer vehicles than this round drop out for good, which is right
            // as the number only grows. With fewer than four bays just the carts are measured,
            // since the bays are where they unload.
            std::erase_if(island.Carriers, [&](const Entity* carrier) {
                const bool isCart = carrier->GetValue<CChildTransporters>().First()->Has<CWheelTransport>();
                return GetBuildingSlotDef(*carrier)->MaxUpgradedIncomeLevel < vehicles || (bays < 4 && !isCart);
            });
            for (Entity* carrier : island.Carriers)
                carrier->GetValue<CChildTransporters>()[vehicles - 1]->Add<COpened>();
            island.PileUpGoods();
            // This minute is thrown away: the new vehicle starts empty from its resting place, and
            // the others have to settle around it.
            island.BroughtPerMinute(1);
            std::map<const Entity*, double> brought = island.BroughtPerMinute(4);
            for (const Entity* carrier : island.Carriers) {
                const double promised = GetCarriedPerMinute(*carrier, level), comes = island.ComesPerMinute(*carrier);
                const std::string what =
                    fmt::format("island {} {:15} {} at level {}, {} bays: promised {:5.2f}, came {:5.2f}", GetParam(),
                        GetBuildingSlotDef(*carrier)->SlotId.Id(), vehicles, level, bays, promised, brought[carrier]);
                fmt::print("{}\n", what);
                const double margin = vehicles < 3 ? 0.1 : 0.15; // these wait for each other
                // With two vehicles, 10 promised and 8 coming, anything from 7.2 to 11 passes. The
                // upper limit rests on the forecast alone, so a forecast that is too low fails
                // even where supply is short.
                EXPECT_LE(brought[carrier], (1 + margin) * promised) << what;
                EXPECT_GE(brought[carrier], (1 - margin) * std::min(promised, comes)) << what;
            }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Islands, Throughput, testing::ValuesIn(Shipped::Islands), testing::PrintToStringParamName());

TEST(Boats, WaitForEachOtherWhereAFieldHasNoTrapsYet) {
    WorksGame game({.Island = 2});
    game.Start();
    const auto caught = [&](const char* field) { return GetCaughtPerMinute(game.Slot(field)); };
    game.Slot("Sector_01").GetValue<CSectorGPoints>().First()->Add<COpened>();
    for (Entity& boat : game.Slot("Boats").GetValue<CChildTransporters>()) boat.Add<COpened>();
    const double carried = GetCarriedPerMinute(game.Slot("Boats"), 1);
    game.Slot("Sector_02").Add<COpened>();
    // Without this the comparison below would prove nothing: the second field has to be open and
    // yet catch nothing.
    ASSERT_TRUE(caught("Sector_01") > 0 && caught("Sector_02") == 0);
    EXPECT_EQ(GetCarriedPerMinute(game.Slot("Boats"), 1), carried);
}

TEST(Asked, IsWhatTheMachinesOfACarrierWork) {
    WorksGame game;
    game.Start();
    const auto asked = [&](const char* slot) { return GetAskedPerMinute(game.Mission(), game.Slot(slot)); };
    // Cycles per minute: a machine with a cycle of 12 seconds works 5.
    const auto worked = [&](const char* slot) { return 60 / game.Slot(slot).GetValue<CCycleProdDurationScaled>(); };
    EXPECT_EQ(asked("Boats"), 0);
    for (const char* slot : {"Shredder_01", "Press_01", "Melting_01"}) game.Slot(slot).Add<COpened>();
    game.Run(1);
    const double usually = asked("Boats");
    // The belt hands on what the boats bring, so both are asked for the same. The press counts for
    // the boats and for the carts, as it draws on both.
    EXPECT_FLOAT_EQ(asked("Boats"), worked("Shredder_01") + worked("Press_01"));
    EXPECT_FLOAT_EQ(asked("SortingPoint_01"), asked("Boats"));
    EXPECT_FLOAT_EQ(asked("Carts"), worked("Press_01") + worked("Melting_01"));
    EXPECT_EQ(asked("Gantry"), 0) << "it serves orders";
    game.Slot("Shredder_01").Set<CProductionDurationDecrease>(0.5f);
    game.Run(1);
    EXPECT_EQ(asked("Boats"), usually) << "a bonus asks for nothing";
}

} // namespace
