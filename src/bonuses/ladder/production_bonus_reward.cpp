/*
 * Carries out the reward that starts a step of the ladder: it makes the step the running one,
 * times it and adds a notice if one is wanted. It also gives the step's multiplier as a label.
 */
#include "bonuses/ladder/production_bonus_reward.h"

#include "base/text/format.h"
#include "buildings/model/bonus_components.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"

namespace Client {

void ProductionBonusesRewardProcessor::Give(const ProductionBonusReward& reward, const Grant& grant) {
    const auto* step = _configs.Get<ProductionBonusDefinition>(reward.BonusId);
    // Comes before the timer, which is put on the entity that holds this component.
    _game.Set<CProductionBonus>(step);
    AddTimer(*_game.GetSingleEntity<CProductionBonus>(), step->Duration);

    const RewardViewOptions& options = grant.Options;
    // The notice is only collected here; showing it is left to whoever owns the collector.
    if (options.NotifyEnabled)
        grant.Notices.AddNotice(std::make_shared<RewardNotice>(grant.Reward, options.TitleText, options.TitleDescText));
}

std::string ProductionBonusesRewardProcessor::GetLabel(const ProductionBonusReward& reward, LabelOptions) const {
    // The bare number, without the "x" that callers put before it.
    return Text::Format("{0}", _configs.Get<ProductionBonusDefinition>(reward.BonusId)->Multiplier);
}

} // namespace Client
