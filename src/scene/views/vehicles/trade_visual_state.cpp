/*
 * Swaps the two sprites of a vehicle between their normal and gold looks, and plays its particles
 * only while it is both gold and emitting. Init has to fetch the sprites before SetIsGold can show
 * them.
 */
#include "scene/views/vehicles/trade_visual_state.h"

#include "framework/adaptive/location_adaptive_items_service.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void AdaptiveTransportPart::Init(const LocationAdaptiveItemsService& items) {
    _normal = items.GetSprite(_normalView, LocationItemsType::Current);
    _golden = items.GetSprite(_goldenView, LocationItemsType::Current);
}

void TradeVisualStateEcsComponent::AddToEntity(Entity& visual) {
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
    // Passes the stored flag in again, so that a change of look during a trip starts or stops the
    // particles at once.
    SetEmitting(_isEmitting);
}

void TradeVisualStateEcsComponent::SetEmitting(bool isEmitting) {
    _isEmitting = isEmitting;
    if (_isGold && _isEmitting)
        _particle->Play();
    else
        _particle->Stop();
}

} // namespace Client
