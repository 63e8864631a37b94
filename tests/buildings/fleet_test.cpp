// Is any vehicle on sale only in the others' way? They drive in the real scenes, on an island where everything works.
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "harness/players/buyer.h"
#include "harness/real_game.h"
#include "harness/shipped.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <map>

using namespace Client;

namespace {

// Nothing is in the way of its carriers: the pier never runs dry or full, machines have goods, and orders take what the
// carts bring.
class BusyIsland {
public:
    // Every building and each entity in its CSectorGPoints is opened at the start, so no carrier
    // waits for a purchase. Buildings with CBuildingTradeSourceTransport are opened too, but are
    // not measured as carriers.
    explicit BusyIsland(int island) {
        StartForBuyer(_game, island);
        for (Entity& building : _game.Mission().AllOf<CBuilding>()) {
            building.Add<COpened>();
            for (Entity& trap : building.GetValue<CSectorGPoints>()) trap.Add<COpened>();
            if (building.Has<CChildTransporters>() && !building.Has<CBuildingTradeSourceTransport>())
                Carriers.push_back(&building);
        }
        _game.Run(1);
        for (const Entity* carrier : Carriers) {
            for (Entity& store : carrier->GetValue<CChildStorages>()) {
                // Room for 16 is twice the 8 units that KeepBusy() restores before each frame, so
                // a stop has 8 units to give and space for 8 more.
                store.Set<CWeightCapacity>(16);
                _stops.push_back(&store);
            }
        }
    }

    // All the room that costs less than the next vehicle.
    void BuyRoomBefore(const Entity& vehicle) {
        auto& wallet = _game.Get<FinanceModel>();
        wallet.Set(GameResourceId::SoftCurrency, CostOf(vehicle.GetValue<CPurchasePrice>()));
        // Buys until a pass leaves the balance as it was, because the next step costs too much or
        // cannot be bought. The wallet was set rather than topped up, so coins left over from an
        // earlier carrier do not widen the budget.
        for (BigInt before; before != wallet.Get(GameResourceId::SoftCurrency);) {
            before = wallet.Get(GameResourceId::SoftCurrency);
            _game.Get<BuildingUpgradeProcessor>().BuyUpgrade(
                BuildingUpgradeType::WarehouseCapacity, _game.Slot("Warehouse"));
            _game.Run(0.1);
        }
    }

    // Units a minute by each carrier, some time after nobody has fetched any for two minutes.
    std::map<const Entity*, double> Bring() {
        constexpr int minutes = 4;
        PileUpGoods();
        // The result of this minute is thrown away. It takes up any change of load since the last
        // drive, as _held outlives a drive. The next 4 minutes are averaged: 6 units become 1.5.
        Drive(1);
        std::map<const Entity*, double> brought = Drive(minutes);
        for (auto& [carrier, units] : brought) units /= minutes;
        return brought;
    }

    std::vector<Entity*> Carriers;

private:
    void PileUpGoods() {
        for (const Entity& supplier : _game.Mission().AllOf<CCycleProdDurationScaled, COpened>()) {
            Entity& store = *supplier.GetValue<CChildStorages>().First();
            // A sector's store is filled up. Any other gets what 120 seconds yield at one unit a
            // cycle, cut to a whole number: a cycle of 8 gives 15 units, one of 50 gives 2. The
            // capacity limits both.
            const int made = supplier.Has<CBuildingSectorType>()
                                 ? store.GetValue<CWeightCapacity>()
                                 : static_cast<int>(120 / supplier.GetValue<CCycleProdDurationScaled>());
            Keep(store, std::min(made, store.GetValue<CWeightCapacity>()));
        }
    }

    std::map<const Entity*, double> Drive(int minutes) {
        std::map<const Entity*, double> unloaded;
        for (int left = _game.Frames().CountIn(60.0 * minutes); left > 0; --left) {
            KeepBusy();
            _game.Frames().Run();
            for (const Entity* carrier : Carriers) {
                for (const Entity& vehicle : carrier->GetValue<CChildTransporters>()) {
                    // A vehicle seen for the first time counts as having held 0, so the load it
                    // already carries is not mistaken for a delivery.
                    const int before =
                        std::exchange(_held[&vehicle], CalcTotalWeight(vehicle.GetValue<CStoredResources>()));
                    // Only a falling load counts: from 8 to 3 adds 5, from 3 to 8 adds 0. The
                    // entry is made even for 0, and the test's before.at() relies on that.
                    unloaded[carrier] += std::max(before - _held[&vehicle], 0);
                }
            }
        }
        return unloaded;
    }

    void Keep(Entity& store, int units) {
        const int stored = static_cast<int>(store.GetValue<CStoredResources>().size());
        // Brings the store to exactly this many units: a surplus is cut from the end of the list,
        // a shortfall is stocked up.
        if (stored > units) store.Change<CStoredResources>()->Value.resize(units);
        if (stored < units) _game.Stock(store.GetValue<CChildId>().Id(), "Unsorted", units - stored);
    }

    void KeepBusy() {
        for (Entity* store : _stops) Keep(*store, 8);
        for (Entity& bay : _game.Slot("Warehouse").GetValue<CChildStorages>()) Keep(bay, 0);
        for (const Entity& machine : _game.Mission().AllOf<CBuildingProdType, COpened>()) {
            Entity& input = *machine.GetValue<CSourcesInput>().First();
            // It is the owner of the store that is asked, not the machine that draws from it.
            // Other inputs keep whatever the game puts there.
            if (input.GetValue<COwner>()->Has<CBuildingProdType>()) Keep(input, 8);
        }
    }

    RealGame _game;
    std::vector<Entity*> _stops; // the pier, and the ends of the belts
    std::map<const Entity*, int> _held;
};

// Over the 4 minutes that Bring() measures this is 2 units. With 6.00 before, 5.50 still passes
// and 5.49 fails.
constexpr double OneTrip = 0.5; // units a minute, by which two drives differ

class Fleet : public testing::TestWithParam<int> {};

TEST_P(Fleet, BringsNoLessWithOneVehicleMore) {
    BusyIsland island(GetParam());
    for (int vehicles = 2; true; ++vehicles) {
        // Carriers with nothing left to buy drop out first, since the results of GetChildToBuy()
        // are dereferenced below without a check. The loop ends when none remain.
        std::erase_if(
            island.Carriers, [](const Entity* carrier) { return !GetChildToBuy(ChildType::Transporter, *carrier); });
        if (island.Carriers.empty()) break;
        // The room is bought before the first measurement, so that both drives of a round have the
        // same and differ only by the vehicles.
        for (const Entity* carrier : island.Carriers)
            if (carrier->GetValue<CChildTransporters>().First()->Has<CWheelTransport>())
                island.BuyRoomBefore(*GetChildToBuy(ChildType::Transporter, *carrier));
        const auto before = island.Bring();
        for (const Entity* carrier : island.Carriers) GetChildToBuy(ChildType::Transporter, *carrier)->Add<COpened>();
        for (const auto& [carrier, units] : island.Bring()) {
            const std::string what = fmt::format("island {} {:15} {}: {:5.2f} units a minute, {:5.2f} before",
                GetParam(), GetBuildingSlotDef(*carrier)->SlotId.Id(), vehicles, units, before.at(carrier));
            fmt::print("{}\n", what);
            EXPECT_GE(units, before.at(carrier) - OneTrip) << what;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Islands, Fleet, testing::ValuesIn(Shipped::Islands), testing::PrintToStringParamName());

} // namespace
