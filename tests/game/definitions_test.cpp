/*
 * Checks the rows of the real content, the links between them, and the rules that look for faults
 * in them. Three tests work by spoiling: Expect changes a row in place, runs CheckWorld and
 * CheckWorks over the content, looks for a message and puts the row back. Smaller tests cover the
 * multiple of a level reward, the sections of the client config and the search for an upgrade
 * step.
 */
#include "data/definitions/db_context.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/floor.h"
#include "game/works/building_levels_reward.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/client_config.h"
#include "game/world/settings/global_consts_definition.h"
#include "harness/real_game.h"
#include "harness/shipped.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class WorldDefinitions : public testing::Test {
protected:
    WorldDefinitions() { _game.Start(); }

    template <class T> const T& Row(const char* id) { return *Configs().Get<T>(DbEntityId(id)); }

    // The rules find that fault while a row of the real content is spoiled.
    template <class T> void Expect(const char* fault, const char* id, const std::function<void(T&)>& spoil) {
        // The rules read the game's own tables, so a changed copy would go unseen; the row itself
        // has to be written to.
        T& row = const_cast<T&>(Row<T>(id));
        const T sound = row;
        spoil(row);
        std::vector<std::string> faults;
        CheckWorld(Configs(), faults);
        CheckWorks(Configs(), faults);
        // One spoiled value may break several rules, so the fault need only be among those found.
        // EXPECT goes on after a miss, so the row is put back either way, before the next call
        // spoils another.
        EXPECT_THAT(faults, Contains(HasSubstr(fault)));
        row = sound;
    }

    const IDbContext& Configs() { return _game.Get<const IDbContext>(); }
    RealGame _game;
};

// The id must name a slot of this mission. The reference leads into its Slots, so a spoiler can
// write or swap through it.
MissionSlotDefinition& SlotOf(MissionDefinition& mission, std::string_view id) {
    return *std::ranges::find_if(mission.Slots, [&](const MissionSlotDefinition& slot) { return slot.SlotId == id; });
}

} // namespace

TEST_F(WorldDefinitions, SlotsKnowTheirBuildingsAndManagers) {
    // SlotOf wants a mission that may be changed, hence a copy. Its slots still lead to the rows
    // of the tables, as the comparison by address below shows.
    MissionDefinition island = Row<MissionDefinition>("1");
    const MissionSlotDefinition& shredder = SlotOf(island, "Shredder_01");
    EXPECT_EQ(shredder.Building()->ProdOutResource->Id, "Shredded");
    EXPECT_EQ(shredder.AutomationManager()->Id, "Wren");
    EXPECT_THAT(shredder.OtherManagers(), ElementsAre(&Row<ManagerDefinition>("Dorrit")));
    EXPECT_EQ(SlotOf(island, "Boats").AutomationManager(), nullptr);

    const ManagerDefinition& wren = Row<ManagerDefinition>("Wren");
    // Level 0 is treated as level 1.
    EXPECT_EQ(wren.GetLevel(0, true), wren.GetLevel(1, true));
    EXPECT_EQ(wren.GetLevel(wren.MaxLevel(), true), &wren.Levels.back());
    EXPECT_EQ(wren.GetLevel(wren.MaxLevel() + 1, false), nullptr);
    // With true, a missing level is also logged. Level 9 is index 8 in the message, and the call
    // with false above has logged nothing.
    EXPECT_EQ(wren.GetLevel(9, true), nullptr);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre("[#Wren Shredder_01 Low]: Cannot find level #8"));
}

TEST(BuildingLevelsReward, AMultipleHasWholeLevelsAndNoEffect) {
    const auto reward = std::make_shared<BuildingLevelsReward>();
    reward->Id = DbEntityId("Press");
    reward->Amount = 3;
    reward->ViewVfx = "Sparks";
    // Levels are rounded down: 3 * 1.5 = 4.5 gives 4, and 3 * 0.3 = 0.9 gives 0.
    EXPECT_EQ(ToText(*Multiply(reward, 1.5f)), "Press=4");
    EXPECT_EQ(Multiply(reward, 0.3f)->Amount, 0);
    EXPECT_EQ(Multiply(reward, 1.5f)->ViewVfx, "");
}

