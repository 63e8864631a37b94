/*
 * Registers the manager slot's visual component and the two manager behaviours, with the field
 * names that the registry ties to their members. DescribeManagerViews runs all three
 * registrations.
 */
#include "animation/timelines/timeline_base.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "scene/floor.h"
#include "scene/input/building_click_handler.h"
#include "scene/views/managers/manager_figure.h"
#include "scene/views/managers/manager_slot.h"

namespace Client {

using namespace Engine;

// Only the root is registered. The manager's id, his figure and the purchased flag are set during
// play by SpawnView and SetPurchased.
void ManagerSlotEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<ManagerSlotEcsComponent>(types, "Client.Scene.Managers.ManagerSlotEcsComponent")
        .Field("_pViewRoot", &ManagerSlotEcsComponent::_pViewRoot);
}

void AutomationManagerAnimationObject::Describe(TypeRegistry& types) {
    // Optional follows _clickHandlerInfo, which OnCreate accepts as missing. OnEnable enters
    // _timeline without a check, so that one must be set.
    BehaviourType<AutomationManagerAnimationObject>(
        types, "Client.Scene.Managers.Views.AutomationManagerAnimationObject")
        .Field("_timeline", &AutomationManagerAnimationObject::_timeline)
        .Field("_VFXs", &AutomationManagerAnimationObject::_VFXs)
        .Field("_clickHandlerInfo", &AutomationManagerAnimationObject::_clickHandlerInfo)
        .Optional();
}

void DescribeManagerViews(TypeRegistry& types) {
    DescribeComponents<VManagerSlot>(types, "Client.Managers.Components.Visual", In::Visual);
    ManagerSlotEcsComponent::Describe(types);
    AutomationManagerAnimationObject::Describe(types);
}

} // namespace Client
