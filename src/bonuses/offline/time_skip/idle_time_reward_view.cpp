/*
 * Drives the picture of a time reward: colours its sparks by view id, races the clock hands and
 * swaps the closed look for the opened one. Check demands at least one look, since
 * SetAnimationState falls back to the first.
 */
#include "bonuses/offline/time_skip/idle_time_reward_view.h"

#include "base/math/color_extensions.h"
#include "base/text/text.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void IdleTimeRewardView::SetAnimationState(std::string_view viewId) {
    const auto found = std::ranges::find_if(
        _animInfos, [&](const AnimInfo& info) { return Text::EqualsIgnoreCase(info.Icon, viewId); });
    const AnimInfo& look = found != _animInfos.end() ? *found : _animInfos.front();

    for (std::size_t i = 0; i < _sparks.size(); ++i) {
        // Runs from 0 to 1: of five sparks the third gets 2 / 4 = 0.5. The lower bound keeps a
        // single spark from 0 / 0.
        const float share = i / std::max(1.f, _sparks.size() - 1.f);
        _sparks[i]->SetColor(Mix(look.GradKeyLeft, look.GradKeyRight, share));
    }
}

void IdleTimeRewardView::StartClock(float hours) {
    constexpr float secondsOfRace = 2;
    const auto showTime = [hourHand = _hourHand, minuteHand = _minuteHand](float time) {
        if (!hourHand) return;
        // Time is in hours: at 1.5 the hour hand stands at -45 degrees and the minute hand at
        // -540.
        hourHand->SetLocalAngles({0, 0, -30 * time});
        minuteHand->SetLocalAngles({0, 0, -360 * time});
    };
    _running.Kill();
    _running = Tweens::Value(0, hours, secondsOfRace, showTime).Ease(Ease::InOutQuad).RealTime();
}

void IdleTimeRewardView::SetOpened(bool isOpened) {
    if (isOpened) _running.Kill();
    _pOpened->SetActive(isOpened);
    _pClosed->SetActive(!isOpened);
}

void IdleTimeRewardView::Check() const {
    if (_animInfos.empty()) throw Error("Needs at least one of _animInfos");
}

} // namespace Client
