#pragma once

#include "base/event.h"
#include "economy/finance/rewards/reward.h"
#include "engine/scene/scene_object.h"
#include "framework/assets/object_pool.h"

namespace Client {

// The card of one reward, in a chest or in the window of rewards. Its template is a copy of "Reward - Blank". A reward
// that always looks the same needs no more than this; the cards of others derive from it.
class RewardViewItem : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<const RewardPtr&> ItemClick; // of those cards that can be tapped

    Engine::Transform& AnimRoot() const { return *_pAnimRoot; } // its face
    void SetActive(bool isActive) { Object().SetActive(isActive); }

    // Shows its face, or its back.
    virtual void SetOpened(bool isOpened) {
        _pAnimRoot->Object().SetActive(isOpened);
        if (_pBack) _pBack->SetActive(!isOpened);
    }

    // Of those that have an effect: it is on in the window of rewards, and off in a chest.
    virtual void ShowFx(bool /*isEnabled*/) {}

    // Back to the pool.
    void Destroy() {
        _pAnimRoot->SetLocalScale(Vec3(1));
        ObjectPool::Recycle(Engine::Ref(Object()));
    }

private:
    Engine::Ref<Engine::Transform> _pAnimRoot;
    Engine::Ref<Engine::SceneObject> _pBack;
};

} // namespace Client
