#pragma once

#include "scene/ambient/animals/animal_actor.h"

namespace Client {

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

} // namespace Client
