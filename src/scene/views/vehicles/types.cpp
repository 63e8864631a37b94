/*
 * Registers the behaviours of vehicles: each Describe gives a type name and ties names of fields
 * to members, and DescribeVehicleViews calls them after describing the component VBeltCrateView.
 * The names are plain strings, so renaming a class or member in C++ does not change them. Being
 * static members, these functions can reach the private fields.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "scene/floor.h"
#include "scene/views/vehicles/belt_crate_view.h"
#include "scene/views/vehicles/conveyor_anim_view.h"
#include "scene/views/vehicles/transport_trade_anim_view.h"
#include "scene/views/vehicles/transporter_view.h"
#include "scene/views/vehicles/wake.h"

namespace Client {

using namespace Engine;

// The click handler is optional, which is why OnCreate and GetTutorialButton test for it. The id
// of the entity gets no field, as AddToEntity fills it in.
void TransporterViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<TransporterViewEcsComponent>(types, "Client.Scene.Transport.TransporterViewEcsComponent")
        .Field("_clickHandlerInfo", &TransporterViewEcsComponent::_clickHandlerInfo)
        .Optional();
}

// Only the foam is a field; the last place is taken from the transform in OnStart.
void Wake::Describe(TypeRegistry& types) {
    BehaviourType<Wake>(types, "Client.Scene.Transport.Wake").Field("_foam", &Wake::_foam);
}

void BeltCrateViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<BeltCrateViewEcsComponent>(types, "Client.Scene.Transport.BeltCrateViewEcsComponent")
        .Field("_crate", &BeltCrateViewEcsComponent::_crate);
}

// Check is registered along with the fields. The rests of the derricks and the two cancellation
// sources belong to the running view and are not fields.
void ConveyorAnimViewEcsComponent::Describe(TypeRegistry& types) {
    using View = ConveyorAnimViewEcsComponent;
    BehaviourType<View>(types, "Client.AnimationSystem.EcsComponents.ConveyorAnimViewEcsComponent")
        .Field("_craneParent", &View::_craneParent)
        .Field("_rotOffset", &View::_rotOffset)
        .Field("_target", &View::_target)
        .Field("_forwardConstraintTr", &View::_forwardConstraintTr)
        .Field("_backConstraintTr", &View::_backConstraintTr)
        .Field("_topConstraintTr", &View::_topConstraintTr)
        .Field("_downConstraintTr", &View::_downConstraintTr)
        .Field("_rotStartPosTr", &View::_rotStartPosTr)
        .Field("_resBagUnloadPos", &View::_resBagUnloadPos)
        .Field("_loadTargetOffset", &View::_loadTargetOffset)
        .Field("_unloadTargetOffsetY", &View::_unloadTargetOffsetY)
        .Field("_craneResBag", &View::_craneResBag)
        .Field("_unloadedResBag", &View::_unloadedResBag)
        .Field("_unloadCranes", &View::_unloadCranes)
        .Field("_unloadCranesBags", &View::_unloadCranesBags)
        .Check(&View::Check);
}

// The start positions stay out, because OnCreate reads them from the body, truck and lift, which
// therefore have to be set by then. The three speeds are 2 by their declaration unless a field
// changes them.
void TransportTradeAnimViewEcsComponent::Describe(TypeRegistry& types) {
    using View = TransportTradeAnimViewEcsComponent;
    BehaviourType<View>(types, "Client.AnimationSystem.EcsComponents.TransportTradeAnimViewEcsComponent")
        .Field("_bodyTr", &View::_bodyTr)
        .Field("_leftConstraintTr", &View::_leftConstraintTr)
        .Field("_rightConstraintTr", &View::_rightConstraintTr)
        .Field("_truckTr", &View::_truckTr)
        .Field("_forwardConstraintTr", &View::_forwardConstraintTr)
        .Field("_backConstraintTr", &View::_backConstraintTr)
        .Field("_liftTr", &View::_liftTr)
        .Field("_topConstraintTr", &View::_topConstraintTr)
        .Field("_downConstraintTr", &View::_downConstraintTr)
        .Field("_bodySpeed", &View::_bodySpeed)
        .Field("_truckSpeed", &View::_truckSpeed)
        .Field("_liftSpeed", &View::_liftSpeed);
}

void DescribeVehicleViews(TypeRegistry& types) {
    DescribeComponents<VBeltCrateView>(types, "Client.Buildings.Components.Visual", In::Visual);
    TransporterViewEcsComponent::Describe(types);
    Wake::Describe(types);
    BeltCrateViewEcsComponent::Describe(types);
    ConveyorAnimViewEcsComponent::Describe(types);
    TransportTradeAnimViewEcsComponent::Describe(types);
}

} // namespace Client
