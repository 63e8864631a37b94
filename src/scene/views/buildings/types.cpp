/*
 * Describes the building behaviours to the type registry: for each class a type name, and for its
 * fields a name with a pointer to the member. Optional applies to the field just before it.
 * DescribeBuildingViews is the single entry that runs all the descriptions. They are static
 * members of their classes, which is what lets them point at private fields.
 */
#include "engine/scene/behaviour_type.h"
#include "framework/sound/sound_service.h"
#include "scene/floor.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/buildings/opening/buy_popup_view.h"
#include "scene/views/buildings/opening/opened_view_object.h"
#include "scene/views/buildings/upgrading/building_markers.h"
#include "scene/views/buildings/upgrading/building_upgrade_bought_view.h"
#include "scene/views/buildings/upgrading/grade_perform.h"
#include "scene/views/buildings/workers_skin_randomization.h"

namespace Client {

using namespace Engine;

// Four fields of the slot may be left out: the root for never opened, the one beside the price,
// and the two click handlers. Code that uses them has to expect them to be empty.
void BuildingSlotEcsComponent::Describe(TypeRegistry& types) {
    using Slot = BuildingSlotEcsComponent;
    BehaviourType<Slot>(types, "Client.Scene.Buildings.BuildingSlotEcsComponent")
        .Field("_root", &Slot::_root)
        .Field("_openedRoot", &Slot::_openedRoot)
        .Field("_closedRoot", &Slot::_closedRoot)
        .Field("_neverOpenedRoot", &Slot::_neverOpenedRoot)
        .Optional()
        .Field("_viewRef", &Slot::_viewRef)
        .Field("_moneyFxPos", &Slot::_moneyFxPos)
        .Field("_cameraFocusRef", &Slot::_cameraFocusRef)
        .Field("_refPoint", &Slot::_refPoint)
        .Field("_besidePrice", &Slot::_besidePrice)
        .Optional()
        .Field("_clickHandlerInfo", &Slot::_clickHandlerInfo)
        .Optional()
        .Field("_clickHandlerOpen", &Slot::_clickHandlerOpen)
        .Optional();
}

void BuildingViewObject::Describe(TypeRegistry& types) {
    BehaviourType<BuildingViewObject>(types, "Client.Scene.Buildings.BuildingViewObject")
        .Field("_hideWhenClosed", &BuildingViewObject::_hideWhenClosed);
}

// The type name has an extra Views part that the other names here lack. Such names are plain
// strings, so renaming a class or namespace does not change them.
void WorkersSkinRandomizationViewObject::Describe(TypeRegistry& types) {
    using View = WorkersSkinRandomizationViewObject;
    BehaviourType<View>(types, "Client.Scene.Buildings.Views.WorkersSkinRandomizationViewObject")
        .Field("_renderers", &View::_renderers);
}

// The particles and the animation are optional, and SetOpened tests both before playing them. The
// three roots are not, and Show uses them without a test. The sound is not marked either, but
// SetOpened skips it if it has no clip.
void OpenedViewObject::Describe(TypeRegistry& types) {
    using View = OpenedViewObject;
    BehaviourType<View>(types, "Client.Scene.Buildings.OpenedViewObject")
        .Field("_openedRoot", &View::_openedRoot)
        .Field("_closedEnoughRoot", &View::_closedEnoughRoot)
        .Field("_closedNotEnoughRoot", &View::_closedNotEnoughRoot)
        .Field("_openParticles", &View::_openParticles)
        .Optional()
        .Field("_openAnimation", &View::_openAnimation)
        .Optional()
        .Field("_soundRef", &View::_soundRef);
}

// Nothing is optional here, because the popup uses the container, the button and the label without
// testing them.
void BuyPopupViewEcsComponent::Describe(TypeRegistry& types) {
    using Popup = BuyPopupViewEcsComponent;
    BehaviourType<Popup>(types, "Client.Scene.Buildings.BuyPopupViewEcsComponent")
        .Field("_container", &Popup::_container)
        .Field("_buyButton", &Popup::_buyButton)
        .Field("_txCost", &Popup::_txCost);
}

// Only the parent for the state without an upgrade may be missing.
void BuildingUpgradeAvailableEcsComponent::Describe(TypeRegistry& types) {
    using Marker = BuildingUpgradeAvailableEcsComponent;
    BehaviourType<Marker>(types, "Client.Scene.Buildings.BuildingUpgradeAvailableEcsComponent")
        .Field("_canUpgradeParent", &Marker::_canUpgradeParent)
        .Field("_noUpgradeParent", &Marker::_noUpgradeParent)
        .Optional();
}

void ManagerHireAvailableEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<ManagerHireAvailableEcsComponent>(types, "Client.Scene.Buildings.ManagerHireAvailableEcsComponent")
        .Field("_managerSilhouette", &ManagerHireAvailableEcsComponent::_managerSilhouette);
}

// Each effect may be left out on its own, while its cooldown stays a required field.
void BuildingUpgradeBoughtViewObject::Describe(TypeRegistry& types) {
    using View = BuildingUpgradeBoughtViewObject;
    BehaviourType<View>(types, "Client.Scene.Buildings.BuildingUpgradeBoughtViewObject")
        .Field("_upgIncomeVFX", &View::_upgIncomeVFX)
        .Optional()
        .Field("_pulseIncomeCooldown", &View::_pulseIncomeCooldown)
        .Field("_upgTimeVFX", &View::_upgTimeVFX)
        .Optional()
        .Field("_pulseTimeCooldown", &View::_pulseTimeCooldown);
}

// The bodies and the animation are required and only the particles are optional.
// CheckWorksTemplates separately checks that the body named by a production building's step is
// there.
void GradePerformEcsComponent::Describe(TypeRegistry& types) {
    using Looks = GradePerformEcsComponent;
    BehaviourType<Looks>(types, "Client.Scene.Buildings.GradePerformEcsComponent")
        .Field("_bodies", &Looks::_bodies)
        .Field("_gradeAnimation", &Looks::_gradeAnimation)
        .Field("_gradeParticles", &Looks::_gradeParticles)
        .Optional();
}

// A behaviour added to this file also needs its line here, or this function will not describe it.
void DescribeBuildingViews(TypeRegistry& types) {
    BuildingSlotEcsComponent::Describe(types);
    BuildingViewObject::Describe(types);
    WorkersSkinRandomizationViewObject::Describe(types);
    OpenedViewObject::Describe(types);
    BuyPopupViewEcsComponent::Describe(types);
    BuildingUpgradeAvailableEcsComponent::Describe(types);
    ManagerHireAvailableEcsComponent::Describe(types);
    BuildingUpgradeBoughtViewObject::Describe(types);
    GradePerformEcsComponent::Describe(types);
}

} // namespace Client
