#pragma once

#include "buildings/model/production_components.h"
#include "ecs/components/component.h"
#include "engine/scene/transform.h"

// How systems and screens get from a building, a storage or a vehicle to what shows it. A behaviour sets its component
// when it is bound; whoever uses one includes the behaviour's own header.
//
//     for (const auto& view : VisualContext::EnumerateViewsFor<VOpenStateView>(building)) view->SetOpened(true, false);
//
// Those that give places to the logic stand in buildings/places.
namespace Client {

template <class View> using ViewComponent = ValueComponent<Engine::Ref<View>>;

// Of a building's slot and body
struct VBuildingSlot : ViewComponent<class BuildingSlotEcsComponent> {};
struct VOpenStateView : ViewComponent<class IOpenStateView> {}; // storages have it too
struct VBuildingPurchaseView : ViewComponent<class BuildingViewObject> {};
struct VSectorBuildingPopupView : ViewComponent<class BuyPopupViewEcsComponent> {};
struct VProdBuildingManualClickPopupShown : IComponent {}; // beside it: the player has asked for that price
struct VBuildingUpgradeView : ViewComponent<class BuildingUpgradeAvailableEcsComponent> {};
struct VBuildingUpgradeBoughtView : ViewComponent<class BuildingViewObject> {};
struct VMiniGradeView : ViewComponent<class GradePerformEcsComponent> {};
struct VManagerSilhouetteView : ViewComponent<class ManagerHireAvailableEcsComponent> {};
struct VBuildingBonus : ViewComponent<class BonusMultiplierSlotEcsComponent> {};

// Of its work
struct VProductionVisualState : ViewComponent<class IProductionVisualState> {};
struct VProductionState : ValueComponent<ProductionVisualState> {}; // beside it: what that view was told last
struct VProgressView : ViewComponent<class ProgressViewEcsComponent> {};
struct VIncomeVfxView : ViewComponent<class IncomeVfxEcsComponent> {};

// Of goods
struct VStoredResVisualState : ViewComponent<class IStoredResVisualState> {};
struct VStoredResView : ViewComponent<class StoredResEcsComponent> {};
struct VWarehouseStoragesView : ViewComponent<class WarehouseStoragesViewEcsComponent> {};

// Of vehicles, skiffs and traps
struct VStateOpenedView : ViewComponent<class IStateOpenedView> {};
struct VTransporterView : ViewComponent<class TransporterViewEcsComponent> {};
struct VConveyorAnimView : ViewComponent<class ConveyorAnimViewEcsComponent> {};
struct VTransportTradeAnimView : ViewComponent<class TransportTradeAnimViewEcsComponent> {};
struct VGathererView : ViewComponent<class GathererViewEcsComponent> {};
struct VGatheringPointView : ViewComponent<class GatheringPointViewEcsComponent> {};

// Where the tutorial looks and points
struct VTutorialObjectRefPoint : ViewComponent<Engine::Transform> {};
struct VTutorialArrow3dRefPoint : ViewComponent<Engine::Transform> {};

} // namespace Client
