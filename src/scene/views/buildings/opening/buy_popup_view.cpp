/*
 * Forwards presses of the buy button to BuyClick and gives the tutorial something to point at.
 * AddToEntity stores the id and kind of the building, which GetObject compares later.
 */
#include "scene/views/buildings/opening/buy_popup_view.h"

#include "buildings/model/building_components.h"
#include "game/world/settings/global_consts.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void BuyPopupViewEcsComponent::OnCreate() {
    _clicked = _buyButton->Click.Subscribe([this] {
        if (BuyClick) BuyClick();
    });
}

void BuyPopupViewEcsComponent::AddToEntity(Entity& visual) {
    _entityId = visual.GetValue<VLogicRefId>();
    const Entity* building = visual.GetValue<VLogicERef>();
    _isOfSector = building && building->Has<CBuildingSectorType>();
    visual.Set<VSectorBuildingPopupView>(*this);
}

void BuyPopupViewEcsComponent::SetInteractable(bool isInteractable) {
    if (_buyButton->Interactable() != isInteractable) _buyButton->SetInteractable(isInteractable);
}

// Gives nothing while the button is inactive. The first building answers with the button itself, a
// sector with the button's parent.
Ref<Transform> BuyPopupViewEcsComponent::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (!_buyButton->IsActive()) return {};
    if (anchor == TutorialObject::BuyShredderPopup && _entityId == GlobalConsts::FirstBuilding) return _buyButton->Tm();
    if (anchor == TutorialObject::BuySectorPopup && _isOfSector) return *_buyButton->Tm().Parent();
    return {};
}

} // namespace Client
