#pragma once

#include "guides/base_action.h"

namespace Client {

// Runs guide actions in a mission, for the tutorial and for the quests.
//
//     co_await _guides.RunAsync(std::make_shared<Show3dArrowAction>(slotId), token);
class GuideRunner {
public:
    explicit GuideRunner(Container& mission) : _mission(mission) {}

    // Keeps the action until it has ended. It is cancelled with the token or with the mission, and does not begin when
    // either has happened already.
    Task<> RunAsync(GuideAction action, CancellationToken token = {});

private:
    Container& _mission;
};

} // namespace Client
