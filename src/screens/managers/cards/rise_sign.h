#pragma once

#include "engine/canvas/graphics/image.h"

namespace Client {

// Marks a manager who has the cards for the next level: with an arrow, or with a cog as long as cogs are missing.
class RiseSign : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetCanPay(bool canPay) { _image->SetSprite(canPay ? _ready : _unpaid); }

private:
    Engine::Ref<Engine::Image> _image;
    Engine::Asset<Engine::Sprite> _ready, _unpaid;
};

} // namespace Client
