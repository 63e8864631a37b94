#pragma once

#include "animation/actors/transform_actors.h"
#include "engine/motion/tween_preset.h"

#include <optional>
#include <vector>

namespace Client {

// Moves an object between two points of the world, slowing down. Without an object it does nothing.
class TransformPositionActor : public TransformActor {
public:
    static void Describe(TypeRegistry& types);

    struct Args {
        Vec3 StartPos, EndPos;
        float Duration = 0;
    };
    Task<> PlayAsync(const Args& args, const CancellationToken& token = {});
    void ResetActor(Vec3 startPos);
};

// Lets an object grow or shrink evenly.
class TransformScaleActor : public TransformActor {
public:
    static void Describe(TypeRegistry& types);

    struct Args {
        Vec3 EndScale;
        float Duration = 0;
        std::optional<Vec3> StartScale = {}; // instead of the size that it has
    };
    Task<> PlayAsync(const Args& args, const CancellationToken& token = {});
    void ResetActor(Vec3 scale) { _transform->SetLocalScale(scale); }
};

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
