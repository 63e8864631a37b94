#pragma once

#include "economy/finance/resources/game_resource_id.h"
#include "engine/scene/camera.h"
#include "framework/effects/particle_attraction.h"
#include "game/world/skin_definition.h"

namespace Client {

// The stage on which currencies fly: in front of a camera of its own, which draws over the island and the windows. The
// effects stand below it, hidden, as models.
class SceneFxRoot : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    static constexpr float LifeTime = 3; // seconds; every effect is over by then

    Engine::Ref<ParticleAttraction> FxOf(const GameResourceId& id) const; // null for a resource without one
    Engine::Ref<ParticleAttraction> UpgradeFxOf(SkinType skin) const;     // throws KeyNotFoundError
    ParticleAttraction& IncomeFx() const { return *_incomeFx; }

    // The point of the stage that covers what another camera sees.
    Vec3 PointOver(Vec3 point, const Engine::Camera& seenBy) const;
    Vec3 Middle() const { return Tm().Position(); }

    // A copy from the pool, on its way. The caller gives it back.
    Engine::Ref<ParticleAttraction> Launch(const Engine::Ref<ParticleAttraction>& model, Vec3 from, Vec3 to);

    void StopAll(); // hides the models that play in place; copies fly on

private:
    struct KeyValue {
        GameResourceId Id;
        Engine::Ref<ParticleAttraction> Fx;
    };
    struct ParticleSkin {
        SkinType Type = SkinType::Campaign;
        Engine::Ref<ParticleAttraction> Fx;
    };

    void Check() const;
    void OnCreate() override { StopAll(); }

    Engine::Ref<Engine::SceneFxCamera> _camera;
    std::vector<KeyValue> _fxs;
    std::vector<ParticleSkin> _particleSkins;
    Engine::Ref<ParticleAttraction> _incomeFx;
};

} // namespace Client
