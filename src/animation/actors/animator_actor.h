#pragma once

#include "animation/actors/actor_base.h"
#include "engine/motion/animator.h"

#include <optional>
#include <string>
#include <vector>

namespace Client {

// When the play of an animator's state is over.
enum class AnimatorActorAnimType {
    Loop,                  // at once
    OneTime,               // after the state's length
    AllStatesWithExitTime, // after the states that follow by themselves, when one has stayed for its length
};

// Sends an animator into a state, and raises the named points of all its states as triggers. Without an animator, or
// with one that is switched off, every play is over at once.
class AnimatorActor : public ActorBase {
public:
    static void Describe(TypeRegistry& types);

    struct Args {
        std::string AnimTriggerName = {}; // empty for none
        AnimatorActorAnimType AnimType = AnimatorActorAnimType::Loop;
        std::string AnimIntParamName = {}; // empty for none
        int AnimIntParam = 0;
    };
    Task<> PlayAsync(Args args, CancellationToken token = {});

    // The two usual plays.
    void Loop(std::string trigger) { PlayAsync({std::move(trigger)}).Forget(); }
    Task<> Once(std::string trigger, CancellationToken token) {
        return PlayAsync({std::move(trigger), AnimatorActorAnimType::OneTime}, std::move(token));
    }

    void Stop() override {} // an animator is always in some state

private:
    void OnEnable() override;
    void OnDisable() override { _points.clear(); }
    Engine::Animator::StateInfo State() const;

    Engine::Ref<Engine::Animator> _animator;

    std::optional<int> _prevTrigger;
    std::vector<Subscription> _points;
};

} // namespace Client
