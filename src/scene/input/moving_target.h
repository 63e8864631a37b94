#pragma once

#include "engine/scene/behaviour.h"
#include "engine/scene/transform.h"
#include "scene/input/scene_input_manager.h"

namespace Client {

// For what can be tapped and drives about: it is smaller than a finger, and has moved on since the player looked. So it
// also gets the taps beside it, and beside the last bit of its way, that nothing else keeps.
class MovingTarget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // The nearest to a point of the screen, a finger's width away at most. Null when there is none.
    static Engine::Ref<ISceneInputObject> FindNear(Vec2 point);

private:
    void OnEnable() override { _seenAt = Tm().Position(); }
    void Update() override;

    Vec3 _seenAt; // by the player who taps now
};

} // namespace Client
