#pragma once

#include "engine/drawing/shapes/geometry.h"
#include "engine/scene/behaviour.h"

namespace Engine {

// The part of space in which an object can be tapped. Nothing collides here.
class Collider : public Behaviour {
public:
    virtual Box Bounds() const = 0;                              // in the world
    virtual std::optional<float> Meet(const Ray& ray) const = 0; // as Ray::Meet says it
};

class BoxCollider : public Collider {
public:
    static void Describe(TypeRegistry& types);
    Box Bounds() const override;
    std::optional<float> Meet(const Ray& ray) const override;

private:
    Box Own() const { return {_center - _size * 0.5f, _center + _size * 0.5f}; } // in the object's space

    Vec3 _center;
    Vec3 _size{1};
};

class SphereCollider : public Collider {
public:
    static void Describe(TypeRegistry& types);
    Box Bounds() const override;
    std::optional<float> Meet(const Ray& ray) const override;

private:
    float Radius() const; // in the world: it stays a sphere on an object that is stretched

    Vec3 _center; // in the object's space
    float _radius = 0.5f;
};

} // namespace Engine
