/*
 * Puts the prizes into a fixed row of widgets, each with one icon for chests and one for other
 * rewards.
 */
#include "hud/events/start/event_start_view.h"

#include "framework/helpers/ui_extensions.h"

#include <algorithm>

namespace Client {

void EventRewardWidget::SetPrize(const EventPrize& prize) {
    UIExtensions::SetSprite(prize.IsChest ? *_imChestReward : *_imReward, prize.Sprite);
    UIExtensions::SetSprite(prize.IsChest ? *_imReward : *_imChestReward, {});
    if (prize.IsChest) return UIExtensions::SetText(*_txtAmount, prize.Label);
    // A card text is shown as it is; a plain label such as 50 becomes x50.
    UIExtensions::SetText(*_txtAmount, prize.CardText.empty() ? "x" + prize.Label : prize.CardText);
}

void EventStartView::SetRewards(const std::vector<EventPrize>& prizes) {
    // With 7 prizes and 4 widgets this starts at 3 and shows 3 to 6. With 2 prizes it starts at 0
    // and hides two widgets; the min keeps the unsigned subtraction from wrapping.
    std::size_t next = prizes.size() - std::min(prizes.size(), _rewards.size());
    for (const Engine::Ref<EventRewardWidget>& widget : _rewards) {
        widget->Object().SetActive(next < prizes.size());
        if (next < prizes.size()) widget->SetPrize(prizes[next++]);
    }
}

} // namespace Client
