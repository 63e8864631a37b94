#pragma once

#include "base/event.h"
#include "base/math/vector.h"
#include "engine/scene/behaviour.h"

#include <optional>
#include <vector>

namespace Engine {

// A smooth way through the object's children. A place on it is told by t, from 0 at the first child to 1 at the last
// one or, on a closed spline, at the first one again.
class Spline : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    bool IsClosed() const { return _isClosed; }

    Vec3 PointAt(float t) const;
    Vec3 DirectionAt(float t) const; // of length 1
    float Length() const;

    // The t at a share of the length: equal steps of the share are equal ways. And the other way round.
    float EvenT(float share) const;
    float ShareAt(float t) const;

    // The place nearest to a point of the world.
    struct Place {
        Vec3 Point;
        float T;
    };
    Place Nearest(Vec3 point) const;

    // Call this when the points have moved within it. It follows its object by itself.
    void Refresh();

private:
    void OnCreate() override { Refresh(); }

    bool _isClosed = false;

    std::vector<Vec3> _points;   // in its own space
    std::vector<float> _lengths; // from the start to each of many even steps of t
};

// Moves its object along a spline at a steady speed while it is enabled.
class SplineWalker : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Engine::Spline& Spline() const { return *_spline; }

    float T = 0;
    bool Forward = true;
    float Speed = 1; // units of the world in a second

    // A place ahead where it stops, however long the frame's step is.
    std::optional<float> Goal;

    // At the end of the way. On a closed spline the walker goes on from there, else it stands still.
    Event<> PathCompleted;

private:
    void OnEnable() override;
    void OnDisable() override { _frame = {}; }
    void Advance();
    void Face(Vec3 direction);

    Ref<Engine::Spline> _spline;
    float _turnSpeed = 0; // degrees a second; 0 turns at once
    bool _isAtEnd = false;
    Subscription _frame;
};

} // namespace Engine
