#pragma once

#include "engine/motion/tween_preset.h"
#include "engine/scene/scene_object.h"

namespace Client {

// Several tweened objects as one thing.
class TweenObjectFacade : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetActive(bool isActive);
    void PlayTweens(); // anew, from where they stand
    void StopTweens();
    void ResetPos(); // to where they began

private:
    void OnCreate() override;

    std::vector<Engine::Ref<Engine::SceneObject>> _rootGo;
    std::vector<Engine::Ref<Engine::TweenPreset>> _tweens;

    std::vector<Vec3> _startPositions;
};

} // namespace Client
