#pragma once

#include "base/namespace.h"
#include "base/tasks/task.h"
#include "engine/motion/spline.h"

// Sends a walker along its spline in the direction that it has. It is enabled only while it walks.

namespace Client {

// At the place of its spline that is nearest to a point of the world.
void SetWalkerToPosition(Engine::SplineWalker& walker, Vec3 position);

// These end with the walker exactly at the place, at once when that lies behind it. On a closed spline the first point
// is reached by going round. They end in `Cancelled` too when somebody stops the walker or sends it elsewhere.
Task<> WalkToPointAsync(Engine::Ref<Engine::SplineWalker> walker, Vec3 point, CancellationToken token);
Task<> WalkToNormalizedAsync(Engine::Ref<Engine::SplineWalker> walker, float normT, CancellationToken token);

// To the end of the way.
Task<> WalkAsync(Engine::Ref<Engine::SplineWalker> walker, CancellationToken token);

} // namespace Client
