/*
 * Sets an open spline's walker back to its beginning before each action; a closed one keeps its T.
 */
#include "scene/ambient/animals/animal_spline_walker.h"

#include "animation/actors/walking.h"

namespace Client {

Task<> AnimalSplineWalker::ActionAsync(CancellationToken token) {
    if (!_walker->Spline().IsClosed()) _walker->T = 0;
    return WalkAsync(_walker, std::move(token));
}

} // namespace Client
