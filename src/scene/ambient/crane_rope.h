#pragma once

#include "engine/scene/scene_object.h"

namespace Client {

// Stretches its object, which is 1 high around its middle, between the heights of two others beside it.
class CraneRope : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override { LateUpdate(); }
    void LateUpdate() override;

    Engine::Ref<Engine::Transform> _top, _bottom;

    float _currentHeight = 0;
};

} // namespace Client