TEST(ClientConfig, AServiceGetsItsSectionOfTheFile) {
    RealGame game;
    // One file feeds five config types, each from its own section. The keys begin with a small
    // letter where the members have a capital.
    game.AddContent("configs/ClientConfig.json", R"({"core": {"rateUrl": "store"}, "metrics": {"android_AppKey": "m"},
        "attribution": {"android_DevKey": "a"}, "hvAnalytics": {"apiUri": "h"}, "remoteSave": {"storageUrl": "r"}})");
    game.Start();
    EXPECT_EQ(game.Get<const CoreConfig>().RateUrl, "store");
    EXPECT_EQ(game.Get<const MetricsConfig>().Android_AppKey, "m");
    EXPECT_EQ(game.Get<const AttributionConfig>().Android_DevKey, "a");
    EXPECT_EQ(game.Get<const HvAnalyticsConfig>().ApiUri, "h");
    EXPECT_EQ(game.Get<const RemoteSaveConfig>().StorageUrl, "r");
}

TEST(UpgradeSteps, TheLastOneReachedHolds) {
    const std::vector<UpgradeStep> steps{{1}, {5}, {10}};
    // Level 7 lies between the steps at 5 and 10 and gets index 1; 99 stays with the last. Level 0
    // comes before the first step: index -1 and a null pointer.
    for (const auto& [level, index] : {std::pair{0, -1}, {1, 0}, {7, 1}, {10, 2}, {99, 2}}) {
        EXPECT_EQ(FindStepIndex(steps, level), index);
        EXPECT_EQ(FindStep(steps, level), index < 0 ? nullptr : &steps[index]);
    }
}

TEST_F(WorldDefinitions, TheRulesFindWhatWouldStopTheJourney) {
    using Mission = MissionDefinition;
    const std::string last = std::to_string(Shipped::LastIsland);
    Expect<Mission>("completeReward", "2", [](auto& it) { it.CompleteReward = {}; });
    // The price of the next island has to be in ActivityCurrency, so one in soft currency is a
    // fault.
    Expect<Mission>("in ActivityCurrency", "1", [](auto& it) { it.NextMissionPrice = GameResourcePrice::Soft(5); });
    // Nothing follows the last island, so it may not have a price for the next one.
    Expect<Mission>(
        "The last mission", last.c_str(), [](auto& it) { it.NextMissionPrice = GameResourcePrice::Soft(5); });
    Expect<Mission>("come first", "2", [](auto& it) { it.Index = 4; });
    Expect<Mission>("'Island_9'", "2", [](auto& it) { it.SceneName = "Island_9"; });
    // The colour has to have an asset named after it, and there is none for Color14.
    Expect<Mission>("OceanColor14Config", "2", [](auto& it) { it.OceanColor = OceanColor::Color14; });
    Expect<Mission>("in Russian", "2", [](auto& it) { it.TitleTerm = "Mission/9/Title"; });
    Expect<LocationDefinition>("Needs a mission", "Campaign", [](auto& it) { it.Missions = {}; });
    Expect<GlobalConstsDefinition>("offlineMinTimeSec", "$_single", [](auto& it) { it.OfflineMinTimeSec = 0; });
}

TEST_F(WorldDefinitions, TheRulesFindMissingSprites) {
    using Mission = MissionDefinition;
    Expect<Mission>("'Nil' in sprites", "1", [](auto& it) { it.IconName = "Nil"; });
    // The last entry is spoiled, as a rule that looked at the first alone would miss it.
    Expect<Mission>("'Nil' in sprites", "1", [](auto& it) { it.NewFarmIconName.back() = "Nil"; });
    Expect<Mission>("'Nil' in sprites", "1", [](auto& it) { SlotOf(it, "Sector_01").SlotInfoIcon = "Nil"; });
    Expect<BuildingDefinition>("'Nil' in sprites", "Press", [](auto& it) { it.VisualSteps.back().IconName = "Nil"; });
    Expect<BuildingDefinition>("'Nil' in sprites", "Boats", [](auto& it) { it.VisualSteps[0].IconBgName = "Nil"; });
    Expect<ManagerDefinition>("'Nil' in sprites", "Wren", [](auto& it) { it.IconName = DbEntityId("Nil"); });

    // These stand between letters: a sprite of another folder will not do.
    Expect<Mission>("in sprites/text", "1", [](auto& it) { SlotOf(it, "Boats").SlotInfoIcon = "Building-Boats-1"; });
    Expect<ProductionResourceDefinition>("in sprites/text", "Rope", [](auto& it) { it.DefaultIconTerm = "Nil"; });
}

