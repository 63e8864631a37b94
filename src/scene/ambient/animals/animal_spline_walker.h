#pragma once

#include "engine/motion/spline.h"
#include "scene/ambient/animals/animal_actor.h"

namespace Client {

// Walks along a spline: one action is once from its beginning. Round a closed one it goes on where it was stopped.
class AnimalSplineWalker : public AnimalActorBase {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override { _walker->SetEnabled(false); }
    Task<> ActionAsync(CancellationToken token) override;

    Engine::Ref<Engine::SplineWalker> _walker;
};

} // namespace Client
