/*
 * Names a bonus in text and draws the random sizes of two kinds.
 */
#include "game/bonuses/bonus_definitions.h"

#include "base/math/random.h"
#include "base/text/format.h"

namespace Client {

std::string ToText(const BonusBaseDefinition& bonus) {
    // The base has a virtual destructor, so typeid gives the actual kind.
    return Text::Format("[{0} #{1}]", TypeName(typeid(bonus)), bonus.BonusId);
}

int GetSoftBonusDefinition::GetRandomTime() const { return Random::Global().Int(MinTime, MaxTime) * 60; }

float AddResBonusDefinition::GetRandomPercent() const {
    // The cast comes before the division: 40 / 100 in integers would be 0, not 0.4.
    return static_cast<float>(Random::Global().Int(MinResourcesPercent, MaxResourcesPercent)) / 100;
}

} // namespace Client
