#pragma once

#include "base/vector.h"

#include <optional>

namespace Engine {

// A box along the axes of its space.
struct Box {
    Vec3 Min, Max;

    Vec3 Center() const { return (Min + Max) * 0.5f; }
    Vec3 Size() const { return Max - Min; }
    bool operator==(const Box&) const = default;
};

struct Ray {
    Vec3 Origin;
    Vec3 Direction; // of length 1

    Vec3 At(float distance) const { return Origin + Direction * distance; }

    // Where it first meets something; nothing when it never does. From inside a body that is at 0.
    std::optional<float> Meet(const Box& box) const;
    std::optional<float> MeetSphere(Vec3 center, float radius) const;
    std::optional<float> MeetPlane(Vec3 point, Vec3 normal) const;
};

} // namespace Engine
