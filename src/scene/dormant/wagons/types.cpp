/*
 * Gives a TypeRegistry the names of the wagon types and pairs each described field with a pointer
 * to its member. DescribeWagons runs the whole set: first the entity components, then the Describe
 * function of each behaviour. A string and its member are tied together only here, so renaming the
 * member in C++ leaves the string as it was.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "scene/dormant/floor.h"
#include "scene/dormant/wagons/wagon_fx.h"
#include "scene/dormant/wagons/wagon_views.h"

namespace Client {

using namespace Engine;

// As a static member it can reach the private fields and the private DirectionData.
void WagonViewEcsComponent::Describe(TypeRegistry& types) {
    using View = WagonViewEcsComponent;
    // _pDirections is a list of these, so the element type has a description of its own.
    types.Describe<DirectionData>("Client.Scene.Wagon.WagonViewEcsComponent.DirectionData")
        .Member("root", &DirectionData::Root)
        .Member("animationStandard", &DirectionData::AnimationStandard)
        .Member("animationGold", &DirectionData::AnimationGold)
        .Member("idleAnimation", &DirectionData::IdleAnimation)
        .Member("moveAnimation", &DirectionData::MoveAnimation)
        .Member("resourceFxRef", &DirectionData::ResourceFxRef)
        .Member("particleGlowStandart", &DirectionData::ParticleGlowStandart)
        .Member("particleGlowGold", &DirectionData::ParticleGlowGold)
        .Member("particles", &DirectionData::Particles);
    // What is left out, such as _isMoving or _prevPosition, is state that changes as the wagon
    // runs.
    BehaviourType<View>(types, "Client.Scene.Wagon.WagonViewEcsComponent")
        .Field("_goldDefaultSkin", &View::_goldDefaultSkin)
        .Field("_emptySkin", &View::_emptySkin)
        .Field("_fullSkin", &View::_fullSkin)
        .Field("_initialDirection", &View::_initialDirection)
        .Field("_pDirections", &View::_pDirections)
        .Field("_refOverlay", &View::_refOverlay)
        .Field("_sortingGroup", &View::_sortingGroup)
        .Check(&View::Check);
}

void WagonStateEcsView::Describe(TypeRegistry& types) {
    // The sorting order and the position are not described, as callers set them through the view's
    // interface.
    BehaviourType<WagonStateEcsView>(types, "Client.Scene.Wagon.WagonStateEcsView")
        .Field("_vfx", &WagonStateEcsView::_vfx);
}

void WagonFxObject::Describe(TypeRegistry& types) {
    // Check goes along with the fields because _fireDelay must be above 0.
    BehaviourType<WagonFxObject>(types, "Client.Scene.Wagon.WagonFxObject")
        .Field("_start", &WagonFxObject::_start)
        .Field("_end", &WagonFxObject::_end)
        .Field("_height", &WagonFxObject::_height)
        .Field("_movableObject", &WagonFxObject::_movableObject)
        .Field("_duration", &WagonFxObject::_duration)
        .Field("_rotationScale", &WagonFxObject::_rotationScale)
        .Field("_middleScale", &WagonFxObject::_middleScale)
        .Field("_ease", &WagonFxObject::_ease)
        .Field("_fireDelay", &WagonFxObject::_fireDelay)
        .Check(&WagonFxObject::Check);
}

void WagonFxEcsComponent::Describe(TypeRegistry& types) {
    // Both are of the same type; PlayLoad moves the start of the first, PlayUnload the end of the
    // second.
    BehaviourType<WagonFxEcsComponent>(types, "Client.Scene.Wagon.WagonFxEcsComponent")
        .Field("_loadFx", &WagonFxEcsComponent::_loadFx)
        .Field("_unloadFx", &WagonFxEcsComponent::_unloadFx);
}

void DescribeWagons(TypeRegistry& types) {
    // These three are components of entities and not behaviours, so they are described together
    // under one common prefix.
    DescribeComponents<VWagonView, VWagonFx, VWagonLoadedResources>(
        types, "Client.Buildings.Components.Visual", In::Visual);
    WagonViewEcsComponent::Describe(types);
    WagonStateEcsView::Describe(types);
    WagonFxObject::Describe(types);
    WagonFxEcsComponent::Describe(types);
}

} // namespace Client
