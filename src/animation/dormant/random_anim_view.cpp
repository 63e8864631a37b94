/*
 * Alternates a random pause with a randomly chosen animation, in a loop that runs until OnDisable
 * cancels its token.
 */
#include "animation/dormant/random_anim_view.h"

#include "base/tasks/waits.h"
#include "core/random_choice.h"

namespace Client {

using namespace Engine;

void RandomAnimView::OnEnable() {
    _flow = {};
    Live(_flow.Token()).Forget();
}

Task<> RandomAnimView::Live(CancellationToken token) {
    while (true) {
        const float pause = _idleTimeSec.GetRandom();
        // A pause of zero or less still gives up one frame.
        co_await (pause > 0 ? GameDelay(pause, token) : NextFrame(token));
        co_await _animatorActor->Once(RandomItem(_notIdleAnimNames), token);
        _animatorActor->Loop(_idleAnimName);
    }
}

} // namespace Client
