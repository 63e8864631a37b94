/*
 * Walks a spline walker to a point, to a t, or to the end of its path. A point is first turned
 * into the nearest t, and the walk to a t then polls the walker until it arrives. The walker's
 * goal and enabled flag are shared with other callers, and a change to either is how a walk learns
 * that it was called off.
 */
#include "animation/actors/walking.h"

#include "base/tasks/async_event.h"
#include "base/tasks/waits.h"
#include "engine/scene/scene_object.h"

#include <algorithm>

namespace Client {

using namespace Engine;

static void PutWalkerAt(SplineWalker& walker, float t) {
    walker.T = t;
    walker.Tm().SetPosition(walker.Spline().PointAt(t));
}

void SetWalkerToPosition(SplineWalker& walker, Vec3 position) {
    PutWalkerAt(walker, walker.Spline().Nearest(position).T);
}

Task<> WalkToPointAsync(Ref<SplineWalker> walker, Vec3 point, CancellationToken token) {
    constexpr float near = 0.01f;
    if (!walker) co_return;
    const bool goesRound = walker->Spline().IsClosed() && walker->Forward;
    float goal = walker->Spline().Nearest(point).T;
    // On a closed spline 0 and 1 are the same place. A goal of 0.004 would already lie behind a
    // forward walker, so it becomes 1 and the walker goes round.
    if (goesRound && goal < near) goal = 1;
    co_await WalkToNormalizedAsync(walker, goal, token);
    // Back to the start of the round; left at 1, the walker would be past every later goal and
    // stop at once.
    if (goesRound && goal >= 1 - near) walker->T = 0;
}

Task<> WalkToNormalizedAsync(Ref<SplineWalker> walker, float normT, CancellationToken token) {
    token.ThrowIfCancelled();
    const float goal = std::clamp(normT, 0.0f, 1.0f);
    walker->Goal = goal;
    walker->SetEnabled(true);
    // Also guards `isThere`, which is asked only while the walker exists. The exact comparison
    // holds because the goal stored is this same clamped value.
    const auto isCalledOff = [&] { return !walker || !walker->IsEnabled() || walker->Goal != goal; };
    const auto isThere = [&] { return walker->Forward ? walker->T >= goal : walker->T <= goal; };
    co_await WaitUntil([&] { return isCalledOff() || isThere(); }, token);
    // The wait ends for either reason. A walker that now has another goal must not be disabled or
    // put at this one.
    if (isCalledOff()) throw Cancelled();
    walker->SetEnabled(false);
    walker->Goal.reset();
    PutWalkerAt(*walker, goal);
}

Task<> WalkAsync(Ref<SplineWalker> walker, CancellationToken token) {
    struct Halt {
        ~Halt() {
            if (Walker) Walker->SetEnabled(false);
        }
        Ref<SplineWalker> Walker;
    };
    // Disables the walker on every way out, exceptions included.
    const Halt halt{walker};
    const AsyncEvent end;
    const Subscription completed = walker->PathCompleted.Subscribe([&] { end.FireEvent(); });
    // A walker that is gone will not complete its path, so its lifetime ends the wait too.
    const CancellationSource wanted = CancellationSource::Linked(token, walker->Lifetime());
    walker->Goal.reset();
    walker->SetEnabled(true);
    co_await end.WaitAsync(wanted.Token());
}

} // namespace Client
