#pragma once

#include "animation/actors/actor_base.h"
#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

namespace Client {

// An actor that tweens an object. Its play ends with the tween, and a cancelled token stops that where it stands.
class TransformActor : public ActorBase {
public:
    static void Describe(TypeRegistry& types);

    void Stop() override;

protected:
    Task<> Play(const Engine::Tween& tween, const CancellationToken& token);

    Engine::Ref<Engine::Transform> _transform;

private:
    Engine::Tween _tween;
};

// Turns it towards a point of the world.
class TransformLookAtActor : public TransformActor {
public:
    static void Describe(TypeRegistry& types);

    struct Args {
        Vec3 EndRot; // the point to face
        float Duration = 0;
        bool OnlyHeading = true;
    };
    Task<> PlayAsync(const Args& args, const CancellationToken& token = {});
};

} // namespace Client
