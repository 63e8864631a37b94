#pragma once

#include "animation/actors/actor_base.h"
#include "engine/motion/tween_preset.h"

#include <optional>
#include <vector>

namespace Client {

// Plays a group of tween presets. They pause when it stops, and whenever it is enabled.
class TweenPresetActor : public ActorBase {
public:
    static void Describe(TypeRegistry& types);

    // For so many seconds. Without any, they play until it is stopped, and the play is over at once.
    Task<> PlayAsync(std::optional<float> duration = {}, CancellationToken token = {});
    void Stop() override;
    void ResetActor(); // rewinds them

private:
    void OnEnable() override { Stop(); }

    std::vector<Engine::Ref<Engine::TweenPreset>> _tweens;
    bool _resetOnPause = false;
};

} // namespace Client
