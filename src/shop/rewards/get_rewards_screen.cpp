/*
 * Runs the window of given rewards from opening to closing. OnShow sets the texts, bars closing
 * and has BuildItems lay out the cards face down. ShowAsync then starts AnimateItemsAsync, which
 * turns them over one by one and at last allows closing. _spawnedItems holds the cards until
 * HideAsync gives them back.
 */
#include "shop/rewards/get_rewards_screen.h"

#include "base/log.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/motion/tween.h"
#include "ui/locker/screen_locker.h"

using namespace Engine;

namespace Client {

namespace {

const ScreenLockTag RewardsUnlocker("GetRewardsScreen");

// Real seconds
constexpr float FirstCardDelay = 0.25f, ScaleAnimTime = 0.25f, CloseDelay = 0.5f;

} // namespace

Task<> GetRewardsScreen::ShowAsync() {
    co_await UIWindow::ShowAsync();
    // Nobody awaits this, so ShowAsync ends while the cards are still turning.
    AnimateItemsAsync(WhileShown()).Forget();
}

void GetRewardsScreen::OnShow() {
    const GetRewardsArgs& args = Arguments();
    View().SetCloseEnabled(false);
    View().SetDesc(args.DescText);
    View().SetDescEx(args.DescExText);
    if (args.TitleText.empty())
        View().SetTitleTerm(TitleTerm);
    else
        View().SetTitleText(args.TitleText);
    BuildItems(args.Reward);
    _locker.AddUnlocker(RewardsUnlocker);
}

Task<> GetRewardsScreen::HideAsync() {
    _locker.RemoveUnlocker(RewardsUnlocker);
    co_await UIWindow::HideAsync();
    // Comes after the window has been hidden, so that the cards do not vanish from it while it
    // goes.
    RewardViews::Destroy(_spawnedItems);
}

void GetRewardsScreen::BuildItems(const RewardPtr& reward) {
    const auto* pack = dynamic_cast<const PackReward*>(reward.get());
    // A pack is opened one level deep: one with 3 rewards asks for 3 cards, and a pack inside it
    // is passed on whole.
    _spawnedItems = _rewardViews.CreateViews(pack ? pack->Rewards : std::vector{reward}, View().ContentRoot());
    for (const RewardInfo& card : _spawnedItems) {
        card.View->ShowFx(true);
        card.View->SetOpened(false);
    }
}

Task<> GetRewardsScreen::AnimateItemsAsync(CancellationToken token) {
    co_await RealDelay(FirstCardDelay, token);
    // Goes through a copy, because HideAsync can empty _spawnedItems during one of the waits.
    for (const RewardInfo& card : std::vector(_spawnedItems)) {
        try {
            Transform& face = card.View->AnimRoot();
            face.SetLocalScale(Vec3(0.1f));
            card.View->SetOpened(true);
            View().PlayCardFx(card.View->Tm());
            co_await Tweens::Scale(face, Vec3(1), ScaleAnimTime).Ease(Ease::OutCubic).RealTime().Wait(token);
        } catch (...) {
            Log::Exception("Turning over a card"); // the others follow, and the player must get out all the same
        }
        // The catch above also swallows a cancelled wait, so the cancellation is raised again
        // before another card is touched.
        token.ThrowIfCancelled();
        _rewardViews.PlayAnimation(card, token);
    }
    // With three cards that turn without an error, closing is allowed after about 0.25 + 3 * 0.25
    // + 0.5 = 1.5 real seconds.
    co_await RealDelay(CloseDelay, token);
    View().SetCloseEnabled(true);
}

} // namespace Client
