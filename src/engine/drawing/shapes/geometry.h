#pragma once

#include "base/math/vector.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_float4x4.hpp>
#include <glm/mat3x3.hpp>

#include <limits>
#include <optional>

namespace Engine {

// A box along the axes of its space. It begins as one that holds nothing.
struct Box {
    Vec3 Min{std::numeric_limits<float>::infinity()}, Max{-std::numeric_limits<float>::infinity()};

    Vec3 Center() const { return (Min + Max) * 0.5f; }
    Vec3 Size() const { return Max - Min; }
    bool operator==(const Box&) const = default;

    bool IsEmpty() const { return Min.x > Max.x; }
    void Add(Vec3 point);
    void Add(const Box& other);

    // The box around this one when that takes it elsewhere.
    Box In(const glm::mat4& place) const;
};

// Whether two boxes, or two rectangles, share more than an edge when one looks along z.
template <class Area> bool Overlap(const Area& a, const Area& b) {
    return a.Min.x < b.Max.x && b.Min.x < a.Max.x && a.Min.y < b.Max.y && b.Min.y < a.Max.y;
}

// The part of the world that a camera shows. It is given by the matrix that takes what lies in it to -1 to 1.
class ViewBox {
public:
    explicit ViewBox(const glm::mat4& toClip)
        : _axes(toClip), _reach(glm::abs(_axes[0]), glm::abs(_axes[1]), glm::abs(_axes[2])), _shift(2.f * toClip[3]) {}

    bool Sees(const Box& box) const {
        const Vec3 away = glm::abs(_axes * (box.Min + box.Max) + _shift), reach = _reach * (box.Max - box.Min) + 2.f;
        return away.x <= reach.x && away.y <= reach.y && away.z <= reach.z;
    }

private:
    glm::mat3 _axes, _reach;
    Vec3 _shift;
};

struct Ray {
    Vec3 Origin;
    Vec3 Direction; // of length 1

    Vec3 At(float distance) const { return Origin + Direction * distance; }

    // Where it first meets something; nothing when it never does. From inside a body that is at 0.
    std::optional<float> Meet(const Box& box) const;
    std::optional<float> MeetPlane(Vec3 point, Vec3 normal) const;
};

} // namespace Engine
