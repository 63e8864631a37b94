/*
 * Moves and shrinks a pooled object at the same time, and recycles it when the shrinking ends.
 */
#include "scene/views/growing.h"

#include "framework/assets/object_pool.h"

namespace Client {

using namespace Engine;

void ShrinkAway(SceneObject& pooled, Vec3 towards) {
    constexpr float seconds = 0.25f;
    Tweens::Move(pooled.Tm(), towards, seconds);
    // The function has long returned when the tween ends, so the callback holds its own Ref.
    Tweens::Scale(pooled.Tm(), Speck, seconds).Ease(Ease::InQuad).OnEnd([object = Ref(pooled)] {
        ObjectPool::Recycle(object, 0, ObjectPool::ClearParent);
    });
}

} // namespace Client
