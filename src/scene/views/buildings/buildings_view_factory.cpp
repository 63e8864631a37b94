/*
 * Ties one building entity to its views in the scene. CreateBuildingView runs the steps in a fixed
 * order: the slot is bound first, because the body, the managers and the warehouse bubble all look
 * up VBuildingSlot through the building. A body is then spawned into the slot and bound in its
 * turn, and the children are linked to views of their own. Taps travel back through callbacks set
 * here, which call the click controllers.
 */
#include "scene/views/buildings/buildings_view_factory.h"

#include "base/log.h"
#include "buildings/model/child_components.h"
#include "buildings/model/children.h"
#include "buildings/model/storage_components.h"
#include "buildings/places/scene_places.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/bubbles/bubble_click_controller.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/input/building_click_handler.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "scene/views/buildings/opening/buy_popup_view.h"
#include "scene/views/buildings/opening/open_state_systems.h"
#include "scene/views/buildings/works_templates.h"
#include "scene/views/managers/manager_slot.h"
#include "scene/views/vehicles/transporter_view.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

// The definition is checked once, here. The private steps dereference GetBuildingSlotDef without a
// test, so they must not run for a building that has none.
void BuildingsViewFactory::CreateBuildingView(Entity& building) {
    if (!GetBuildingSlotDef(building)) return Log::Error("There is no definition for entity : {0}", building);
    if (!BindSlot(building)) return;

    const bool isSector = building.Has<CBuildingSectorType>();
    // The answer is ignored on purpose of the flow: a building without a body has been logged by
    // then, and its storages, vehicles and managers are still linked.
    if (isSector || building.Has<CBuildingProdType>()) SetVisualBuildingView(building);
    if (isSector) Populate(building);
    for (Entity& storage : building.GetValue<CChildStorages>()) LinkStorage(storage);
    for (Entity& vehicle : building.GetValue<CChildTransporters>()) LinkVehicle(vehicle);
    TakePlaces(building);
    if (building.Has<CBuildingProdType>()) LinkManagers(building);
    if (building.Has<CBuildingWarehouseType>()) LinkWarehouseBubble(building);
}

bool BuildingsViewFactory::BindSlot(Entity& building) {
    const DbEntityId& id = GetBuildingSlotDef(building)->SlotId;
    // The loop does not stop at a match. If two scene entities bear the id of the slot, both are
    // bound to the building.
    for (const Ref<SceneEcsEntity>& view : _root->EcsObjects()) {
        if (view && view->Type() == LogicType::Building && view->LogicId() == id)
            _binder.ConvertToEntity(*view, ScopeBindType::Mission, &building);
    }
    // Null covers two cases: no scene entity matched, or one was bound but carries no slot view.
    // CVisualERef on the building tells them apart, and the message then adds which view is
    // lacking.
    const auto slot = VisualContext::FirstOrDefaultView<VBuildingSlot>(building);
    if (!slot) {
        const auto* lack = building.Has<CVisualERef>() ? " with VBuildingSlot" : "";
        Log::Error("Cannot find sceneEcsEntity{2} for {0} id={1}", building, id, lack);
        return false;
    }
    slot->ClickOpen = ClickFor(building, _clicks, &BuildingsClickController::ClosedBuildingClick);
    slot->ClickInfo = ClickFor(building, _clicks, &BuildingsClickController::InfoClick);
    slot->Show();
    return true;
}

// Can be called again after a level change: if the slot already has the body of the step, nothing
// is spawned and the answer is still true. A building without CLevelIncome counts as level 1.
bool BuildingsViewFactory::SetVisualBuildingView(Entity& building) {
    const BuildingDefinition& kind = *GetBuildingSlotDef(building)->Building();
    const VisualStepDefinition* step = FindStep(kind.VisualSteps, building.GetValue<CLevelIncome>(1));
    if (!step || step->ViewTerm.empty()) {
        Log::Error("You fave no visual steps for building={0}", kind.Id);
        return false;
    }
    const Asset<Template> body = _templates.Find(step->ViewTerm);
    if (!body) {
        Log::Error("Cannot find prefab for {0} assetName={1}", building, step->ViewTerm);
        return false;
    }
    // Whatever is thrown while the slot is fetched or the body spawned and bound ends here as a
    // log entry and false, so a caller need not catch.
    try {
        const auto slot = VisualContext::FirstView<VBuildingSlot>(building);
        // The callback holds building by reference, so it is valid only during this call.
        if (!slot->HasBodyOf(body)) slot->SpawnView(body, [&](SceneEcsEntity& view) { BindBody(building, view); });
        return true;
    } catch (...) {
        Log::Exception("Giving " + step->ViewTerm + " to " + ToText(*GetBuildingSlotDef(building)));
        return false;
    }
}

// Swaps the bound body. The new one is fully bound before the visual entity of the old one is
// destroyed.
void BuildingsViewFactory::BindBody(Entity& building, SceneEcsEntity& body) {
    GetExistingComponent<BuildingViewObject>(body.Object());
    for (const auto& workers : body.Object().FindBelow<WorkersSkinRandomizationViewObject>())
        workers->SetupWorkerSkins(_templates.WorkerLooks());

    // Must be read before ConvertToEntity: afterwards the building has the new body's visual too,
    // and the lookup could return that one, which the last line would then destroy.
    Entity* before = VisualContext::FirstOrDefaultEntity<VBuildingPurchaseView>(building);
    // This is the same pair of type and id that BindSlot matches on. It is set before the body is
    // converted.
    body.SetLogic(LogicType::Building, GetBuildingSlotDef(building)->SlotId);
    const Entity& visual = _binder.ConvertToEntity(body, ScopeBindType::Mission, &building);
    // The buy button leads to the same controller method as a tap on the closed slot, which
    // BindSlot wires.
    if (const auto& popup = visual.GetValue<VSectorBuildingPopupView>())
        popup->BuyClick = ClickFor(building, _clicks, &BuildingsClickController::ClosedBuildingClick);
    for (const auto& plate : body.Object().FindBelow<BuildingClickHandler>())
        plate->Click = ClickFor(building, _clicks, &BuildingsClickController::InfoClick);
    if (before) before->Destroy();
}

