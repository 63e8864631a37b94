#pragma once

#include "bonuses/video/kinds/bonus_definition.h"

namespace Client {

// What takes part in a draw
struct BonusBaseData {
    explicit BonusBaseData(const BonusBaseDefinition& bonus) : Weight(bonus.Chance), Bonus(&bonus) {}

    float Weight;
    const BonusBaseDefinition* Bonus;
};

// Why it does not
enum class ReasonNonAvailabilityBonusTypes {
    Level,
    LowBuildingLevel,
    FarmAreMissing,
    BuildingIsBoosted,
    ChestPurchased,
    AllManagerMaxLevel,
    IncorrectLocation
};

// Tells in the log how an offer came to be chosen, for whoever tunes the tables.
class VideoBonusLogger {
public:
    // Gathers a line. PrintLog writes all that there are as one message.
    void AddNonAvailabilityBonusLog(ReasonNonAvailabilityBonusTypes reason, const DbEntityId& bonusId);
    void PrintLog();

    // These write at once; the first one with what has been gathered.
    void PrintAllAvailableBonusesWeight(const std::vector<BonusBaseData>& candidates);
    void LogCurrentBonus(const BonusBaseDefinition& bonus) const;

protected:
    void Add(std::string_view line) { _lines += line; }
    static std::string LogMark(std::string_view text, float red, float green, float blue);

private:
    std::string _lines;
};

} // namespace Client
