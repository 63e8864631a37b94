#pragma once

#include "engine/canvas/graphics/label.h"

namespace Client {

// What an income is multiplied by: a coin and "x2.5".
class MultiplierWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetMultiplier(float multiplier);

private:
    Engine::Ref<Engine::Label> _text;
};

} // namespace Client
