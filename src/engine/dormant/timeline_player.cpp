/*
 * Plays a clip by asking its motions, once a frame, for their values at the time reached. Play
 * subscribes to the animators' step and shows the first moment at once; Show moves the time on and
 * ends the subscription.
 */
#include "engine/dormant/timeline_player.h"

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
    // Playing again replaces the old subscription, so time is not added twice in a frame.
    _frame = Scenes::At(FrameStep::Animators).Subscribe([this] { Show(_time + Clock::Delta()); });
    Show(0);
}

void TimelinePlayer::Show(float seconds) {
    _time = std::min(seconds, Length());
    // The cap above makes this comparison exact. Without a clip the length is 0, so playing ends
    // at once.
    if (_time == Length()) _frame = {};
    const Rig::Clip* clip = Clip();
    if (!clip) return;
    for (std::size_t i = 0; i < clip->Motions.size(); ++i) {
        const Rig::Part& part = _timeline->Parts()[i];
        const auto& [move, turn, scale] = clip->Motions[i];
        if (!move && !turn && !scale) continue;
        Transform* object = Tm().Child(part.Name);
        if (!object) throw MissingObjectError(Object().FullPath() + ": there is no object '" + part.Name + "'");
        // A move is added to the part's own place, while turn and scale replace what was there.
        if (move) object->SetLocalPosition(part.At + move->At(_time));
        if (turn) object->SetLocalAngles(turn->At(_time));
        if (scale) object->SetLocalScale(scale->At(_time));
    }
}

} // namespace Engine
