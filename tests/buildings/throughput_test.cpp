#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "harness/works_game.h"

#include <gtest/gtest.h>

using namespace Client;

namespace {

// Where goods never run short and never lack room.
int CountBrought(WorksGame& game, const Entity& carrier, int minutes) {
    const Entity& vehicle = *carrier.GetValue<CChildTransporters>().First();
    int brought = 0;
    for (int left = game.Frames().CountIn(60.0 * minutes); left > 0; --left) {
        for (const Entity& source : vehicle.GetValue<CSourcesInput>())
            if (source.GetValue<COwner>()->Has<COpened>() && source.GetValue<CStoredResources>().empty())
                game.Stock(source.GetValue<CChildId>().Id(), "Unsorted", 12);
        for (Entity& target : vehicle.GetValue<CSourcesOutput>()) {
            const auto units = target.Change<CStoredResources>();
            brought += static_cast<int>(units->Value.size());
            units->Value.clear();
        }
        game.Frames().Run(); // in the next one, a machine might take from them
    }
    return brought;
}

TEST(Throughput, CarriersBringWhatTheirWindowsSay) {
    for (const auto& [island, slot, vehicles, level] : {std::tuple(1, "Boats", 1, 1), {1, "Boats", 2, 12},
             {1, "SortingPoint_01", 2, 1}, {1, "SortingPoint_01", 4, 8}, {1, "Carts", 1, 1}, {1, "Carts", 2, 3},
             {1, "Carts", 2, 12}, {3, "Boats", 2, 1}, {3, "SortingPoint_01", 4, 24}}) {
        SCOPED_TRACE(Text::Format("{0} on island {1}, {2} at level {3}", slot, island, vehicles, level));
        WorksGame game({.Island = island});
        game.Start();
        Entity& carrier = game.Slot(slot);
        game.Slot("Press_01").Add<COpened>();
        for (int i = 0; i < vehicles; ++i) carrier.GetValue<CChildTransporters>()[i]->Add<COpened>();
        game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::TransporterUpgrade, carrier, level - 1);
        game.Run(30);
        const double said = 4 * GetCarriedPerMinute(carrier, level);
        EXPECT_NEAR(CountBrought(game, carrier, 4), said, 0.15 * said);
    }
}

TEST(Throughput, ACarrierIsAskedForWhatItsMachinesWork) {
    WorksGame game;
    game.Start();
    const auto asked = [&](const char* slot) { return GetAskedPerMinute(game.Mission(), game.Slot(slot)); };
    const auto worked = [&](const char* slot) { return 60 / game.Slot(slot).GetValue<CCycleProdDurationScaled>(); };
    EXPECT_EQ(asked("Boats"), 0);
    for (const char* slot : {"Shredder_01", "Press_01", "Melting_01"}) game.Slot(slot).Add<COpened>();
    game.Run(1);
    EXPECT_FLOAT_EQ(asked("Boats"), worked("Shredder_01") + worked("Press_01"));
    EXPECT_FLOAT_EQ(asked("SortingPoint_01"), asked("Boats"));
    EXPECT_FLOAT_EQ(asked("Carts"), worked("Press_01") + worked("Melting_01"));
    EXPECT_EQ(asked("Gantry"), 0) << "it serves orders";
}

} // namespace
