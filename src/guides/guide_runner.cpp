/*
 * Runs an action under one token, which fires with the caller's or with the mission's.
 */
#include "guides/guide_runner.h"

namespace Client {

Task<> GuideRunner::RunAsync(GuideAction action, CancellationToken token) {
    const CancellationSource wanted = CancellationSource::Linked(token, _mission.Intact());
    wanted.Token().ThrowIfCancelled();
    co_await action->ExecuteAsync(_mission, wanted.Token());
}

} // namespace Client
