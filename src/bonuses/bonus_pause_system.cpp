/*
 * Marks running bonuses, and channels that wait for an applied offer, with CTimerPaused while a
 * notice is visible, and takes the marks off when it goes or the time is up. _paused lists the
 * entities marked here, which are the ones Resume frees.
 */
#include "bonuses/bonus_pause_system.h"

#include "base/time/clock.h"
#include "bonuses/video/components.h"
#include "buildings/model/bonus_components.h"
#include "economy/notices/notice_controller.h"
#include "ecs/components/timer.h"

namespace Client {

BonusPauseSystem::BonusPauseSystem(GameContext& game, const NoticeController& notices)
    : _notices(notices), _ladder(game.AllOf<CProductionBonus>()), _channels(game.AllOf<CChannelState>()) {}

void BonusPauseSystem::Execute() {
    constexpr double longestPause = 30;
    const bool isVisible = _notices.IsNoticeVisible();
    // Moves on until a notice shows and then stands still: last set at 100, it ends the pause at
    // 130. Notices that follow without a gap share one allowance.
    if (!isVisible) _pauseEnd = Clock::Time() + longestPause;
    if (isVisible && Clock::Time() < _pauseEnd) {
        for (Entity& bonus : _ladder) Pause(bonus);
        for (Entity& channel : _channels)
            if (channel.GetValue<CChannelState>() == ChannelState::WaitAppliedOffer) Pause(channel);
    } else {
        Resume();
    }
}

void BonusPauseSystem::Resume() {
    for (const EntityWeakRef& bonus : _paused)
        if (bonus) bonus->Remove<CTimerPaused>();
    _paused.clear();
}

void BonusPauseSystem::Pause(Entity& bonus) {
    // A pause that is already there is not listed, so Resume leaves alone one set elsewhere.
    if (bonus.Has<CTimerPaused>()) return;
    bonus.Add<CTimerPaused>();
    _paused.push_back(bonus);
}

} // namespace Client
