#include "shop/chests/open_chest_screen.h"

#include "engine/input/touch.h"
#include "engine/input/touch_answer.h"
#include "framework/text/localization_helper.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "ui/locker/screen_locker.h"

using namespace Engine;

namespace Client {

namespace {

const ScreenLockTag ChestUnlocker("OpenChestScreen");

// Real seconds
constexpr float ChestAnimTime = 0.25f;   // each of its three moves
constexpr float FlyDelayTime = 0.15f;    // from one card to the next
constexpr float ScaleUpDuration = 0.25f; // a card's flight
constexpr float CardTime = 0.5f;         // with the rest after it

} // namespace

Task<> OpenChestScreen::ShowAsync() {
    const std::string name = _items.GetPrefabName(Arguments().Chest->ViewId, LocationItemsType::Current);
    const Asset<Template> look = co_await _assets.LoadAsync<Template>(name);
    _chest = ObjectPool::Spawn(GetExistingComponent<ChestWidget>(look->Object()), &View().ChestRef());
    const auto show = [this] {
        const TouchAnswer asked; // it takes fingers at once, for all that they can do is open it
        return UIWindow::ShowAsync();
    };
    co_await show();
    Touch::Forget(); // to "Open", which often comes where "Collect" was
}

void OpenChestScreen::OnShow() {
    _chest->SetOpened(false);
    _chest->ShowClosedFx(true);
    View().ChestRef().SetLocalPosition(View().PosChestNormal());
    View().SetTitle(LocalizationHelper::GetTranslation(Arguments().Chest->TitleTerm));
    View().SetPreviewState(true);
    View().SetPrompt(OpenChestView::Prompt::None);

    Listen(
        View().BeginOpeningClick(), [this] { PlayAnimationAsync(Arguments().ActualRewards, WhileShown()).Forget(); });
    Listen(View().ContinueClick(), [this] { _isTapped = true; });
    _locker.AddUnlocker(ChestUnlocker);
}

Task<> OpenChestScreen::HideAsync() {
    _locker.RemoveUnlocker(ChestUnlocker);
    co_await UIWindow::HideAsync();
    RewardViews::Destroy(_spawnedRewards);
    ObjectPool::Recycle(std::exchange(_chest, {}));
}

Task<> OpenChestScreen::PlayAnimationAsync(std::vector<RewardPtr> rewards, CancellationToken token) {
    using Prompt = OpenChestView::Prompt;
    try {
        co_await OpenChestAsync(token);
        for (std::span<const RewardPtr> left = rewards; !left.empty();) {
            const std::span<const RewardPtr> page = left.first(std::min(left.size(), View().PageSize()));
            left = left.subspan(page.size());
            co_await DealPageAsync(page, token);
            co_await WaitForTapAsync(left.empty() ? Prompt::Take : Prompt::Continue, token);
        }
    } catch (...) {
        Log::Exception("Opening a chest"); // the player must get out all the same
    }
    if (!token.IsCancelled()) GoBack();
}

Task<> OpenChestScreen::OpenChestAsync(CancellationToken token) {
    View().SetPreviewState(false);
    _chest->ShowClosedFx(false);
    co_await Tweens::MoveLocal(View().ChestRef(), View().PosChestOpened(), ChestAnimTime)
        .Ease(Ease::InQuad)
        .RealTime()
        .Wait(token);
    token.ThrowIfCancelled();
    _chest->Rattle(ChestAnimTime);
    co_await RealDelay(ChestAnimTime, token);
    _chest->SetOpened(true);
    co_await RealDelay(ChestAnimTime, token);
}

Task<> OpenChestScreen::DealPageAsync(std::span<const RewardPtr> rewards, CancellationToken token) {
    _cardAnimations = CancellationSource::Linked(token, {});
    RewardViews::Destroy(_spawnedRewards);
    _spawnedRewards = _rewardViews.CreateViews(rewards, View().CardRoot());
    View().SetRewardCount(_spawnedRewards.size());

    std::vector<Task<>> flights;
    for (const RewardInfo& card : _spawnedRewards)
        flights.push_back(AnimateRewardAsync(card.View, flights.size(), token));
    co_await WhenAll(std::move(flights));
    token.ThrowIfCancelled();
    for (const RewardInfo& card : _spawnedRewards) _rewardViews.PlayAnimation(card, _cardAnimations.Token());
}

Task<> OpenChestScreen::AnimateRewardAsync(Ref<RewardViewItem> card, std::size_t place, CancellationToken token) {
    card->SetActive(false);
    co_await RealDelay(FlyDelayTime * static_cast<float>(place), token);

    card->ShowFx(false);
    card->Tm().SetLocalPosition(View().PosCardStart());
    card->Tm().SetLocalScale(Vec3(0.25f));
    card->SetActive(true);
    Tweens::MoveLocal(card->Tm(), View().PosCard(place), ScaleUpDuration).Ease(Ease::OutCubic).RealTime();
    Tweens::Scale(card->Tm(), Vec3(1), ScaleUpDuration).Ease(Ease::InOutExpo).RealTime();
    Tweens::PunchTurn(card->Tm(), {0, 0, place % 2 ? -12 : 12}, CardTime, 3).RealTime();
    co_await RealDelay(ScaleUpDuration / 2, token);

    View().PlayCardFx(place);
    co_await RealDelay(CardTime - ScaleUpDuration / 2, token);
}

Task<> OpenChestScreen::WaitForTapAsync(OpenChestView::Prompt prompt, CancellationToken token) {
    _isTapped = false;
    View().SetPrompt(prompt);
    co_await WaitUntil([this] { return _isTapped; }, token);
    View().SetPrompt(OpenChestView::Prompt::None);
}

} // namespace Client
