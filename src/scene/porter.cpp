/*
 * Runs an endless round of walking, loading, walking and unloading as one task, begun in OnEnable
 * and cancelled in OnDisable. The box's active flag is the shared state: Work switches it, and
 * WalkTo chooses the walk by it.
 */
#include "scene/porter.h"

#include "base/tasks/waits.h"
#include "engine/motion/paths.h"
#include "engine/motion/tween.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

using namespace Engine;

void Porter::Describe(TypeRegistry& types) {
    BehaviourType<Porter>(types, "Client.Scene.Porter")
        .Field("_paths", &Porter::_paths)
        .Field("_from", &Porter::_from)
        .Field("_to", &Porter::_to)
        .Field("_box", &Porter::_box)
        .Field("_animator", &Porter::_animator)
        .Field("_speed", &Porter::_speed);
}

void Porter::OnEnable() {
    // A cancelled source stays cancelled, so a new round needs a new one.
    _work = {};
    Work(_work.Token()).Forget();
}

Task<> Porter::Work(CancellationToken token) {
    while (true) {
        // Must come before WalkTo, which reads the flag for its animation.
        _box->SetActive(false);
        co_await WalkTo(_from->Position(), token);
        co_await Play("load", token);
        _box->SetActive(true);
        co_await WalkTo(_to->Position(), token);
        co_await Play("unload", token);
    }
}

Task<> Porter::WalkTo(Vec3 place, CancellationToken token) {
    const PathResult path = co_await Paths::Find(_paths, Tm().Position(), place);
    // The search takes no token, so he may have been disabled meanwhile.
    token.ThrowIfCancelled();
    _animator->SetTrigger(Animator::Hash(_box->IsActiveSelf() ? "walk-box" : "walk"));
    for (const Vec3& point : path.Points) {
        Tweens::LookAt(Tm(), point, 0.2f, true);
        co_await Tweens::Move(Tm(), point, _speed).BySpeed().Ease(Ease::Linear).Wait(token);
    }
    // A failed search may leave nothing to walk, so a second's pause takes its place.
    if (path.Error) co_await GameDelay(1, token);
}

Task<> Porter::Play(std::string_view state, CancellationToken token) {
    _animator->SetTrigger(Animator::Hash(state));
    co_await GameDelay(_animator->Current().Length, token);
}

} // namespace Client
