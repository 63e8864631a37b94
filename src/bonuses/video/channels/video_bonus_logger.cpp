#include "bonuses/video/channels/video_bonus_logger.h"

#include "base/log.h"
#include "data/definitions/db_context.h"
#include "framework/text/rich_tag.h"
#include "game/works/slot_params_definition.h"

#include <utility>

namespace Client {

static std::string LogMark(std::string_view text, float red, float green, float blue) {
    return RichTag::Colored(Color(red, green, blue), text);
}

void VideoBonusLogger::AddNonAvailabilityBonusLog(ReasonNonAvailabilityBonusTypes reason, const DbEntityId& bonusId) {
    static constexpr const char* reasons[] = {"Bonus not for this level", "No matching buildings by level",
        "Farms are missing", "Building/s is boosted", "Chest purchased", "AllManagersMaxLevel",
        "This bonus is not for this location"};
    _lines += Text::Format("[{0}]Reason:{1}  BonusId:{2} \n", LogMark("Bonus not availability", 0, 1, 0.86f),
        reasons[static_cast<int>(reason)], bonusId);
}

void VideoBonusLogger::AddWeightsChangesBonusLog(
    ReasonChangesBonusFirstWeights reason, const DbEntityId& bonusId, float weightBefore, float weightAfter) {
    const bool isNoAds = reason == ReasonChangesBonusFirstWeights::NoAndsPurchased;
    _lines += Text::Format("[{0}]Reason:{1}  BonusId:{2} WeightBefore:{3} WeightAfter: {4})\n",
        LogMark("Bonus weight changed", 1, 0.6f, 0.58f), isNoAds ? "No Ads Purchased" : Enums::Name(reason), bonusId,
        weightBefore, weightAfter);
}

void VideoBonusLogger::AddBuildingsWeight(const BuildingWeightData& buildings) {
    std::string slots, names;
    for (const DbEntityId& slotId : buildings.SlotIds) {
        slots += (slots.empty() ? "" : ", ") + slotId.Id();
        names += BuildingOf(slotId).Id() + ", ";
    }
    _lines += Text::Format("[{0}]Building/s Id:{1}  Building name/s:{2}  Weight: {3} \n",
        LogMark("Weight building/s", 1, 0.3f, 0.17f), slots, names, buildings.Weight);
}

void VideoBonusLogger::AddRandomsBuilding(const DbEntityId& slotId) {
    _lines += Text::Format(
        "[{0}]Building Id:{1}  Building number:{2}", LogMark("Win building:", 1, 0, 0.22f), BuildingOf(slotId), slotId);
}

void VideoBonusLogger::PrintLog() {
    if (!_lines.empty()) Log::Info("[VB] \n{0}", std::exchange(_lines, {}));
}

void VideoBonusLogger::PrintAllAvailableBonusesWeight(const std::vector<BonusBaseData>& candidates) {
    for (const auto& [weight, bonus] : candidates)
        _lines += Text::Format("[{0}]BonusId: {1}  Default Weight :{2}  New Weight :{3}\n",
            LogMark("AllWeights", 0.98f, 0.88f, 0), bonus->BonusId, bonus->Chance, weight);
    PrintLog();
}

void VideoBonusLogger::LogCurrentBonus(const BonusBaseDefinition& bonus) const {
    Log::Info("[{0}] Bonus ID  {1} Bonus Type  {2}", LogMark("[VB]Current random bonus:", 0.64f, 0.22f, 1),
        bonus.BonusId, Enums::Name(bonus.Type));
}

void VideoBonusLogger::PrintManagersLogs(ReasonTwoWeights reason) const {
    static constexpr const char* reasons[] = {"One automanager and one random",
        "Only automanagers whose level is not enough for hiring", "All random managers"};
    Log::Info("[{0}] {1}", LogMark("[VB]What managers random", 1, 0.64f, 0.9f), reasons[static_cast<int>(reason)]);
}

const DbEntityId& VideoBonusLogger::BuildingOf(const DbEntityId& slotId) const {
    return _configs.Get<SlotParamsDefinition>(slotId)->BuildingId;
}

} // namespace Client
