/*
 * Builds the tooltip model for a chest or a pack. A chest is looked up in the configs and told by
 * the least its rules give, while a pack is told reward by reward. Both ways throw before a model
 * is built if there is nothing to tell.
 */
#include "shop/chests/tooltip_model_factory.h"

#include "buildings/managers/managers_card_chest_conditional.h"
#include "data/definitions/db_context.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_reward.h"
#include "economy/chests/chest_reward_controller.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/resources/game_resource_service.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/settings/global_consts.h"
#include "shop/rewards/reward_icons.h"

#include <algorithm>

namespace Client {

namespace {

InvalidOperationError NothingToDescribe(const IReward& reward) {
    return InvalidOperationError("Rewards count == 0 or reward is null. Main reward ViewID: '" + reward.ViewId +
                                 "' AnalyticsId: '" + reward.AnalyticsId + "'");
}

// A chest whose rules are all IncomeTimeChestConditional counts as empty, and so does one with no
// rules, since any_of over nothing is false.
bool HoldsAnything(const ChestDefinition& chest) {
    return std::ranges::any_of(chest.Conditionals,
        [](const auto& rule) { return !dynamic_cast<const IncomeTimeChestConditional*>(rule.get()); });
}

} // namespace

ChestDescriptionTooltipModel TooltipModelFactory::CreateChestDescTooltip(const ChestReward& reward) const {
    using namespace ChestRewardController;
    const ChestDefinition& chest = *_ctx.GameConfigs.Get<ChestDefinition>(reward.ChestId);
    if (!HoldsAnything(chest)) throw NothingToDescribe(reward);

    ChestDescriptionTooltipModel model;
    // This entry is added whatever its sum is, unlike the cards below, which get one only for a
    // sum above 0.
    model.Rewards.push_back({_resources.GetCurrencyViewSprite(GameResourceId::UpgradeCurrency),
        GetConditionalMinCountSum(chest, typeid(UpgradeCurrencyChestConditional), _ctx)});
    const ChestMinimum cards = GetConditionalMinSum(chest, typeid(ManagersCardChestConditional), _ctx);
    if (cards.Sum > 0)
        model.Rewards.push_back(
            {_items.GetSprite(GlobalConsts::CardImage, LocationItemsType::Current), "x" + MinimumText(cards)});
    return model;
}

ChestDescriptionTooltipModel TooltipModelFactory::CreateChestDescTooltip(const PackReward& reward) const {
    if (reward.Rewards.empty()) throw NothingToDescribe(reward);

    ChestDescriptionTooltipModel model;
    // Entries keep the order of the pack. The last value is true for a chest, which is listed as
    // one thing and not opened up into its own contents.
    for (const RewardPtr& each : reward.Rewards) {
        model.Rewards.push_back({_icons.Of(*each), _finance.GetLabel(each, LabelOptions::NonRich),
            dynamic_cast<const ChestReward*>(each.get()) != nullptr});
    }
    return model;
}

} // namespace Client
