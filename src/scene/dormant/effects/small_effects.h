#pragma once

#include "engine/drawing/renderers/particle_system.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "engine/drawing/surfaces/material.h"

namespace Client {

// Plays particles, which may stand anywhere, for as long as it is enabled.
class PlayParticleOnEnable : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override;

    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystems;
};

// A lamp that swells and fades: a sprite whose material has the shader "glow".
class FrankensteinBulbMaterialAnimation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Engine::Material& Material() const { return _renderer->OwnMaterial(); }

private:
    void OnEnable() override { _time = 0; }
    void OnDisable() override;
    void Update() override;

    Engine::Ref<Engine::SpriteRenderer> _renderer;
    float _speed = 1;

    float _time = 0;
};

// The same in a colour that can be set.
class FrankensteinSpireMaterialAnimation : public FrankensteinBulbMaterialAnimation {
public:
    static void Describe(TypeRegistry& types);

    void SetColor(Color color) { Material().SetColor("_AnimVector0", color); }
};

// Keeps its object below another one: the shade of something that flies.
class ShadowProjection : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Update() override;

    Engine::Ref<Engine::Transform> _parent;
    Vec2 _offset;                    // along x and z
    bool _useAbsoluteHeight = false; // else it is as high as the other one
    float _height = 0;
};

} // namespace Client
