#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/scene_binding.h"
#include "ecs/systems/system.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "scene/views/production/phases/phase_decoration.h"
#include "scene/views/visual_components.h"

// For a trade ship that is drawn with sprites, and turns gold while a bonus raises its income.
namespace Client {

class LocationAdaptiveItemsService;

class ITransporterStateView {
public:
    virtual ~ITransporterStateView() = default;

    virtual void Init(const LocationAdaptiveItemsService& items) = 0; // finds its looks in this location
    virtual void SetIsGold(bool isGold) = 0;
};

struct VTransporterStateView : ViewComponent<ITransporterStateView> {};

// One of the ship's sprites, in both looks.
class AdaptiveTransportPart : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Init(const LocationAdaptiveItemsService& items);
    void Show(bool isGold) { _sprite->SetSprite(isGold ? _golden : _normal); }

private:
    Engine::Ref<Engine::SpriteRenderer> _sprite;
    std::string _normalView, _goldenView; // ids of items

    Engine::Asset<Engine::Sprite> _normal, _golden;
};

// The whole ship. A gold one glitters from its departure until it is back.
class TradeVisualStateEcsComponent : public PhaseDecoration, public IEcsComponent, public ITransporterStateView {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void Init(const LocationAdaptiveItemsService& items) override;
    void SetIsGold(bool isGold) override;

    void BeginProduction(float, float) override { SetEmitting(true); }
    void EndPrecycle() override { SetEmitting(false); }

private:
    void SetEmitting(bool isEmitting);

    Engine::Ref<AdaptiveTransportPart> _mainPart, _foregroundPart;
    Engine::Ref<Engine::ParticleSystem> _particle;
    bool _isGold = false;

    bool _isEmitting = false;
};

class TransportBonusVisualSystem : public System {
public:
    TransportBonusVisualSystem(GameContext& game, LocationAdaptiveItemsService& items);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _ships;
    Group& _withIncrease;
    LocationAdaptiveItemsService& _items;
};

} // namespace Client
