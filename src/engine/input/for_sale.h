#pragma once

#include "engine/scene/behaviour.h"

namespace Engine {

// Marks that a press on its object, or below, costs something: coins, pearls, a video.
class ForSale : public Behaviour {
public:
    static void Describe(TypeRegistry& types);
};

} // namespace Engine
