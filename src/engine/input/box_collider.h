#pragma once

#include "engine/drawing/shapes/geometry.h"
#include "engine/scene/behaviour.h"

namespace Engine {

// The part of space in which an object can be tapped. Nothing collides here.
class BoxCollider : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Box Bounds() const;                              // in the world
    std::optional<float> Meet(const Ray& ray) const; // as Ray::Meet says it

private:
    Box Own() const { return {_center - _size * 0.5f, _center + _size * 0.5f}; } // in the object's space

    Vec3 _center;
    Vec3 _size{1};
};

} // namespace Engine
