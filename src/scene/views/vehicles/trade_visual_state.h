#pragma once

#include "animation/production_visual_state.h"
#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "scene/views/view_contracts.h"

// The gold look of a trade vehicle that is drawn with sprites. The ship is a body, so no island uses it.
namespace Client {

// One of its sprites, in both looks.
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

// A gold vehicle glitters from its departure until it is back.
class TradeVisualStateEcsComponent : public Engine::Behaviour,
                                     public IEcsComponent,
                                     public IProductionVisualState,
                                     public ITransporterStateView {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void Init(const LocationAdaptiveItemsService& items) override;
    void SetIsGold(bool isGold) override;

    void BeginProduction(float, float) override { SetEmitting(true); }
    void EndPrecycle() override { SetEmitting(false); }

    void BeginPrecycleBeforeLoad() override {}
    void BeginPrecycleAfterLoad() override {}
    void EndProduction() override {}
    void BeginPostCycleBeforeUnload() override {}
    void BeginPostCycleAfterUnload() override {}
    void EndPostCycle() override {}

private:
    void SetEmitting(bool isEmitting);

    Engine::Ref<AdaptiveTransportPart> _mainPart, _foregroundPart;
    Engine::Ref<Engine::ParticleSystem> _particle;
    bool _isGold = false;

    bool _isEmitting = false;
};

} // namespace Client
