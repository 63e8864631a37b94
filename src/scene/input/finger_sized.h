#pragma once

#include "engine/scene/behaviour.h"

namespace Client {

float FingerWidth(); // in pixels

// For a collider one unit across: scales its object with the zoom, so that it is as large as a finger, however far the
// camera is.
class FingerSized : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void LateUpdate() override;

    float _least = 1; // units across, that it has while the camera is near
};

} // namespace Client
