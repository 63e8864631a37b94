/*
 * Copies a manager's figure under the slot's root, passes its clicks on, and shows or hides it by
 * the purchased flag. FindPlaceOf picks a building's slot by the manager id that SpawnView stored.
 */
#include "scene/views/managers/manager_slot.h"

#include "buildings/managers/manager_queries.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/views/managers/manager_figure.h"

namespace Client {

using namespace Engine;

void ManagerSlotEcsComponent::SpawnView(const DbEntityId& managerId, const Asset<Template>& figure) {
    Object().SetActive(true);
    _managerId = managerId;
    _manager = GetExistingComponent<AutomationManagerAnimationObject>(Copy(figure, &_pViewRoot->Tm()));
    _manager->Click = [this] {
        if (Click) Click();
    };
    ResetPRS(_manager->Tm());
    // Applies a flag that may have been set before there was a figure.
    SetPurchased(_purchased);
}

void ManagerSlotEcsComponent::SetPurchased(bool isPurchased) {
    _purchased = isPurchased;
    if (_manager) _manager->Object().SetActive(isPurchased);
}

void ManagerSlotEcsComponent::PlayOpenAnimation() {
    if (!_manager) return;
    // Leaves _purchased as it is, so a later SetPurchased(false) hides the figure again.
    _manager->Object().SetActive(true);
    _manager->PlayVfX();
}

Ref<ManagerSlotEcsComponent> FindPlaceOf(const Entity& manager, const Entity& building) {
    for (const auto& place : VisualContext::EnumerateViewsFor<VManagerSlot>(building)) {
        if (place && place->ManagerId() == GetManagerDef(manager)->Id) return place;
    }
    return {};
}

} // namespace Client
