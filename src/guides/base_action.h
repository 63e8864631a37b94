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
// from plain values and run by the GuideRunner.
//
// An action that does not find what it is about logs one error and ends normally, so that the next can go on. One that
// locks the screen does so under its class's name, and unlocks it however it ends.
class BaseAction {
public:
    virtual ~BaseAction() = default;

protected:
    virtual Task<> ExecuteAsync(CancellationToken token) = 0;

    template <class T> T& Service() const { return _mission->Get<T>(); } // of the mission in which it runs

    ScreenLock Lock(const ScreenLockTag& tag) const { return {Service<ScreenLocker>(), tag}; }

private:
    friend class GuideRunner;
    Container* _mission = nullptr;
};

// One whose effect holds for good. Whoever has come further gets it all the same when its step has been left out.
class LastingAction : public BaseAction {
public:
    virtual bool IsDone(const GameTagsModel& tags) const = 0;
};

using GuideAction = std::shared_ptr<BaseAction>;
using GuideActions = std::vector<GuideAction>;

} // namespace Client
