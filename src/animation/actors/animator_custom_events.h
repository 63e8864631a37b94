#pragma once

#include "base/namespace.h"
#include "engine/motion/animator.h"

#include <string>
#include <vector>

namespace Client {

// A named point of an animator's state, at a share of its length.
struct AnimatorEventTrigger {
    float NormalizedTime = 0;
    std::string TriggerId = "New ID";
    bool IsInvoked = false; // in this visit of the state
};

// Tells of the named points of a state, each once a visit: in a loop on the first round, and at the latest when the
// state is left.
//
//     "load": { "clip": "load", "with": [{ "type": "AnimatorCustomEvents",
//               "_eventTriggers": [{ "_normalizedTime": 0.6, "_triggerId": "Load" }] }] }
class AnimatorCustomEvents : public Engine::StateBehaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<> OnStart;
    Event<const std::string&> OnTriggerEvent;
    Event<> OnComplete; // when the state has played to its end, and when it is left

    void ForceComplete(); // the points that this visit has not reached do not come

private:
    void OnStateEnter(Engine::Animator& animator, float share) override;
    void OnStateUpdate(Engine::Animator& animator, float share) override;
    void OnStateExit(Engine::Animator& animator, float share) override;
    void Reach(float share);

    std::vector<AnimatorEventTrigger> _eventTriggers;

    bool _isTriggerActive = false;
    bool _isStopUpdate = false;
};

} // namespace Client
