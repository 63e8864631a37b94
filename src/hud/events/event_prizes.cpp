/*
 * Turns a reward into the picture and texts that the event's windows show, and picks the missions
 * that carry a prize. A reward that is no chest is done after icon and label. A chest is looked up
 * by its id to see whether it holds only manager cards, which are shown by their number instead of
 * as a chest.
 */
#include "hud/events/event_prizes.h"

#include "buildings/managers/managers_card_chest_conditional.h"
#include "data/definitions/db_context.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "shop/rewards/reward_icons.h"

namespace Client {

EventPrize EventPrizes::Of(const RewardPtr& reward) const {
    EventPrize prize;
    if (!reward) return prize;
    prize.Sprite = _icons.Of(*reward);
    prize.Label = _finance.GetLabel(reward, LabelOptions::NonRich);

    const auto* chestReward = dynamic_cast<const ChestReward*>(reward.get());
    if (!chestReward) return prize;
    using Cards = ManagersCardChestConditional;
    const ChestDefinition& chest = *_configs.Get<ChestDefinition>(chestReward->ChestId);
    // The size is tested first, so the first conditional is read only if there is exactly one. An
    // empty or mixed chest counts as a plain chest.
    prize.IsChest = chest.Conditionals.size() != 1 || !dynamic_cast<const Cards*>(chest.Conditionals[0].get());
    if (prize.IsChest) return prize;
    ChestMinimum cards; // as the rule has it: the prize is opened at home, where other managers are in need
    chest.Conditionals[0]->CollectMinSum(cards);
    // The cast drops any fraction, so a sum of 3 reads "x3".
    prize.CardText = Text::Format("x{0}", static_cast<int>(cards.Sum));
    return prize;
}

std::vector<const MissionDefinition*> StagesOf(const LocationDefinition& location) {
    // Works on a copy, so the location keeps its full list.
    std::vector<const MissionDefinition*> stages = location.Missions;
    std::erase_if(stages, [](const MissionDefinition* mission) { return !mission->LocationReward; });
    return stages;
}

} // namespace Client
