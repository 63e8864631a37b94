#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

// Nothing on the island appears or vanishes from one frame to the next.
namespace Client {

// The size of what is not there. A place that had none at all could not be told from its neighbours.
inline const Vec3 Speck{0.001f};

// From nothing to its natural size, and a little beyond.
inline Engine::Tween GrowIn(Engine::Transform& thing, float seconds = 0.3f) {
    thing.SetLocalScale(Speck);
    return Engine::Tweens::Scale(thing, Vec3(1), seconds).Ease(Engine::Ease::OutBack);
}

// Shows or hides something that can be bought. What was hidden grows in.
inline void ShowBought(Engine::SceneObject& object, bool isBought) {
    if (isBought && !object.IsActiveSelf()) GrowIn(object.Tm(), 0.45f);
    object.SetActive(isBought);
}

// The end of an object from the pool: it dwindles on its way to a point, and goes back there.
void ShrinkAway(Engine::SceneObject& pooled, Vec3 towards);

} // namespace Client
