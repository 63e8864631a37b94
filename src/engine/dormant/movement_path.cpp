/*
 * Moves an object from point to point of a path, in the plane z = 0. MovementPath knows the points
 * and their order, while each follower keeps its own Place on it.
 */
#include "engine/dormant/movement_path.h"

#include "base/log.h"
#include "base/time/clock.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

namespace Engine {

Ref<Transform> MovementPath::PointAt(const Place& place) const {
    const bool isThere = place.MovingTo >= 0 && place.MovingTo < std::ssize(_pathElements);
    return isThere ? _pathElements[place.MovingTo] : Ref<Transform>();
}

void MovementPath::GoToNext(Place& place) const {
    const int count = static_cast<int>(_pathElements.size());
    if (count < 2) return;
    if (_pathType == PathTypes::Linear) {
        if (place.MovingTo == 0) place.Direction = 1;
        if (place.MovingTo == count - 1) place.Direction = -1;
    }
    // Adding `count` keeps the sum from falling below 0: with 4 points, a step back from 0 gives
    // (0 - 1 + 4) % 4 = 3.
    place.MovingTo = (place.MovingTo + place.Direction + count) % count;
}

void FollowPath::OnStart() {
    if (!_myPath) return Log::Error("Please, enable path");
    _place = _myPath->Start();
    if (!_myPath->PointAt(_place)) Log::Error("Give me points please!");
}

void FollowPath::Update() {
    const Ref<Transform> point = _myPath ? _myPath->PointAt(_place) : Ref<Transform>();
    if (!point) return;
    const Vec2 from(Tm().Position()), to(point->Position());
    float share = Clock::Delta() * _speed;
    // Moving keeps an even speed: at speed 2, after 0.5 s and with 4 units to go, the share is 1 /
    // 4, so 1 unit. Otherwise it is a share of what is left, and the object slows down towards the
    // point.
    if (_type == MovementType::Moving) share /= std::max(glm::distance(from, to), 1e-6f);
    Tm().SetPosition({glm::mix(from, to, glm::clamp(share, 0.0f, 1.0f)), 0});
    if (glm::distance(Tm().Position(), point->Position()) < _maxDistance) _myPath->GoToNext(_place);
}

} // namespace Engine
