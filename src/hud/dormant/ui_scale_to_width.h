#pragma once

#include "engine/scene/behaviour.h"

namespace Client {

// Scales what was laid out for a canvas of one width to the canvas that there is, whenever its own rectangle changes.
class UIScaleToWidth : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnRectChanged() override;

    Engine::Ref<Engine::Transform> _scalingTransform; // by default its own
    float _referenceSizeWidth = 1440;
};

} // namespace Client
