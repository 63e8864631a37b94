#pragma once

#include "base/time/clock.h"
#include "engine/scene/scene_object.h"

#include <cmath>
#include <numbers>

namespace Client {

// Rocks its object around where the layout puts it, in real time: the boat, a cloud, a whale.
class MapSway : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Update() override {
        const auto angle = static_cast<float>(2 * std::numbers::pi * std::fmod(Clock::Real() / _period, 1));
        const Vec3 offset(_swing * std::sin(angle), 0);
        Tm().SetLocalPosition(Tm().LocalPosition() - _offset + offset);
        Tm().SetLocalAngles({0, 0, _tilt * std::cos(angle)});
        _offset = offset;
    }

    Vec2 _swing;
    float _tilt = 0;   // degrees
    float _period = 3; // seconds

    Vec3 _offset;
};

} // namespace Client
