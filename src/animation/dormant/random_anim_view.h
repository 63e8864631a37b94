#pragma once

#include "animation/actors/animator_actor.h"
#include "core/values/range.h"

#include <string>
#include <vector>

namespace Client {

// A bystander who now and then does one of a few things, for as long as this is enabled.
class RandomAnimView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override { _flow.Cancel(); }
    Task<> Live(CancellationToken token);

    Engine::Ref<AnimatorActor> _animatorActor;
    std::string _idleAnimName;
    RangeF _idleTimeSec{6, 8};
    std::vector<std::string> _notIdleAnimNames;

    CancellationSource _flow;
};

} // namespace Client
