#pragma once

#include "scene/ambient/animals/animal_actor.h"

#include <vector>

namespace Client {

// A way from its object to another one.
class NodeLink : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Engine::Ref<Engine::Transform> End;
};

// Walks backwards along any of the links that begin where it stands, and stays where none does. A body that shall look
// ahead is turned round below it.
class AnimalTargetWalker : public AnimalActorBase {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;
    Task<> ActionAsync(CancellationToken token) override;
    bool ChooseTarget();

    std::vector<Engine::Ref<Engine::Transform>> _targetPoints;
    float _movingSpeed = 1;
    float _rotationSpeed = 180;       // degrees a second
    bool _randomTargetAtStart = true; // else it first walks to the first point
    bool _randomRotAtStart = true;

    Engine::Ref<Engine::Transform> _lastTarget;
};

} // namespace Client
