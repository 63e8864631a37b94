#pragma once

#include "engine/scene/behaviour.h"

namespace Engine {

// Keeps its rectangle clear of the phone's notch and bars. Its parent fills the screen, and it fills the parent:
//
//     { "name": "_windowsSafeArea", "rect": { "fill": true }, "with": [{ "type": "SafeArea" }] }
class SafeArea : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override { Fit(); }
    void OnEnable() override { Fit(); }
    void LateUpdate() override { Fit(); }
    void Fit();
};

} // namespace Engine
