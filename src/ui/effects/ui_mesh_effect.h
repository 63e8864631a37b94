#pragma once

#include "engine/canvas/graphics/graphic.h"

namespace Vantor {

// The base of behaviours that reshape or paint the graphic on their object for as long as they are enabled.
class UIMeshEffect : public Engine::Behaviour, public Engine::IMeshEffect {
protected:
    void OnEnable() override { SetVerticesDirty(); }
    void OnDisable() override { SetVerticesDirty(); }

    // Has the graphic built anew for the next frame.
    void SetVerticesDirty() const {
        if (const auto graphic = Object().Find<Engine::Graphic>()) graphic->SetVerticesDirty();
    }
};

} // namespace Vantor
