#pragma once

#include "animation/actors/animator_actor.h"
#include "animation/actors/transform_actors.h"
#include "animation/timelines/timeline_base.h"
#include "core/values/range.h"
#include "engine/motion/spline.h"

#include <string>
#include <vector>

namespace Client {

// A manager's stroll, without end: a look at the works, a pause, a gesture, a few steps back or forth.
class AutomationManagerTimeline : public TimelineBase {
public:
    static void Describe(TypeRegistry& types);

private:
    void Check() const;
    void OnEnter() override;
    Task<> PlayAnimationAsync(float, float, CancellationToken token) override;

    Engine::Ref<AnimatorActor> _animatorActor;
    Engine::Ref<TransformLookAtActor> _lookAtActor;
    Engine::Ref<Engine::SplineWalker> _walker;
    std::string _idleAnimName, _moveAnimName;
    RangeF _idleTimeSec{2, 4};
    RangeF _walkTimeSec{1, 2};
    Engine::Ref<Engine::Transform> _lookAtRef;
    float _lookAtDuration = 0.3f;
    std::vector<std::string> _notIdleAnimNames; // the gestures
};

} // namespace Client
