#pragma once

#include "base/event.h"
#include "base/time/clock.h"
#include "engine/scene/scene_object.h"

namespace Client {

// Says what the letters of large amounts mean, until it has been in sight for long enough to be read.
class LettersNote : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<> Read;

    static bool IsNeededFor(const Engine::SceneObject& object); // which shows such an amount, or has it below

private:
    static constexpr float Seconds = 12;

    void Update() override {
        _seen += Clock::RealDelta();
        if (_seen >= Seconds) Read.Raise();
    }

    float _seen = 0;
};

} // namespace Client
