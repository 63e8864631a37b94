#pragma once

#include "animation/actors/actor_base.h"
#include "engine/motion/spline.h"
#include "engine/scene/scene_object.h"

namespace Client {

enum class BezierWalkingType {
    None,      // sets off, and the play is over at once
    ToNormPos, // to a t of the spline
    ToPoint,
};

// Walks something along a spline: a worker to the store, the ship to its dock.
class BezierWalkerWithSpeedActor : public ActorBase {
public:
    static void Describe(TypeRegistry& types);

    struct PlayArgs {
        BezierWalkingType WalkType = BezierWalkingType::None;
        Engine::Ref<Engine::Transform> Point = {};
        float NormPos = 0;
    };
    Task<> PlayAsync(const PlayArgs& args, CancellationToken token = {});
    void Stop() override;

    void ResetActor(const Engine::Transform& point); // it stands there at once
    Engine::SplineWalker& Walker() const { return *_walker; }

private:
    void OnCreate() override { Stop(); }

    Engine::Ref<Engine::SplineWalker> _walker;
};

} // namespace Client
