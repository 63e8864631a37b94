/*
 * Moves one clip forward in time, shows its pose on the object's figure and raises the events
 * whose moments have passed. While enabled, Advance reads the time left, sets the new time through
 * SetTime and only then tells the moments between old and new. SetTime itself tells none.
 */
#include "engine/motion/clip_player.h"

#include "base/time/clock.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

void ClipPlayer::Describe(TypeRegistry& types) {
    types.Describe<Moment>("Engine.ClipPlayer.Moment")
        .Member("clip", &Moment::Clip)
        .Member("at", &Moment::At)
        .Member("name", &Moment::Name);
    BehaviourType<ClipPlayer>(types, "Engine.ClipPlayer")
        .Field("_clip", &ClipPlayer::_clip)
        .Field("_loops", &ClipPlayer::_loops)
        .Field("_speed", &ClipPlayer::Speed)
        .Field("_events", &ClipPlayer::_events);
}

Figure& ClipPlayer::OwnFigure() const { return *Object().Find<Figure>(); }

float ClipPlayer::Length(std::string_view clip) const {
    const float length = OwnFigure().ClipLength(clip);
    if (length <= 0) throw KeyNotFoundError(Object().FullPath() + ": there is no clip '" + std::string(clip) + "'");
    return length;
}

void ClipPlayer::Play(std::string clip, bool loops) {
    // Called for its throw alone: with an unknown clip, the one that plays stays untouched.
    Length(clip);
    _clip = std::move(clip);
    _loops = loops;
    SetTime(0);
}

float ClipPlayer::TimeLeft() const { return _clip.empty() ? 0 : Length(_clip) - _time; }

void ClipPlayer::SetTime(float seconds) {
    if (_clip.empty()) return;
    const float length = Length(_clip);
    // With a length of 2, a time of 2.5 becomes 0.5 in a loop and 2 otherwise; a negative one
    // becomes 0 in both.
    _time = std::max(_loops ? std::fmod(seconds, length) : std::min(seconds, length), 0.0f);
    OwnFigure().ShowClip(_clip, _time);
}

void ClipPlayer::SetLook(std::string_view address) { OwnFigure().SetLook(Assets::Get<Look>(address)); }

void ClipPlayer::SetMirrored(bool isMirrored) {
    if (std::exchange(_isMirrored, isMirrored) != isMirrored) Tm().Turn({0, 1, 0}, 180);
}

void ClipPlayer::OnEnable() {
    _frame = Scenes::At(FrameStep::Animators).Subscribe([this] { Advance(); });
}

void ClipPlayer::Advance() {
    const float left = TimeLeft(), from = _time, step = Clock::Delta() * Speed;
    if (left <= 0) return;
    SetTime(from + step);
    if (step < left) return Tell(from, _time);
    // The end was reached. In a loop of 2 seconds, a step of 0.5 from 1.8 tells 1.8 to the end,
    // then 0 to 0.3. Infinity includes a moment right at the end; without a loop the second range
    // is empty.
    const float again = _loops ? _time : 0;
    Tell(from, std::numeric_limits<float>::infinity());
    Tell(0, again);
}

void ClipPlayer::Tell(float from, float before) const {
    for (const Moment& moment : _events) {
        if (moment.Clip == _clip && from <= moment.At && moment.At < before) OnEvent.Raise(moment.Name);
    }
}

} // namespace Engine
