/*
 * Drives an animator through triggers and integer parameters, and passes the events of its state
 * behaviours on as actor events. Subscriptions last from enabling to disabling. A play sets its
 * parameters first and then, unless it is a loop, waits by the length of the state that the
 * animator is in.
 */
#include "animation/actors/animator_actor.h"

#include "animation/actors/animator_custom_events.h"
#include "base/tasks/waits.h"

namespace Client {

using namespace Engine;

void AnimatorActor::OnEnable() {
    if (!_animator) return;
    const auto start = [this] { OnEvent.Raise(ActorEventId::Start, {}); };
    const auto trigger = [this](const std::string& name) { OnEvent.Raise(ActorEventId::Trigger, name); };
    for (StateBehaviour* behaviour : _animator->StateBehaviours()) {
        auto* events = dynamic_cast<AnimatorCustomEvents*>(behaviour);
        if (!events) continue;
        // Held until OnDisable clears them, so that enabling again does not add a second set.
        _points.push_back(events->OnStart.Subscribe(start));
        _points.push_back(events->OnComplete.Subscribe(start));
        _points.push_back(events->OnTriggerEvent.Subscribe(trigger));
    }
}

Animator::StateInfo AnimatorActor::State() const {
    if (!_animator) return {};
    Animator::StateInfo state = _animator->Current();
    // Turns the length into playing time: a length of 2 at speed 2 is a wait of 1.
    state.Length /= _animator->Speed;
    return state;
}

Task<> AnimatorActor::PlayAsync(Args args, CancellationToken token) {
    token.ThrowIfCancelled();
    if (!_animator || !_animator->IsEnabled()) co_return;

    if (_prevTrigger) _animator->ResetTrigger(*_prevTrigger); // where no state has taken it, none shall later
    if (!args.AnimTriggerName.empty()) {
        _prevTrigger = Animator::Hash(args.AnimTriggerName);
        _animator->SetTrigger(*_prevTrigger);
    }
    if (!args.AnimIntParamName.empty()) _animator->SetInteger(Animator::Hash(args.AnimIntParamName), args.AnimIntParam);
    if (args.AnimType == AnimatorActorAnimType::Loop) co_return;

    // The trigger is only set so far. Read before the frame's end, the state could still be the
    // one being left, and the wait would have the wrong length.
    co_await EndOfFrame(token);
    Animator::StateInfo played;
    do {
        played = State();
        co_await GameDelay(played.Length, token);
        if (args.AnimType == AnimatorActorAnimType::OneTime) co_return;
        // The frame lets a following state take over. If A leads to B, the hash differs after A's
        // length and the loop waits for B's; if B is still there after that, the play is over.
        co_await NextFrame(token);
    } while (State().NameHash != played.NameHash);
}

} // namespace Client
