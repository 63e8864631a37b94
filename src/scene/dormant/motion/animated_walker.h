#pragma once

#include "base/tasks/task.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/spline.h"
#include "engine/scene/scene_object.h"

#include <optional>

namespace Client {

// A flat figure on a spline. It does not turn, but is mirrored to face left or right.
class AnimatedWalkerObjectFacade : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // The walker
    void SetActive(bool isActive) { _walker->Object().SetActive(isActive); }
    void Enable(bool walks);
    void WalkerReset(); // to the first point

    // Where the body faces. One that is flipped is drawn facing -x.
    void SetIsFlipped(bool isFlipped) { _isFlipped = isFlipped; }
    void SetNeedUpdateDirection(bool followsWay) { _needUpdateDir = followsWay; }
    void SetDirection(Vec3 target) { Face(target.x - _walker->Tm().Position().x); }

    // Where the body is: on the walker, at home, or on a way of its own
    void SetParentToRoot() { _animation->Tm().SetParent(&_walker->Tm(), Engine::Keep::Local); }
    void ResetParent();
    Task<> MoveToPosAsync(Vec3 position, float speed, CancellationToken token);

private:
    void Update() override;
    void Face(float alongX);

    Engine::Ref<Engine::Transform> _parent; // the body's home
    Engine::Ref<Engine::ClipPlayer> _animation;
    Engine::Ref<Engine::SplineWalker> _walker;
    bool _mirrorAnimation = false;

    bool _isFlipped = false;
    bool _needUpdateDir = false;
    std::optional<float> _lastX;
};

} // namespace Client
