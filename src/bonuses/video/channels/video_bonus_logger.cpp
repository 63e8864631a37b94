/*
 * Builds the text of the log in two ways: lines are gathered in _lines until PrintLog writes them
 * as one message, while the chosen bonus is written at once, past that buffer.
 */
#include "bonuses/video/channels/video_bonus_logger.h"

#include "base/log.h"
#include "framework/text/rich_tag.h"

#include <utility>

namespace Client {

std::string VideoBonusLogger::LogMark(std::string_view text, float red, float green, float blue) {
    return RichTag::Colored(Color(red, green, blue), text);
}

void VideoBonusLogger::AddNonAvailabilityBonusLog(ReasonNonAvailabilityBonusTypes reason, const DbEntityId& bonusId) {
    // Indexed by the value of the enum, so both must keep the same order and length:
    // IncorrectLocation is 6 and takes the last of the seven texts.
    static constexpr const char* reasons[] = {"Bonus not for this level", "No matching buildings by level",
        "Farms are missing", "Building/s is boosted", "Chest purchased", "AllManagersMaxLevel",
        "This bonus is not for this location"};
    Add(Text::Format("[{0}]Reason:{1}  BonusId:{2} \n", LogMark("Bonus not availability", 0, 1, 0.86f),
        reasons[static_cast<int>(reason)], bonusId));
}

void VideoBonusLogger::PrintLog() {
    // The exchange empties the buffer as it is read, so no line is written twice.
    if (!_lines.empty()) Log::Info("[VB] \n{0}", std::exchange(_lines, {}));
}

void VideoBonusLogger::PrintAllAvailableBonusesWeight(const std::vector<BonusBaseData>& candidates) {
    for (const auto& [weight, bonus] : candidates)
        Add(Text::Format("[{0}]BonusId: {1}  Default Weight :{2}  New Weight :{3}\n",
            LogMark("AllWeights", 0.98f, 0.88f, 0), bonus->BonusId, bonus->Chance, weight));
    PrintLog();
}

void VideoBonusLogger::LogCurrentBonus(const BonusBaseDefinition& bonus) const {
    Log::Info("[{0}] Bonus ID  {1} Bonus Type  {2}", LogMark("[VB]Current random bonus:", 0.64f, 0.22f, 1),
        bonus.BonusId, Enums::Name(bonus.Type));
}

} // namespace Client
