#pragma once

#include "ecs/scene_binding.h"
#include "engine/canvas/graphics/label.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/scene/template.h"

namespace Client {

class SceneFxController;

// How a text of income moves and looks.
struct IncomeTextPreset {
    Vantor::Color Color = Vantor::Color::FromBytes({255, 255, 255, 255});
    std::vector<float> Scale{0, 1, 0}, Alpha{0, 1, 0}; // at even steps through its life
    Vec3 FlyingDirection{0, 1, 0};
    float FlyingSpeed = 1;
    float Duration = 1.5f;
};

// "+25" on its way up. It comes from the pool, and goes back by itself.
class IncomeTextViewObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Init(const IncomeTextPreset& preset, Vec3 position, std::string_view text);

private:
    void OnEnable() override { _age.reset(); }
    void Update() override;
    void Recycle();
    void Show(float share);

    Engine::Ref<Engine::Label> _text;

    IncomeTextPreset _preset;
    std::optional<float> _age; // none until Init
};

// Lets what has just been earned rise from a building, or from a creature that gives coins, and sends coins to
// the counter. Those are only a picture: the counter does not wait for them.
class IncomeVfxEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void Construct(SceneFxController& fx) { _fx = &fx; }

    void ShowIncome(std::string_view amount); // as the player reads it; the plus and the coin are added

    void AddToEntity(Entity& visual) override;

private:
    Engine::Ref<Engine::ParticleSystem> _particleSystem;
    Engine::Ref<Engine::Transform> _startRef;
    Engine::Asset<Engine::Template> _txtPrefab;
    IncomeTextPreset _preset;
    bool _isWindfall = false; // many coins fly, and always; else a few, now and then

    SceneFxController* _fx = nullptr;
};

} // namespace Client
