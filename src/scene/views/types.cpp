/*
 * Registers the views with the type registry, and the components through which an entity leads to
 * them. DescribeViews is the entry: it does the components first, then the arrow view, and then
 * calls one function for each further group of views. The components are all registered with
 * In::Visual.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "scene/floor.h"
#include "scene/views/runtime_view_data.h"
#include "scene/views/tutorial_arrow_object.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void TutorialArrowObjectEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<TutorialArrowObjectEcsComponent>(types, "Client.Scene.TutorialArrowObjectEcsComponent")
        .Field("_refPoint", &TutorialArrowObjectEcsComponent::_refPoint);
}

static void DescribeVisualComponents(TypeRegistry& types) {
    // Shared by the component groups below; only VRuntimeViewData is registered under another name
    // space.
    const std::string space = "Client.Buildings.Components.Visual";
    DescribeComponents<VBuildingSlot, VOpenStateView, VBuildingPurchaseView, VSectorBuildingPopupView,
        VProdBuildingManualClickPopupShown, VBuildingUpgradeView, VBuildingUpgradeBoughtView, VMiniGradeView,
        VManagerSilhouetteView, VBuildingBonus>(types, space, In::Visual);
    DescribeComponents<VProductionVisualState, VProductionState, VProgressView, VIncomeVfxView>(
        types, space, In::Visual);
    // Two of these are set by store views in their AddToEntity: VStoredResVisualState and
    // VWarehouseStoragesView.
    DescribeComponents<VStoredResVisualState, VStoredResView, VWarehouseStoragesView>(types, space, In::Visual);
    DescribeComponents<VStateOpenedView, VTransporterView, VConveyorAnimView, VTransportTradeAnimView, VGathererView,
        VGatheringPointView>(types, space, In::Visual);
    // The second one holds the _refPoint that TutorialArrowObjectEcsComponent puts on its entity.
    DescribeComponents<VTutorialObjectRefPoint, VTutorialArrow3dRefPoint>(types, space, In::Visual);
    DescribeComponents<VRuntimeViewData>(types, "Client.Core.Components", In::Visual);
}

void DescribeViews(TypeRegistry& types) {
    DescribeVisualComponents(types);
    TutorialArrowObjectEcsComponent::Describe(types);
    DescribeBuildingViews(types);
    DescribeProductionViews(types);
    DescribeManagerViews(types);
    DescribeSectorViews(types);
    DescribeStoreViews(types);
    DescribeVehicleViews(types);
}

} // namespace Client
