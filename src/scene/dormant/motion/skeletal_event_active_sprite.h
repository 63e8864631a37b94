#pragma once

#include "engine/motion/clip_player.h"
#include "engine/scene/scene_object.h"

namespace Client {

// Shows an object from one named moment of a figure's clips until any other: the spark under a hammer.
class SkeletalEventActiveSpriteComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override {
        _moment = _skeletonAnimation->OnEvent.Subscribe(
            [this](const std::string& name) { _go->SetActive(name == _startEventName); });
    }
    void OnDestroy() override { _moment = {}; }

    Engine::Ref<Engine::ClipPlayer> _skeletonAnimation;
    std::string _startEventName;
    Engine::Ref<Engine::SceneObject> _go;

    Subscription _moment;
};

} // namespace Client
