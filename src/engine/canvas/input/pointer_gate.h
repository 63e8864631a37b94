#pragma once

#include "engine/input/touch.h"
#include "engine/scene/scene_object.h"

namespace Engine {

// Decides whether a finger means its object and what stands below that. One that does not has no effect at all, neither
// there nor on what lies behind.
class IPointerGate {
public:
    virtual ~IPointerGate() = default;
    virtual bool Admits(const Finger& finger) const = 0;

    // Whether all that stand above an object let the finger through to it.
    static bool IsOpen(const SceneObject& object, const Finger& finger) {
        for (const Transform* place = &object.Tm(); place; place = place->Parent())
            if (const auto gate = place->Object().Find<IPointerGate>(); gate && !gate->Admits(finger)) return false;
        return true;
    }
};

} // namespace Engine
