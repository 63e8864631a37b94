/*
 * Carries one offer at a time from its window to the reward or the skip. OpenWindowAsync shares a
 * VideoBonusArgs with the screen, which writes the result and the payment into it and calls Paid
 * as soon as a payment succeeds. ActOn then gives the bonus and gathers its notices in _told,
 * which go out once both the window and the payment have ended. Meanwhile OnStateChanged closes
 * the window if the channel moves on.
 */
#include "bonuses/video/video_bonus_controller.h"

#include "base/log.h"
#include "bonuses/offline/offline_bonuses_controller.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/channel_state_controller.h"
#include "bonuses/video/delivery_controller.h"
#include "bonuses/video/window/video_bonus_screen.h"
#include "bonuses/video/window/widgets_view_factory.h"
#include "economy/notices/notice_controller.h"
#include "ecs/components/timer.h"

#include <utility>

namespace Client {

static bool IsPaid(ActionResultType result) {
    return result == ActionResultType::Video || result == ActionResultType::Resources;
}

VideoBonusController::VideoBonusController(GameContext& game, const WidgetsViewFactory& widgets,
    ChannelStateController& states, VideoBonusRewardDeliveryController& delivery, ScreenManager& screens,
    NoticeController& notices, OfflineBonusesController& offline)
    : _widgets(widgets),
      _states(states),
      _delivery(delivery),
      _screens(screens),
      _notices(notices),
      _offline(offline),
      _stateChanged(game.AllOf<CChannelState>().OnEntityUpdated.Subscribe(
          [this](Entity& channel, AnyComponent) { OnStateChanged(channel); })) {}

Task<> VideoBonusController::OpenWindowAsync(EntityWeakRef channel) {
    // While its channel lives, _asking stays set until the payment has ended, not just the window,
    // so a second offer cannot mix its notices into _told.
    if (!channel || _asking) co_return;
    const auto args = std::make_shared<VideoBonusArgs>();
    args->Channel = channel;
    args->Widgets = _widgets.ToViewModel(*channel);
    args->AnalyticsId = GetBonusDef(*channel).AnalyticsId;
    args->Paid = [this, channel](ActionResultType result) {
        if (!channel) return;
        _offline.PriceTimeAway(); // while the channel stands still, so its offer stays the same
        ActOn(result, *channel);
    };

    _asking = channel;
    try {
        co_await _screens.ShowAndWaitAsync<VideoBonusScreen>(args);
    } catch (...) {
        Log::Exception("Offering a video bonus"); // what has been paid for is told of all the same
    }
    co_await args->Payment;
    // Cleared before ActOn below, so a state change that a skip causes no longer counts as one of
    // the open offer.
    _asking = {};
    const NoticeCollector told = std::exchange(_told, {});
    if (!channel) co_return; // its mission has ended
    // A paid result has already been acted on through Paid; a second call would deliver the bonus
    // twice.
    if (!IsPaid(args->Result)) ActOn(args->Result, *channel);
    for (const NoticePtr& notice : told.Notices()) _notices.NotifyAsync(notice).Forget();
}

Task<> VideoBonusController::CloseWindowAsync() {
    if (!_screens.IsInStack<VideoBonusScreen>()) return {};
    return _screens.HideAsync<VideoBonusScreen>(true); // the shop may lie over it
}

// An offer from a bubble can still be taken when its time is up.
void VideoBonusController::OnStateChanged(const Entity& channel) {
    if (&channel != _asking.Get()) return;
    const ChannelState state = _states.GetChannelState(channel);
    // On the side panel WaitNextOffer closes the window too; for another view type only
    // WaitCurrentOffer does.
    const bool isOnPanel = channel.GetValue<CChannel>()->ViewType == ViewType::RightPanel;
    if (state == ChannelState::WaitCurrentOffer || (state == ChannelState::WaitNextOffer && isOnPanel))
        CloseWindowAsync().Forget();
}

void VideoBonusController::ActOn(ActionResultType result, Entity& channel) {
    // Goes first because the pause has to end for NotChosen too, which returns early while there
    // is a CTimer.
    channel.Remove<CTimerPaused>();
    if (result == ActionResultType::NotChosen && channel.Has<CTimer>()) return; // the offer stands

    if (IsPaid(result))
        _delivery.TakeBonus(channel, result == ActionResultType::Resources, _told);
    else
        _states.SetSkipState(channel);
}

} // namespace Client
