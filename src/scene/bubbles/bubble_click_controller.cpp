/*
 * Carries out taps on the bubbles of managers and warehouses by opening the window that belongs to
 * the bubble's type.
 */
#include "scene/bubbles/bubble_click_controller.h"

#include "buildings/managers/manager_queries.h"
#include "scene/bubbles/components.h"
#include "scene/views/buildings/buildings_click_controller.h"

namespace Client {

void BubbleClickController::BubbleManagerClick(
    const DbEntityId& managerId, UIBubble::BubbleType type, UIBubble& bubble) {
    using enum UIBubble::BubbleType;
    Entity* manager = GetManager(_game, managerId);
    Entity* building = manager ? GetSlotForManager(_game, *manager) : nullptr;

    // The window opens by id, so it does so even where no manager entity is found.
    if (type == CardEnough) {
        bubble.HideBubble();
        if (manager) manager->SetFlag<CManagerCardEnough>(false);
        _buildings.OpenManager(managerId);
    } else if (type == Multiplier || type == CycleReduction) {
        bubble.HideBubble();
        if (!building || !building->Has<CManagerBonusChannel>()) return;
        // The channel is copied before its component is removed, as it is still needed afterwards.
        // The weak reference is tested because the channel may be gone by then.
        const EntityWeakRef channel = building->GetValue<CManagerBonusChannel>();
        building->Remove<CManagerBonusChannel>();
        if (channel) _bonuses.OpenWindowAsync(channel).Forget();
    }
}

void BubbleClickController::BubbleWarehouseClick(Entity& warehouse, UIBubble::BubbleType type) {
    using enum UIBubble::BubbleType;
    if (type == WarehouseFull || type == WarehouseEmpty) _buildings.InfoClick(warehouse);
}

} // namespace Client
