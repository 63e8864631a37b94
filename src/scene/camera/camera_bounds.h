#pragma once

#include "base/math/vector.h"
#include "engine/scene/behaviour.h"
#include "engine/scene/scene_object.h"

namespace Client {

// A rectangle on the ground, around its object and turned with it.
class CameraBoundsVariant : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Vec3 Clamp(Vec3 position, float slack) const;
    float MaxZoom() const { return _maxZoom; } // the widest view that suits it; a hint, which no camera is held to

private:
    Vec2 _size; // along the object's x and z
    float _maxZoom = 0;
};

// How far the camera's pivot may go. An island needs the more room the more building slots it has: the variants stand
// below this object, one for each number of slots from 0 on.
class CameraBounds : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Vec3 CameraStartPos() const { return _cameraStart->Position(); }

    void SetVariant(int index); // beyond the last one means the last
    void Reset() { _currentVariant = {}; }
    float GetCurrentZoom() const { return _currentVariant ? _currentVariant->MaxZoom() : 1; }

    // The nearest position inside, at the same height. Nothing is out of bounds before there is a variant.
    Vec3 ClampToBoundsXZ(Vec3 position) const { return Clamp(position, _slack); }

    // How much further it may go on every side, for a window that covers a part of the island.
    float Slack() const { return _slack; }
    void SetSlack(float slack) { _slack = slack; }
    Vec3 ClampWithoutSlack(Vec3 position) const { return Clamp(position, 0); }

private:
    Vec3 Clamp(Vec3 position, float slack) const {
        return _currentVariant ? _currentVariant->Clamp(position, slack) : position;
    }

    Engine::Ref<Engine::Transform> _cameraStart;
    Engine::Ref<CameraBoundsVariant> _currentVariant;
    float _slack = 0;
};

} // namespace Client
