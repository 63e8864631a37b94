/*
 * Checks the activity tables, and whether what a mission sells can raise enough wind for the next
 * one. CheckActivities first makes sure of the single ActivityDefinition that the rest reads, then
 * looks at the extras, then adds up each location's missions slot by slot. What it finds is
 * appended to faults as text.
 */
#include "activities/activity_kinds.h"
#include "activities/floor.h"
#include "data/definitions/record_visit.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/works/slot_formulas.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"

#include <set>

namespace Client {

namespace {

// The wind for so many steps of one kind.
template <class Kind> std::int64_t WindFor(const IDbContext& configs, std::int64_t count, int step = Kind::PlainStep) {
    // Entries of the same kind add up. An empty entry fails the cast and is passed over;
    // CheckExtraScores reports it. The whole count gets the score of the one step given, so graded
    // kinds are asked for one step at a time.
    std::int64_t wind = 0;
    for (const auto& activity : configs.Unique<ActivityDefinition>()->Activity) {
        if (dynamic_cast<const Kind*>(activity.get()) && activity->IsActivityOn)
            wind += count * activity->ScoreOf(step, configs);
    }
    return wind;
}

// When all of it has been bought. Managers come along from island to island, so they count where their slot is new,
// with the levels that its gates ask for.
std::int64_t WindOfSlot(const IDbContext& configs, const MissionSlotDefinition& slot, bool isNew) {
    std::int64_t wind = WindFor<OpenBuildingActivityDefinition>(configs, slot.Params->OpenedAtStart ? 0 : 1);
    if (isNew) wind += WindFor<UpgradeManagerActivityDefinition>(configs, GetHighestManagerGate(slot));

    const BuildingDefinition& building = *slot.Building();
    if (building.Type == BuildingType::Production) {
        // Levels start at 1, so a highest level of 25 is 24 rises.
        wind += WindFor<UpgradeBuildingActivityDefinition>(configs, slot.MaxUpgradedIncomeLevel - 1);
        wind += WindFor<UpgradeBuildingTimeActivityDefinition>(configs, slot.MaxUpgradedTimeLevel - 1);
        for (int grade = 0; grade < FindStepIndex(slot.Multiplier->Steps, slot.MaxUpgradedIncomeLevel); ++grade)
            wind += WindFor<PerformBuildingGradeActivityDefinition>(configs, 1, grade);
    } else if (building.Type == BuildingType::Sector) {
        wind += WindFor<OpenTrapsActivityDefinition>(configs, std::ssize(building.TransportersCountSteps));
        wind += WindFor<UpgradeTrapsActivityDefinition>(configs, slot.MaxUpgradedTimeLevel - 1);
    } else if (building.Type == BuildingType::Warehouse) {
        wind += WindFor<UpgradeWarehouseCapacityActivityDefinition>(configs, GetWarehouseMaxLevel(slot) - 1);
    }
    return wind;
}

void CheckWindOf(const LocationDefinition& location, const IDbContext& configs, std::vector<std::string>& faults) {
    // Manual orders lower the bar only while they are on and score something: a price of 1000 then
    // asks for 750, else for all 1000.
    const bool ordersHelp = WindFor<CompleteManualOrderActivityDefinition>(configs, 1) > 0;
    // Shared by the missions of the location, so a slot's managers count in the first one that is
    // summed. A mission skipped for incomplete slots leaves its ids unmet.
    std::set<DbEntityId> slotsMet;
    for (const MissionDefinition* mission : location.Missions) {
        if (!mission->HasCompleteSlots()) continue; // the rules of the works say so
        std::int64_t wind = 0;
        for (const MissionSlotDefinition& slot : mission->Slots)
            wind += WindOfSlot(configs, slot, slotsMet.insert(slot.SlotId).second);
        // Looked at after the sum, which also marks the slots as met: a mission without a resource
        // price still does that for those after it.
        const auto* price = dynamic_cast<const IResourcePrice*>(mission->NextMissionPrice.get());
        if (!price) continue;
        if (const BigInt needed = ordersHelp ? price->Cost() * 3 / 4 : price->Cost(); wind < needed) {
            faults.push_back(DescribeFault(
                *mission, {}, Text::Format("What can be bought raises {0} wind, and has to raise {1}", wind, needed)));
        }
    }
}

void CheckExtraScores(const IDbContext& configs, std::vector<std::string>& faults) {
    const ActivityDefinition& all = *configs.Unique<ActivityDefinition>();
    for (const auto& activity : all.Activity) {
        if (!activity)
            faults.push_back(DescribeFault(all, {}, "An activity is missing"));
        else if (const DbEntityId& id = activity->AdditionalScoresId;
            !id.IsEmpty() && !configs.TryGet<AdditionalActivityScoresDefinition>(id))
            faults.push_back(
                DescribeFault(all, {}, Text::Format("There is no AdditionalActivityScoresDefinition '{0}'", id)));
    }
    // ScoreOf looks an extra up by its index but limits the step by the length of the list. With
    // indices 0 and 2, step 2 becomes 1 and finds nothing.
    for (const AdditionalActivityScoresDefinition* record : configs.All<AdditionalActivityScoresDefinition>()) {
        int next = 0;
        // Counts along as it compares, which works because entries are visited in order and next
        // restarts for each record.
        const auto isNext = [&](const AdditionalActivityScoreDefinition& extra) { return extra.Index == next++; };
        if (!std::ranges::all_of(record->AdditionalActivityActivityScore, isNext))
            faults.push_back(DescribeFault(*record, {}, "The indices must be 0, 1, 2 …"));
    }
}

} // namespace

void CheckActivities(const IDbContext& configs, std::vector<std::string>& faults) {
    // Has to come first and end the check, because what follows reads the table through Unique.
    if (configs.All<ActivityDefinition>().Count() != 1)
        return faults.push_back("ActivityDefinition: The table needs exactly one row");
    CheckExtraScores(configs, faults);
    for (const LocationDefinition* location : configs.All<LocationDefinition>())
        CheckWindOf(*location, configs, faults);
}

} // namespace Client
