#pragma once

#include "base/math/random.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/scene/scene_object.h"
#include "framework/flow/stoppable_scene_object.h"

namespace Client {

// One thing that an animal can do: walk, or move its limbs. Its plays end when it is disabled; once it has been stopped
// they are over at once, until it is enabled again.
class AnimalActorBase : public Engine::Behaviour, public IStoppableSceneObject {
public:
    virtual bool HasIdle() const { return false; }
    virtual bool HasActions() const { return true; }

    Task<> PlayActionAsync(CancellationToken token) { return Play(&AnimalActorBase::ActionAsync, std::move(token)); }
    Task<> PlayIdleAsync(CancellationToken token) { return Play(&AnimalActorBase::PlayIdle, std::move(token)); }

    Task<> StopAsync(CancellationToken) override {
        _plays.Cancel();
        return {};
    }

protected:
    // Which way it may face when it stands.
    static Vec3 AnyHeading() { return {0, Random::Global().Int(0, 360), 0}; }

private:
    virtual Task<> ActionAsync(CancellationToken token) = 0;
    virtual Task<> PlayIdle(CancellationToken) { return {}; }

    void OnEnable() final {
        if (_plays.IsCancelled()) _plays = {};
    }
    void OnDisable() final { _plays = {}; }

    Task<> Play(Task<> (AnimalActorBase::*play)(CancellationToken), CancellationToken token) {
        if (_plays.IsCancelled()) co_return;
        const CancellationSource both = CancellationSource::Linked(token, _plays.Token());
        co_await (this->*play)(both.Token());
    }

    CancellationSource _plays;
};

} // namespace Client
