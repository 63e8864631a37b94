/*
 * Ties the object of a vehicle to its entity, and passes taps on to whoever has set ClickInfo.
 * AddToEntity has to run before GetObjectWithId can find the vehicle, since it stores the id of
 * the logic.
 */
#include "scene/views/vehicles/transporter_view.h"

#include "buildings/places/place_components.h"
#include "scene/views/growing.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void TransporterViewEcsComponent::OnCreate() {
    if (!_clickHandlerInfo) return;
    // ClickInfo is read at the tap and not copied here, so it may be set or replaced later.
    _clickHandlerInfo->Click = [this] {
        if (ClickInfo) ClickInfo();
    };
}

void TransporterViewEcsComponent::SetOpened(bool isOpened) { ShowBought(Object(), isOpened); }

void TransporterViewEcsComponent::AddToEntity(Entity& visual) {
    _entityId = visual.GetValue<VLogicRefId>();
    visual.Set<VMovableTransform>(Tm());
    visual.Set<VTransporterView>(*this);
    visual.Set<VStateOpenedView>(Ref(*this));
}

Ref<Transform> TransporterViewEcsComponent::GetObjectWithId(const DbEntityId& id) const {
    return id == _entityId ? Ref(Tm()) : Ref<Transform>();
}

Ref<SceneObject> TransporterViewEcsComponent::GetTutorialButton() const {
    return _clickHandlerInfo ? Ref(_clickHandlerInfo->Object()) : Ref<SceneObject>();
}

} // namespace Client
