/*
 * Turns progress on the island into grants of the ActivityCurrency resource. Start subscribes to
 * the group of each activity that is on; when a group reports an entity, the activity names the
 * step or declines, and its score goes on to the finance processor. The refund ends in the same
 * grant, but sums estimates from the groups as they stand.
 */
#include "activities/activities_controller.h"

#include "base/log.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "game/world/core_model.h"

namespace Client {

void ActivitiesController::Start() {
    // Without this a second Start would leave two subscriptions per activity and score a step
    // twice.
    _watches.clear();
    for (const IActivityDefinition* activity : ActivitiesThatAreOn()) {
        // The callback keeps this and a bare pointer into the definitions, so both must outlive
        // the subscription.
        const auto score = [this, activity](Entity& entity, AnyComponent changed) {
            if (const std::optional<int> step = activity->StepOf(entity, changed))
                ProcessActivityScore(*activity, *step);
        };
        _watches.push_back(activity->Watched(_game).OnEntityAdded.Subscribe(score));
    }
}

void ActivitiesController::RefundApproximateScoresForLevel() {
    std::int64_t total = 0;
    for (const IActivityDefinition* activity : ActivitiesThatAreOn()) {
        const std::int64_t scores = activity->GetApproximateScoresForLevel(activity->Watched(_game), _configs);
        Log::Info("[Refund] - {0} - Scores: {1}", TypeName(typeid(*activity)), scores);
        total += scores;
    }
    GrantWind(total);
}

std::vector<const IActivityDefinition*> ActivitiesController::ActivitiesThatAreOn() const {
    std::vector<const IActivityDefinition*> activities;
    for (const auto& activity : _configs.Unique<ActivityDefinition>()->Activity) {
        if (activity && activity->IsActivityOn) activities.push_back(activity.get());
    }
    return activities;
}

void ActivitiesController::ProcessActivityScore(const IActivityDefinition& activity, int stepIndex) {
    const std::int64_t amount = activity.ScoreOf(stepIndex, _configs);
    // Read for the log alone: a missing price, or one that is no IResourcePrice, shows as a dash.
    const auto* goal = dynamic_cast<const IResourcePrice*>(_core.CurrentMissionDef()->NextMissionPrice.get());
    // The grant comes after this line, so the total adds the amount itself.
    Log::Info("[Activity] Scored Activity: [Type: {0}][Score: {1}][Total: {2}/{3}]", TypeName(typeid(activity)), amount,
        _amounts.Get(GameResourceId::ActivityCurrency) + amount, goal ? ToText(goal->Cost()) : "-");
    GrantWind(amount);
}

void ActivitiesController::GrantWind(std::int64_t amount) {
    const RewardPtr wind =
        std::make_shared<GameResourceReward>(GameResourceId::ActivityCurrency, static_cast<double>(amount));
    _finance.ProcessAsync(wind).Forget();
}

} // namespace Client
