/*
 * Plays a timeline once, from its beginning, by posing the children that bear its parts' names.
 * Play subscribes to the frame step and shows the first pose at once; each frame then goes through
 * Show, which drops the subscription at the end and leaves the last pose.
 */
#include "engine/motion/timeline_player.h"

#include "base/time/clock.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"

#include <algorithm>

namespace Engine {

void TimelinePlayer::Describe(TypeRegistry& types) {
    BehaviourType<TimelinePlayer>(types, "Engine.TimelinePlayer").Field("_timeline", &TimelinePlayer::_timeline);
}

float TimelinePlayer::Length() const { return Clip() ? Clip()->Seconds : 0; }

void TimelinePlayer::Play(Asset<Rig> timeline) {
    _timeline = std::move(timeline);
    Play();
}

void TimelinePlayer::Play() {
    // Must come before Show(0), which ends the subscription straight away when the length is 0.
    _frame = Scenes::At(FrameStep::Animators).Subscribe([this] { Show(_time + Clock::Delta()); });
    Show(0);
}

void TimelinePlayer::Show(float seconds) {
    _time = std::min(seconds, Length());
    // The exact comparison holds, as std::min hands back the length itself.
    if (_time == Length()) _frame = {};
    const Rig::Clip* clip = Clip();
    if (!clip) return;
    const auto& parts = _timeline->Parts();
    const auto object = [&](int part) -> Transform& {
        if (Transform* found = Tm().Child(parts[part].Name)) return *found;
        throw MissingObjectError(Object().FullPath() + ": there is no object '" + parts[part].Name + "'");
    };
    // Moves are added to the part's own place, while turns and scales replace what was there.
    for (const auto& [part, curve] : clip->Moves) object(part).SetLocalPosition(parts[part].At + curve.At(_time));
    for (const auto& [part, curve] : clip->Turns) object(part).SetLocalAngles(curve.At(_time));
    for (const auto& [part, curve] : clip->Scales) object(part).SetLocalScale(curve.At(_time));
}

} // namespace Engine
