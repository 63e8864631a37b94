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

// Offers each tap on the island to what lies under the finger, the nearest first, until one keeps it. It stands beside
// the TouchInput, and so may a SoundSource for the taps that are kept. A touch that begins on a window is no such tap.
class SceneInputManager : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;
    void OfferTap(const std::vector<Engine::Ref<Engine::Collider>>& hits);

    Subscription _tapped;
};

} // namespace Client
