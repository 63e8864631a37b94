#pragma once

#include "core/values/range.h"
#include "engine/scene/scene_object.h"

namespace Client {

// Sparks on a canvas: whenever it is shown, its children fly apart from its middle and shrink to nothing.
class SparkBurst : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override;

    RangeF _reach{300};
    float _seconds = 0.5f; // of real time
};

} // namespace Client
