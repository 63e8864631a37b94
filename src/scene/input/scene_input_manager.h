#pragma once

#include "engine/input/touch_input.h"

namespace Client {

enum class InputHandleResult { StopHandling, ContinueHandling };

// Something on the island that can be tapped. It stands on the object with the collider.
class ISceneInputObject {
public:
    virtual ~ISceneInputObject() = default;
    virtual InputHandleResult ProcessClick() = 0;
};

// Offers each tap on the island to what lay under the finger as it came down, the nearest first, until one keeps it,
// and then to a MovingTarget beside it. It stands beside the TouchInput, and so may a SoundSource for the taps that are
// kept. A touch that begins on a window is no such tap.
class SceneInputManager : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;
    void OfferTap(Vec2 point, const std::vector<Engine::Ref<Engine::BoxCollider>>& hits);

    Subscription _tapped;
};

} // namespace Client
