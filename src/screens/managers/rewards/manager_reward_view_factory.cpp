/*
 * Shows a reward of cards on a manager's card and animates its bar. Fill builds the view model as
 * it was before or after the reward, depending on processType, and the card keeps it.
 * PlayAnimation later reads that model back and adds the reward, so it needs the earlier count,
 * which Fill leaves for FactoryProcessTypes::None.
 */
#include "screens/managers/rewards/manager_reward_view_factory.h"

#include "buildings/managers/manager_queries.h"
#include "economy/finance/finance_processor.h"
#include "engine/motion/tween.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void ManagerRewardViewFactory::Fill(
    ManagerRewardView& view, const std::shared_ptr<const ManagersCardReward>& reward, FactoryProcessTypes processType) {
    const Entity* manager = GetManager(_game, reward->Id);
    if (!manager) throw KeyNotFoundError("There is no manager " + reward->Id.Id() + " in this location");

    ManagerItemViewModel model = _managers.ToViewModel(*manager, reward->LevelThen);
    // The count recorded with the reward wins; without one, the manager's present count stands in.
    model.CurrentCardCount = reward->CardsThen.value_or(model.CurrentCardCount);
    model.AlwaysEnabled = true;
    // Five cards that hire a manager leave four: level 1 and 5 == 4 + 1, so the card is new.
    model.IsNew = model.Level == 1 && reward->Amount == model.CurrentCardCount + 1; // one card went into the hire
    // In that example 4 - 5 would be -1, hence the floor of zero.
    if (processType == FactoryProcessTypes::None)
        model.CurrentCardCount = std::max(0, model.CurrentCardCount - reward->Amount);
    else
        model.Level = std::max(1, model.Level);
    view.UpdateView(model, _finance.GetLabel(RewardPtr(reward)));
}

bool ManagerRewardViewAnimator::CanAnimate(const RewardViewItem& item) const {
    return dynamic_cast<const ManagerRewardView*>(&item) != nullptr;
}

void ManagerRewardViewAnimator::PlayAnimation(const IReward& reward, RewardViewItem& item, CancellationToken token) {
    const Ref<ManagerItemView> card(dynamic_cast<ManagerRewardView&>(item).Manager());
    const ManagerItemViewModel& model = card->ViewModel();
    const int before = model.CurrentCardCount;
    // The card spent on the hire is taken off again: from 0, five cards lead to 0 + 5 - 1 = 4.
    const int after = before + dynamic_cast<const ManagersCardReward&>(reward).Amount - (model.IsNew ? 1 : 0);
    const int next = model.NextCardCount.value_or(0);
    // Without a next level, next is 0 and this returns at once, as it does for a bar already full
    // or a reward that adds nothing.
    if (before >= next || after <= before) return;

    // The slider gets the full count, the number stops at the threshold: from 8 of 10 with five
    // more cards, the slider is given 13 and the number runs to 10.
    card->SetSlider(after, next, Duration, AnimDirection::Forward);
    const auto show = [card](float count) {
        // The card may be gone before the tween ends.
        if (card) card->ShowCount(static_cast<int>(count));
    };
    Tweens::Value(static_cast<float>(before), static_cast<float>(std::min(after, next)), Duration, show)
        .Ease(Ease::Linear)
        .RealTime()
        .Wait(std::move(token))
        .Forget();
}

} // namespace Client
