/*
 * Fills the reward cards for resources and chests with title, icon and content. Titles are
 * translated from terms that the resource service or the chest's definition supplies.
 */
#include "shop/rewards/basic_reward_view_factories.h"

#include "data/definitions/db_context.h"
#include "economy/chests/chest_definition.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/text/localization_helper.h"
#include "shop/rewards/reward_icons.h"

using namespace Engine;

namespace Client {

namespace {

// An exception while finding the icon is logged with the reward and its ViewId, and an empty
// sprite is returned. Without this it would leave Fill, and the card would fail over a picture.
Asset<Sprite> TryGetRewardIcon(const IReward& reward, const RewardIcons& icons) {
    try {
        return icons.Of(reward);
    } catch (const std::exception& error) {
        Log::Error("Error loading icon for {0} (viewId={1}): {2}", ToText(reward), reward.ViewId, error.what());
        return {};
    }
}

} // namespace

void GameResourceRewardViewFactory::Fill(
    GameResourceRewardView& view, const std::shared_ptr<const IResourceReward>& reward, FactoryProcessTypes) {
    view.SetTitleText(LocalizationHelper::GetTranslation(_resources.GetTerm(reward->Id)));
    view.SetBg(reward->Id);
    view.SetAmount(_finance.GetLabel(reward, LabelOptions::NonRich));
    view.SetIcon(TryGetRewardIcon(*reward, _icons));
}

void ChestRewardViewFactory::Fill(
    ChestRewardView& view, const std::shared_ptr<const ChestReward>& reward, FactoryProcessTypes) {
    // The reward holds just the chest's id; the title term comes from the definition in the
    // tables.
    const auto* chest = _configs.Get<ChestDefinition>(reward->ChestId);
    view.SetTitleText(LocalizationHelper::GetTranslation(chest->TitleTerm));
    view.SetReward(reward);
    view.SetIcon(TryGetRewardIcon(*reward, _icons));
}

} // namespace Client
