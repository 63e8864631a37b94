/*
 * Keeps a trade ship's sprites and glitter in step with whether its entity has
 * CProductionIncrease. Initialize lets the views of each ship look up their sprites and then show
 * the present state; after that, the subscription shows it again when the component comes or goes.
 * Glitter needs two flags, gold and emitting, so a change of either one evaluates both.
 */
#include "scene/dormant/golden_ship.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "ecs/contexts/visual_context.h"
#include "game/adaptive/location_adaptive_items_service.h"

namespace Client {

using namespace Engine;

void AdaptiveTransportPart::Init(const LocationAdaptiveItemsService& items) {
    _normal = items.GetSprite(_normalView, LocationItemsType::Current);
    _golden = items.GetSprite(_goldenView, LocationItemsType::Current);
}

void TradeVisualStateEcsComponent::AddToEntity(Entity& visual) {
    // The same object is registered under both types, so production phases and bonus changes meet
    // in one pair of flags.
    visual.Set<VProductionVisualState>(Ref(*this));
    visual.Set<VTransporterStateView>(Ref(*this));
}

void TradeVisualStateEcsComponent::Init(const LocationAdaptiveItemsService& items) {
    _mainPart->Init(items);
    _foregroundPart->Init(items);
}

void TradeVisualStateEcsComponent::SetIsGold(bool isGold) {
    _isGold = isGold;
    _mainPart->Show(isGold);
    _foregroundPart->Show(isGold);
    // Hands back the unchanged flag, so that a ship already under way starts or stops glittering
    // when its gold state changes.
    SetEmitting(_isEmitting);
}

void TradeVisualStateEcsComponent::SetEmitting(bool isEmitting) {
    _isEmitting = isEmitting;
    if (_isGold && _isEmitting)
        _particle->Play();
    else
        _particle->Stop();
}

static void ShowWhetherShipIsGolden(const Entity& ship) {
    for (const auto& view : VisualContext::EnumerateViewsFor<VTransporterStateView>(ship))
        view->SetIsGold(ship.Has<CProductionIncrease>());
}

TransportBonusVisualSystem::TransportBonusVisualSystem(GameContext& game, LocationAdaptiveItemsService& items)
    : _ships(game.AllOf<CBuildingTradeType>()),
      _withIncrease(game.AllOf<CBuildingTradeType, CProductionIncrease>()),
      _items(items) {}

// One handler serves both directions, because it reads whether the component is there instead of
// being told what changed.
void TransportBonusVisualSystem::Subscribe() { OnAddedOrRemoved(_withIncrease, ShowWhetherShipIsGolden); }

void TransportBonusVisualSystem::Initialize() {
    for (const Entity& ship : _ships) {
        // Init has to come first: Show picks from the sprites that it looks up.
        for (const auto& view : VisualContext::EnumerateViewsFor<VTransporterStateView>(ship)) view->Init(_items);
        ShowWhetherShipIsGolden(ship);
    }
}

} // namespace Client