// Without the trap or the skiff template nothing is populated. The lists of workers and points are
// read only once PopulateSector has succeeded.
void BuildingsViewFactory::Populate(Entity& sector) {
    const std::string& trapName = GetBuildingSlotDef(sector)->Building()->ChildTerm;
    const Asset<Template> trap = _templates.Find(trapName), skiff = _templates.Find(WorksTemplates::GathererPrefabName);
    if (!trap) return Log::Error("Cannot find prefab for {0} assetName={1}", sector, trapName);
    if (!skiff || !PopulateSector(sector, trap->Object(), skiff->Object(), _binder)) return;
    for (const Entity& child : sector.GetValue<CSectorWorkers>()) ShowWhetherChildIsOpen(child);
    for (const Entity& child : sector.GetValue<CSectorGPoints>()) ShowWhetherChildIsOpen(child);
}

// Each gets a place of their own, in the order of the definitions.
void BuildingsViewFactory::LinkManagers(Entity& building) {
    // Pairs managers with places by position. With three managers and two places, the first two
    // are linked, the third is logged and the loop ends; places left over are not touched.
    const auto slot = VisualContext::FirstView<VBuildingSlot>(building);
    const std::vector<Ref<ManagerSlotEcsComponent>> places = slot->Object().FindBelow<ManagerSlotEcsComponent>();
    auto place = places.begin();
    for (const ManagerDefinition* manager : GetBuildingSlotDef(building)->Managers()) {
        if (place == places.end()) return Log::Error("There is no place for {0} at {1}", *manager, building);
        // The iterator moves on whatever LinkManager does, so a manager whose template is missing
        // still uses up its place and the later ones do not shift.
        LinkManager(building, *manager, **place++);
    }
}

void BuildingsViewFactory::LinkManager(
    Entity& building, const ManagerDefinition& manager, ManagerSlotEcsComponent& place) {
    if (manager.PrefabName.empty())
        return Log::Error("There is no manager for {0} assetName={1}", building, manager.PrefabName);
    const Asset<Template> figure = _templates.Find(manager.PrefabName);
    if (!figure) return Log::Error("Cannot find manager prefab for {0} assetName={1}", building, manager.PrefabName);

    place.SpawnView(manager.Id, figure);
    // The callbacks keep a reference to the definition and a pointer to this factory, so both have
    // to outlive the place.
    place.Click = [this, &manager] { _clicks.ManagerClick(manager.Id); };
    // A bubble is optional here. Without one the place still answers taps on the figure.
    if (const Ref<UIBubble> bubble = BubbleOf(Ref(place)))
        bubble->BubbleClick = [this, &manager, bubble](
                                  auto type) { _bubbles.BubbleManagerClick(manager.Id, type, *bubble); };
    _binder.ConvertToEntity(*GetExistingComponent<SceneEcsEntity>(place.Object()), ScopeBindType::Mission, &building);
}

void BuildingsViewFactory::LinkWarehouseBubble(Entity& warehouse) {
    const Ref<UIBubble> bubble = BubbleOf(VisualContext::FirstOrDefaultView<VBuildingSlot>(warehouse));
    if (!bubble) return;
    // The bubble may outlast the warehouse entity, so the callback holds a weak reference and
    // ignores a tap once the entity is gone.
    bubble->BubbleClick = [this, target = EntityWeakRef(warehouse)](auto type) {
        if (Entity* living = target) _bubbles.BubbleWarehouseClick(*living, type);
    };
}

// The views are linked first, as ShowGoods finds them through the storage.
void BuildingsViewFactory::LinkStorage(Entity& storage) {
    _visuals.LinkViewsToLogic(storage, storage.GetValue<CChildId>(), LogicType::Storage);
    ShowGoods(storage, false, storage.GetValue<CWeightCapacity>());
}

void BuildingsViewFactory::LinkVehicle(Entity& vehicle) {
    _visuals.LinkViewsToLogic(vehicle, vehicle.GetValue<CChildId>(), LogicType::Transporter);
    // Shows the starting state at once, closed as well as open.
    ShowWhetherChildIsOpen(vehicle);
    ShowGoods(vehicle, true, 0);
    VisualContext::FirstView<VTransporterView>(vehicle)->ClickInfo =
        ClickFor(vehicle, _clicks, &BuildingsClickController::InfoClick);
}

// Storages pass their weight capacity, vehicles pass 0. Each view is initialized with the units
// before it gets the stored resources.
void BuildingsViewFactory::ShowGoods(const Entity& holder, bool sortAfterRemove, int capacity) const {
    if (!VisualContext::FirstOrDefaultEntity<VStoredResVisualState>(holder))
        return Log::Error("There is no component: {0} on entity {1}", "VStoredResVisualState", holder);
    for (const auto& view : VisualContext::EnumerateViewsFor<VStoredResVisualState>(holder)) {
        view->Initialize(_templates.Units(), sortAfterRemove);
        view->UpdateView(holder.GetValue<CStoredResources>(), capacity);
    }
}

} // namespace Client
