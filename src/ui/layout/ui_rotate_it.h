#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

namespace Vantor {

// Turns its object round and round, also while the game stands still: a spinner, the rays behind a reward.
class UIRotateIt : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override {
        Engine::Tweens::TurnLocal(Tm(), {0, 0, _degPerSec}, 1)
            .Relative()
            .Ease(Engine::Ease::Linear)
            .Loops(-1, Engine::Loop::Incremental)
            .RealTime();
    }
    void OnDisable() override { Engine::Tweens::KillTarget(Tm()); }

    float _degPerSec = 180; // against the clock
};

} // namespace Vantor
