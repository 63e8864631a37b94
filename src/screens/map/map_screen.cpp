#include "screens/map/map_screen.h"

#include "base/log.h"
#include "ecs/systems/runner.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/mission_quests.h"
#include "game/missions/mission_reward_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "orders/logic/order_payment.h"
#include "screens/map/map_land_mediator.h"

namespace Client {

// Coming and going

Task<> MapScreen::ShowAsync() {
    const CancellationToken token = WhileShown();
    OnShow();
    co_await View().ShowAsync(Enums::With(UIShowFlags::Default, UIShowFlags::SkipWindowAnim, _isPrewarming));
    if (!Arguments().AnimateSwitchLevel) co_return;
    try {
        co_await _lands.PlayTravelAnimationAsync(token);
    } catch (...) {
        token.ThrowIfCancelled();
        Log::Exception("Playing the voyage"); // it is open all the same, and will be hidden
    }
}

void MapScreen::OnShow() {
    _lands.Show();
    _lands.SetFocus();
    if (Arguments().BuildingIndex) _lands.ScrollToBuildingAsync(*Arguments().BuildingIndex, 0).Forget();
    Listen(View().CloseClick(), [this] { GoBack(); });
    Listen(_lands.BuyClick, [this] { BuyLocationAsync(WhileShown()).Forget(); });
    SetUnderWay(Arguments().AnimateSwitchLevel);
}

Task<> MapScreen::HideAsync() {
    _lands.Hide();
    _voyage.reset();
    return View().HideAsync(_isPrewarming ? UIHideFlags::SkipWindowAnim : UIHideFlags::None);
}

Task<> MapScreen::PrewarmAsync(CancellationToken token) {
    _isPrewarming = true;
    try {
        co_await Screens().ShowAsync<MapScreen>({.BuildingIndex = 0});
        co_await Frames(2, token);
        co_await Screens().HideAsync(*this, true);
    } catch (...) {
        token.ThrowIfCancelled();
        Log::Exception("Preparing the map");
    }
    _isPrewarming = false;
}

// Sailing on

Task<> MapScreen::BuyLocationAsync(CancellationToken token) {
    if (_voyage) co_return;
    _tags.Set(GameTags::GoingToNewFarm, true);
    SetUnderWay(true);
    try {
        if (_core.CurrentLocationDef()->LocationType == LocationType::Event) co_await TakeLeaveAsync();
        token.ThrowIfCancelled();
        co_await _lands.PlayTravelAnimationAsync(token);
        co_await TakeLeaveAsync();
        _lifetime.ThrowIfCancelled(); // with the reward given, the player sails even if the map has been hidden
        _change.AdvanceMission(false);
    } catch (...) {
        _lifetime.ThrowIfCancelled();
        _tags.Set(GameTags::GoingToNewFarm, false);
        _runner.SetPaused(false);
        token.ThrowIfCancelled();
        SetUnderWay(false);
        _lands.Show();
        throw;
    }
}

// The island pays all that it still owes before the first chest opens: a player who quits there sets sail once more,
// and gets nothing twice. The quests pay last, since the reward may complete one. From then on the works rest: nobody
// would be paid for what they bring.
Task<> MapScreen::TakeLeaveAsync() {
    _runner.SetPaused(true);
    _orders.PayBeforeSailing();
    Task<> reward = _reward.ProcessRewardAsync();
    _quests.PayBeforeSailing();
    return reward;
}

// The player cannot close a map that is under way, so it closes by itself.
Task<> MapScreen::ShowLevelSwitchAsync() {
    co_await Screens().ShowAsync<MapScreen>({.AnimateSwitchLevel = true});
    co_await GoBackAsync();
}

void MapScreen::SetUnderWay(bool isUnderWay) {
    View().EnableUI(!isUnderWay);
    _voyage.reset();
    if (isUnderWay) _voyage.emplace(_locker, ScreenLockTag("MapScreen.Animation"));
}

ScreenStyle MapScreen::Style() const {
    return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, !_voyage && !_isPrewarming);
}

Engine::Ref<Engine::Transform> MapScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (anchor != TutorialObject::BuyNewLocationButton) return {};
    return _lands.GetObject(anchor, {});
}

} // namespace Client
