/*
 * Puts changes of weights and draws among buildings and managers into log lines. The Add methods
 * hand their lines to Add, while PrintManagersLogs writes straight to the log. Where a line tells
 * of a building, its id is looked up through the definition of its slot.
 */
#include "bonuses/dormant/detailed_bonus_logger.h"

#include "base/log.h"
#include "data/definitions/db_context.h"
#include "game/works/slot_params_definition.h"

namespace Client {

void DetailedBonusLogger::AddWeightsChangesBonusLog(
    ReasonChangesBonusFirstWeights reason, const DbEntityId& bonusId, float weightBefore, float weightAfter) {
    // This reason has a text of its own; the others are logged by the names of their enumerators.
    const bool isNoAds = reason == ReasonChangesBonusFirstWeights::NoAndsPurchased;
    Add(Text::Format("[{0}]Reason:{1}  BonusId:{2} WeightBefore:{3} WeightAfter: {4})\n",
        LogMark("Bonus weight changed", 1, 0.6f, 0.58f), isNoAds ? "No Ads Purchased" : Enums::Name(reason), bonusId,
        weightBefore, weightAfter));
}

void DetailedBonusLogger::AddBuildingsWeight(const BuildingWeightData& buildings) {
    std::string slots, names;
    for (const DbEntityId& slotId : buildings.SlotIds) {
        // The comma goes before each slot but the first, so two slots read "a, b".
        slots += (slots.empty() ? "" : ", ") + slotId.Id();
        names += BuildingOf(slotId).Id() + ", ";
    }
    Add(Text::Format("[{0}]Building/s Id:{1}  Building name/s:{2}  Weight: {3} \n",
        LogMark("Weight building/s", 1, 0.3f, 0.17f), slots, names, buildings.Weight));
}

void DetailedBonusLogger::AddRandomsBuilding(const DbEntityId& slotId) {
    Add(Text::Format("[{0}]Building Id:{1}  Building number:{2}", LogMark("Win building:", 1, 0, 0.22f),
        BuildingOf(slotId), slotId));
}

void DetailedBonusLogger::PrintManagersLogs(ReasonTwoWeights reason) const {
    static constexpr const char* reasons[] = {"One automanager and one random",
        "Only automanagers whose level is not enough for hiring", "All random managers"};
    // The reason is the index of its text, so the texts have to keep the order of
    // ReasonTwoWeights: RandomManagers is 2 and takes the third. A new enumerator needs a text at
    // its place.
    Log::Info("[{0}] {1}", LogMark("[VB]What managers random", 1, 0.64f, 0.9f), reasons[static_cast<int>(reason)]);
}

const DbEntityId& DetailedBonusLogger::BuildingOf(const DbEntityId& slotId) const {
    // Gives a reference into the definition, not a copy. The slot id has to name a definition that
    // exists, for the result is used at once.
    return _configs.Get<SlotParamsDefinition>(slotId)->BuildingId;
}

} // namespace Client
