/*
 * Turns the gift definitions into one view model for each day, in the order in which the configs
 * list them. Today's gift divides the round: those before it are shown as received, those after it
 * as not received.
 */
#include "bonuses/daily/slot_view_factory.h"

#include "bonuses/daily/daily_bonus_definition.h"
#include "data/definitions/db_context.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "shop/rewards/reward_icons.h"

namespace Client {

std::vector<SlotViewModel> SlotViewFactory::GetViewModels(const DailyBonusDefinition& today) const {
    std::vector<SlotViewModel> days;
    SlotActiveType others = SlotActiveType::Received;
    for (const DailyBonusDefinition* gift : _configs.All<DailyBonusDefinition>()) {
        // Compared by address, so today has to be the object that the configs hold; a copy would
        // leave every day received.
        if (gift == &today) others = SlotActiveType::NotReceived;
        // The size is read before the new day is added, so the first gift is day 1.
        days.push_back({IconOf(*gift), LocalizationHelper::GetTranslation(DayTerm, days.size() + 1), gift->RewardLabel,
            gift == &today ? SlotActiveType::Current : others});
    }
    return days;
}

Engine::Asset<Engine::Sprite> SlotViewFactory::IconOf(const DailyBonusDefinition& gift) const {
    return gift.IconName.empty() ? _icons.Of(*gift.Reward) : _assets.GetSprite(gift.IconName);
}

} // namespace Client