TEST_F(WorldDefinitions, TheRulesFindWhatWouldStopTheWorks) {
    using Mission = MissionDefinition;
    Expect<Mission>("Needs a slotId", "1", [](auto& it) { it.Slots[0].Params = nullptr; });
    Expect<Mission>("one trade slot", "1", [](auto& it) { std::swap(it.Slots[0], it.Slots.back()); });
    Expect<Mission>("boats must come", "1", [](auto& it) { std::swap(SlotOf(it, "Boats"), SlotOf(it, "Carts")); });
    // A copy of the first slot takes the place of Press_01, so Foundry_01 on this island has
    // nothing left to take from.
    Expect<Mission>("Foundry_01: None of its sources", "2", [](auto& it) { SlotOf(it, "Press_01") = it.Slots[0]; });
    Expect<Mission>("count step", "3", [](auto& it) { SlotOf(it, "Carts").MaxUpgradedIncomeLevel = 6; });
    Expect<Mission>("Both caps", "1", [](auto& it) { SlotOf(it, "Sector_01").MaxUpgradedTimeLevel = 9; });
    Expect<Mission>("last multiplier", "1", [](auto& it) { SlotOf(it, "Press_01").MaxUpgradedIncomeLevel = 60; });
    Expect<Mission>(
        "first manager", "1", [](auto& it) { SlotOf(it, "Shredder_01").AutomationType = ManagerCardType::High; });

    using Slot = SlotParamsDefinition;
    Expect<Slot>("open at the start", "Sector_01", [](auto& it) { it.OpenedAtStart = false; });
    // The number after @ is the storage index. Counting starts at 0, so this asks for a third
    // storage, which SortingPoint_01 does not have.
    Expect<Slot>("no storage SortingPoint_01@2", "Press_01", [](auto& it) { it.Sources[0].StorageIdx = 2; });
    Expect<Slot>("the same storage", "Press_01", [](auto& it) { it.Sources[0].StorageIdx = 0; });
    // Without its second source Carts no longer empties Press_01. The fault is reported for
    // Press_01, though the row changed is that of Carts.
    Expect<Slot>("Press_01: Nothing in this", "Carts", [](auto& it) { it.Sources.erase(it.Sources.begin() + 1); });
    Expect<Slot>("need room", "Boats", [](auto& it) { it.StorageMaxCapacity = 0; });
    Expect<Slot>("Carts: Must be exactly one", "Trade", [](auto& it) { it.Sources[0].Id = DbEntityId("Carts"); });
    Expect<Slot>("no storage Carts@0", "Melting_01", [](auto& it) { it.Sources[0].Id = DbEntityId("Carts"); });
    Expect<Slot>("brings nothing", "Gantry", [](auto& it) { it.StorageCount = it.StorageMaxCapacity = 1; });
    Expect<Slot>("Must take from Warehouse@3", "Gantry", [](auto& it) { it.Sources.pop_back(); });

    using Steps = SlotMultiplierDefinition;
    Expect<Steps>("full size, or before", "Warehouse", [](auto& it) { it.Steps.back().Level = 99; });
    // Having no steps at all is the same fault as a last step that comes too late.
    Expect<Steps>("full size, or before", "Warehouse", [](auto& it) { it.Steps.clear(); });

    using Numbers = SlotInitialValuesDefinition;
    Expect<Numbers>(
        "Production slot that is free", "Shredder_01", [](auto& it) { it.PriceToOpen = GameResourcePrice::Soft(1); });
    Expect<Numbers>("firstUpgradePrice", "Sector_02", [](auto& it) { it.FirstUpgradePrice = 5; });
    Expect<Numbers>("smallest order", "Warehouse", [](auto& it) { it.StartValue = 1; });
    Expect<Numbers>("60 % dearer", "Boats", [](auto& it) { it.PriceUpgradeMult = 3; });
    // A factor below 1 would make the value shrink with the upgrades.
    Expect<Numbers>("Must grow", "Warehouse", [](auto& it) { it.UpgradeFactor = 0.5f; });

    using Building = BuildingDefinition;
    // The first transporter has to be free, so a price on its step is a fault.
    Expect<Building>("that is free", "Boats", [](auto& it) { it.TransportersCountSteps[0].PriceValue = 1; });
    Expect<Building>("prodResOutType", "Sector", [](auto& it) { it.ProdOutResource = nullptr; });
    Expect<Building>("indices", "Sector", [](auto& it) { it.TransportersCountSteps[2].Index = 4; });
    Expect<Building>("begin at level 1", "Press", [](auto& it) { it.VisualSteps[0].Level = 2; });
    Expect<Building>("ascend", "Press", [](auto& it) { it.IncomeConstraintSteps[1].Level = 15; });
    Expect<Building>("time step", "Press", [](auto& it) { it.TimeConstraintSteps = {}; });
    // Cut to two levels, the manager lacks one that is asked for elsewhere in the content.
    Expect<ManagerDefinition>("does not have", "Bram", [](auto& it) { it.Levels.resize(2); });
    Expect<ProductionResourceDefinition>("weight", "Rope", [](auto& it) { it.Weight = 0; });
}
