/*
 * Shows the sign of a full store while a finished product cannot be handed over. A group tracks
 * who waits at a transfer, and the state of production decides whether that wait is about the
 * product.
 */
#include "scene/views/production/store_full_sign.h"

#include "buildings/model/building_components.h"

namespace Client {

StoreFullSignVisualSystem::StoreFullSignVisualSystem(GameContext& game, VisualContext& visuals)
    : _buildings(game.AllOf<CBuildingProdType, CProductionState>()),
      _waiting(game.GetGroup(Matcher()
              .AllOf<CProductionState, CResAnimReadyForTransfer>()
              .NoneOf<CResTransferIsAvailable, CResTransferCompleted>())),
      _signs(visuals.AllOf<VStoreFullSign>()) {}

void StoreFullSignVisualSystem::Subscribe() {
    OnAddedOrRemoved(_waiting, [this](Entity& building) { Update(building); });
    OnAdded(_signs, [this] { Initialize(); });
}

void StoreFullSignVisualSystem::Initialize() {
    // Goes through all buildings and not just those that wait, so a new sign is also switched off
    // where it does not apply.
    for (const Entity& building : _buildings) Update(building);
}

void StoreFullSignVisualSystem::Update(const Entity& building) const {
    const bool isStoreFull =
        _waiting.ContainsEntity(building) && building.GetValue<CProductionState>() == ProductionState::PostCycle;
    for (const auto& sign : VisualContext::EnumerateViewsFor<VStoreFullSign>(building)) sign->Show(isStoreFull);
}

} // namespace Client
