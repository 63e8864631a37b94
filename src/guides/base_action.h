#pragma once

#include "base/services/container.h"
#include "base/tasks/task.h"
#include "ui/locker/screen_lock.h"

#include <memory>
#include <vector>

namespace Vantor {
class GameTagsModel;
}

namespace Client {

// One step of showing the player the way: point at a button, wait for a tap, move the camera, open a window. It is made
// from plain values and run by the GuideRunner, in any mission and any number of times.
//
// An action that does not find what it is about logs one error and ends normally, so that the next can go on. One that
// locks the screen does so under its class's name, and unlocks it however it ends.
class BaseAction {
public:
    virtual ~BaseAction() = default;

private:
    friend class GuideRunner;
    virtual Task<> ExecuteAsync(Container& mission, CancellationToken token) const = 0;
};

// One whose effect holds for good. Whoever has come further gets it all the same when its step has been left out.
class LastingAction : public BaseAction {
public:
    virtual bool IsDone(const GameTagsModel& tags) const = 0;
};

using GuideAction = std::shared_ptr<const BaseAction>;
using GuideActions = std::vector<GuideAction>;

} // namespace Client
