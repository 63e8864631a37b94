#pragma once

#include "engine/scene/scene_object.h"

namespace Engine {

// Points that are walked through one after another, in a plane.
class MovementPath : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    enum class PathTypes {
        Linear, // to the last point and back
        Loop,   // from the last point on to the first
    };

    // Where somebody is on the path.
    struct Place {
        int MovingTo = 0;
        int Direction = 1;
    };
    Place Start() const { return {_movingTo, _movementDirection}; }
    void GoToNext(Place& place) const;
    Ref<Transform> PointAt(const Place& place) const; // none on a path without points

private:
    PathTypes _pathType = PathTypes::Linear;
    int _movementDirection = 1;
    int _movingTo = 0;
    std::vector<Ref<Transform>> _pathElements;
};

// Moves its object along such a path in x and y; its z is 0.
class FollowPath : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    enum class MovementType {
        Moving,  // at an even speed
        Lerping, // by the same share of what is left in each second, so ever slower towards a point
    };

private:
    void OnStart() override;
    void Update() override;

    MovementType _type = MovementType::Moving;
    Ref<MovementPath> _myPath;
    float _speed = 1;
    float _maxDistance = 0.1f; // at which a point counts as reached

    MovementPath::Place _place;
};

} // namespace Engine
