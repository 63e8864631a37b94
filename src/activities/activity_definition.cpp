/*
 * Works out the wind for one step: the activity's own score plus an optional extra.
 */
#include "activities/activity_definition.h"

namespace Client {

std::int64_t IActivityDefinition::ScoreOf(int stepIndex, const IDbContext& configs) const {
    const auto* record = configs.TryGet<AdditionalActivityScoresDefinition>(AdditionalScoresId);
    if (!record) return ActivityScore;

    const auto& extras = record->AdditionalActivityActivityScore;
    // With extras 0 to 2, step 7 takes extra 2. PlainStep and an empty list both give -1, which
    // matches no index counted from 0.
    const int index = std::min(stepIndex, static_cast<int>(extras.size()) - 1);
    const auto extra = std::ranges::find(extras, index, &AdditionalActivityScoreDefinition::Index);
    return std::int64_t{ActivityScore} + (extra == extras.end() ? 0 : extra->Value);
}

} // namespace Client
