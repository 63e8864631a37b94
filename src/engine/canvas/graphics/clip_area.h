#pragma once

#include "engine/scene/behaviour.h"

namespace Engine {

// What stands on or below its object is seen and touched only inside of its rectangle.
class ClipArea : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override { Changed(); }
    void OnDisable() override { Changed(); }
    void OnRectChanged() override { Changed(); }
    void Changed() const;
};

} // namespace Engine
