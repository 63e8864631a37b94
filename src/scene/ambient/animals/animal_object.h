#pragma once

#include "core/values/range.h"
#include "scene/ambient/animals/animal_actor.h"

namespace Client {

// An animal that lives on its own: it lets all actors below it act together, once or again and again. If none of them
// has an idle, it is seen only while they act.
class AnimalObject : public Engine::Behaviour, public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);

    void PlayWalkAnimation(); // in place of what it is doing
    Task<> StopAsync(CancellationToken token) override;

    void Setup() { _actors = Object().FindBelow<AnimalActorBase>(); } // for when actors have come or gone

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { _flow.Cancel(); }

    Task<> PlayWalkAsync(CancellationToken token);
    Task<> PlayAll(Task<> (AnimalActorBase::*play)(CancellationToken), CancellationToken token) const;
    bool HasAny(bool (AnimalActorBase::*has)() const) const;

    bool _playAtAwake = false; // else it is hidden, and does not loop
    bool _looped = false;
    RangeF _loopDelay{1, 3};

    std::vector<Engine::Ref<AnimalActorBase>> _actors;
    CancellationSource _flow;
    int _walks = 0; // begun so far
};

} // namespace Client
