#pragma once

#include "animation/actors/animator_actor.h"
#include "animation/timelines/timeline_base.h"

#include <string>

namespace Client {

// One state of an animator, such as a skiff's sailing. It reports `Complete` when it is exited.
class BasicAnimatorTimeline : public TimelineBase {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayAnimationAsync(float, float, CancellationToken token) override {
        return _gatherAnimActor->PlayAsync({_animationName, _loopingType}, token);
    }
    void OnExit() override { ReportComplete(); }

    Engine::Ref<AnimatorActor> _gatherAnimActor;
    std::string _animationName;
    AnimatorActorAnimType _loopingType = AnimatorActorAnimType::Loop;
};

} // namespace Client
