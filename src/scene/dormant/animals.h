#pragma once

#include "animation/actors/animator_actor.h"
#include "scene/ambient/animals/animal_animator.h"

namespace Client {

// More actors for an AnimalObject.

// An AnimalAnimator that begins each rest with any of a few gestures.
class CatAnimator : public AnimalAnimator {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayIdle(CancellationToken token) override;

    Engine::Ref<AnimatorActor> _animatorActor;
    std::vector<std::string> _animationTriggers;
};

// An ellipse on the ground, around its object.
class AnimalRandomArea : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Vec3 RandomPoint() const;

private:
    Vec2 _size{1}; // along the world's x and z
};

// Walks straight to any point of an area.
class AnimalRandomAreaWalker : public AnimalActorBase {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;
    Task<> ActionAsync(CancellationToken token) override;

    Engine::Ref<AnimalRandomArea> _circleArea;
    float _speed = 1;
    bool _randomPointAtStart = true; // it begins in the middle
    bool _randomRotAtStart = true;   // and faces anywhere whenever it stands
};

// A hop from its object to another one.
class NodeLink : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Engine::Ref<Engine::Transform> End;
};

// Hops along any of the links that begin where it stands, backwards. Where none does, it stays.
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
