#include "guides/guide_runner.h"

namespace Client {

Task<> GuideRunner::RunAsync(GuideAction action, CancellationToken token) {
    const CancellationSource wanted = CancellationSource::Linked(token, _mission.Intact());
    wanted.Token().ThrowIfCancelled();
    action->_mission = &_mission;
    co_await action->ExecuteAsync(wanted.Token());
}

} // namespace Client
