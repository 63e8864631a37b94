#pragma once

#include "engine/scene/behaviour.h"

namespace Client {

// The pivot of a mission's camera rig: it slides over the ground, and the world camera hangs on it.
class CameraTarget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
};

} // namespace Client
