/*
 * Runs one building's plot: it switches between the closed and the open look, swaps the body and
 * passes taps on. OnCreate starts it hidden and closed and connects the click handlers; Show
 * reveals it, and SetOpened decides which of the two roots is active and which taps count.
 */
#include "scene/views/buildings/building_slot.h"

#include "framework/helpers/game_object_extensions.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void BuildingSlotEcsComponent::OnCreate() {
    _root->SetActive(false);
    if (_neverOpenedRoot) _neverOpenedRoot->SetActive(true);
    // This has to be read before SetOpened below, which may move the point beside the price;
    // afterwards the position over the building would be lost.
    _overBuilding = _refPoint->LocalPosition();
    SetOpened(false, false);

    for (const auto& handler : Object().FindBelow<BuildingClickHandler>()) {
        const bool isForClosed = handler->Tm().IsBelow(_closedRoot->Tm());
        auto& role = isForClosed ? _clickHandlerOpen : _clickHandlerInfo;
        if (!role) role = handler;
        if (role != handler && !handler->Tm().IsBelow(_openedRoot->Tm())) continue; // somebody else's
        // The callbacks are looked up at the time of the tap, so they may be assigned after
        // OnCreate. A handler of the closed look does nothing once the slot is open, and the other
        // way round.
        handler->Click = [this, isForClosed] {
            const auto& click = isForClosed ? ClickOpen : ClickInfo;
            if (_isOpened != isForClosed && click) click();
        };
    }
}

void BuildingSlotEcsComponent::AddToEntity(Entity& visual) {
    _entityId = visual.GetValue<VLogicRefId>();
    visual.Set<VTutorialObjectRefPoint>(_cameraFocusRef);
    visual.Set<VBuildingSlot>(*this);
    visual.Set<VOpenStateView>(Ref(*this));
}

void BuildingSlotEcsComponent::Show() { _root->SetActive(true); }

void BuildingSlotEcsComponent::SetOpened(bool isOpened, bool) {
    _isOpened = isOpened;
    _openedRoot->SetActive(isOpened);
    _closedRoot->SetActive(!isOpened);
    if (!_besidePrice) return;
    _refPoint->SetLocalPosition(isOpened ? _overBuilding : _besidePrice->LocalPosition());
    _refPoint->SetLocalRotation(isOpened ? Quaternion() : _besidePrice->LocalRotation());
}

void BuildingSlotEcsComponent::SpawnView(
    const Asset<Template>& body, const std::function<void(SceneEcsEntity&)>& bind) {
    const Ref<SceneObject> view = Copy(body, _viewRef.Get(), {Vec3(), Quaternion(), Vec3(1)});
    try {
        bind(*GetExistingComponent<SceneEcsEntity>(view));
    } catch (...) {
        DestroyNow(view);
        throw;
    }
    if (_view) DestroyNow(_view);
    _view = view;
    _prefab = body;
    if (_neverOpenedRoot) _neverOpenedRoot->SetActive(false);
}

Ref<Transform> BuildingSlotEcsComponent::GetObjectWithId(const DbEntityId& id) const {
    return id == _entityId ? Ref(Tm()) : Ref<Transform>();
}

// The handler for the open building is preferred while it is active; otherwise the other one is
// returned, or an empty reference if there is none.
Ref<SceneObject> BuildingSlotEcsComponent::GetTutorialButton() const {
    const auto& handler = _clickHandlerInfo && _clickHandlerInfo->IsActive() ? _clickHandlerInfo : _clickHandlerOpen;
    return handler ? Ref(handler->Object()) : Ref<SceneObject>();
}

} // namespace Client
