#pragma once

#include "engine/canvas/graphics/image.h"

namespace Client {

// The picture of the player's boat, whose sail takes on colour with the wind. Its layout is "Sailing boat".
class SailWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetWind(float share) {
        _cloth->SetFillAmount(share);
        _gusts->SetActive(share >= 1);
    }

private:
    Engine::Ref<Engine::Image> _cloth;
    Engine::Ref<Engine::SceneObject> _gusts;
};

} // namespace Client
