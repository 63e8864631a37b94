#include "scene/ambient/types.h"

#include "analytics/analytics_manager.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/describe_components.h"
#include "engine/drawing/shapes/body.h"
#include "engine/drawing/shapes/rig.h"
#include "engine/scene/behaviour_type.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "scene/ambient/animals/animal_animators.h"
#include "scene/ambient/animals/animal_object.h"
#include "scene/ambient/animals/animal_walkers.h"
#include "scene/ambient/dynamic_props.h"
#include "scene/ambient/interactable_object.h"
#include "scene/ambient/motion/animated_walker.h"
#include "scene/ambient/motion/crane_rope.h"
#include "scene/ambient/motion/endless_motions.h"
#include "scene/ambient/motion/skeletal_event_active_sprite.h"
#include "scene/ambient/motion/tween_object_facade.h"
#include "scene/ambient/visual_events.h"
#include "scene/views/production/income_vfx.h"
#include "ui/controls/ui_bubble.h"

namespace Client {

using namespace Engine;

void InteractableObject::Describe(TypeRegistry& types) {
    BehaviourType<InteractableObject>(types, "Client.Scene.InteractableObject")
        .Field("_animatorActor", &InteractableObject::_animatorActor)
        .Field("_interactionAnimation", &InteractableObject::_interactionAnimation)
        .Field("_startInteractionAnimation", &InteractableObject::_startInteractionAnimation)
        .Field("_endInteractionAnimation", &InteractableObject::_endInteractionAnimation)
        .Field("_animalObject", &InteractableObject::_animalObject)
        .Optional()
        .Field("_interactionId", &InteractableObject::_interactionId)
        .Field("_uiBubble", &InteractableObject::_uiBubble)
        .Optional()
        .Field("_incomeVFX", &InteractableObject::_incomeVFX)
        .Optional()
        .Check(&InteractableObject::Check)
        .Inject(&InteractableObject::Construct);
}

void DynamicPropsEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<DynamicPropsEcsComponent>(types, "Client.Scene.Props.DynamicPropsEcsComponent")
        .Field("_type", &DynamicPropsEcsComponent::_type)
        .Field("_tilemap", &DynamicPropsEcsComponent::_tilemap)
        .Field("_buildingCleanupRadius", &DynamicPropsEcsComponent::_buildingCleanupRadius)
        .Field("_posOffset", &DynamicPropsEcsComponent::_posOffset)
        .Field("_fillTile", &DynamicPropsEcsComponent::_fillTile);
}

void VisualEventsComponent::Describe(TypeRegistry& types) {
    BehaviourType<VisualEventsComponent>(types, "Client.VisualEvents.Scene.VisualEventsComponent");
}

// Animals

void AnimalObject::Describe(TypeRegistry& types) {
    BehaviourType<AnimalObject>(types, "Client.Scene.Animals.AnimalObject")
        .Field("_playAtAwake", &AnimalObject::_playAtAwake)
        .Field("_looped", &AnimalObject::_looped)
        .Field("_loopDelay", &AnimalObject::_loopDelay);
}

void AnimalAnimator::Describe(TypeRegistry& types) {
    BehaviourType<AnimalAnimator>(types, "Client.Scene.Animals.Actors.AnimalAnimator")
        .Field("_hasIdle", &AnimalAnimator::_hasIdle)
        .Field("_hasActions", &AnimalAnimator::_hasActions);
}

void CatAnimator::Describe(TypeRegistry& types) {
    BehaviourType<CatAnimator, AnimalAnimator>(types, "Client.Scene.Animals.Actors.CatAnimator")
        .Field("_animatorActor", &CatAnimator::_animatorActor)
        .Field("_animationTriggers", &CatAnimator::_animationTriggers);
}

void AnimalSplineWalker::Describe(TypeRegistry& types) {
    BehaviourType<AnimalSplineWalker>(types, "Client.Scene.Animals.Actors.AnimalSplineWalker")
        .Field("_walker", &AnimalSplineWalker::_walker);
}

void AnimalRandomArea::Describe(TypeRegistry& types) {
    BehaviourType<AnimalRandomArea>(types, "Client.Scene.Animals.AnimalRandomArea")
        .Field("_size", &AnimalRandomArea::_size);
}

void AnimalRandomAreaWalker::Describe(TypeRegistry& types) {
    BehaviourType<AnimalRandomAreaWalker>(types, "Client.Scene.Animals.Actors.AnimalRandomAreaWalker")
        .Field("_circleArea", &AnimalRandomAreaWalker::_circleArea)
        .Field("_speed", &AnimalRandomAreaWalker::_speed)
        .Field("_randomPointAtStart", &AnimalRandomAreaWalker::_randomPointAtStart)
        .Field("_randomRotAtStart", &AnimalRandomAreaWalker::_randomRotAtStart);
}

void NodeLink::Describe(TypeRegistry& types) {
    BehaviourType<NodeLink>(types, "Client.Scene.Animals.NodeLink").Field("_end", &NodeLink::End);
}

void AnimalTargetWalker::Describe(TypeRegistry& types) {
    BehaviourType<AnimalTargetWalker>(types, "Client.Scene.Animals.Actors.AnimalTargetWalker")
        .Field("_targetPoints", &AnimalTargetWalker::_targetPoints)
        .Field("_movingSpeed", &AnimalTargetWalker::_movingSpeed)
        .Field("_rotationSpeed", &AnimalTargetWalker::_rotationSpeed)
        .Field("_randomTargetAtStart", &AnimalTargetWalker::_randomTargetAtStart)
        .Field("_randomRotAtStart", &AnimalTargetWalker::_randomRotAtStart);
}

// Motion

void AnimatedWalkerObjectFacade::Describe(TypeRegistry& types) {
    BehaviourType<AnimatedWalkerObjectFacade>(types, "Client.Scene.Buildings.Views.Facades.AnimatedWalkerObjectFacade")
        .Field("_parent", &AnimatedWalkerObjectFacade::_parent)
        .Field("_animation", &AnimatedWalkerObjectFacade::_animation)
        .Field("_walker", &AnimatedWalkerObjectFacade::_walker)
        .Field("_mirrorAnimation", &AnimatedWalkerObjectFacade::_mirrorAnimation);
}

void TweenObjectFacade::Describe(TypeRegistry& types) {
    BehaviourType<TweenObjectFacade>(types, "Client.Scene.Buildings.Views.Facades.TweenObjectFacade")
        .Field("_rootGo", &TweenObjectFacade::_rootGo)
        .Field("_tweens", &TweenObjectFacade::_tweens);
}

void RandomObjectAnimationComponent::Describe(TypeRegistry& types) {
    BehaviourType<RandomObjectAnimationComponent>(
        types, "Client.Scene.Buildings.Views.AnimationComponents.RandomObjectAnimationComponent")
        .Field("_animObj", &RandomObjectAnimationComponent::_animObj)
        .Field("_idleAnimName", &RandomObjectAnimationComponent::_idleAnimName)
        .Field("_actionAnimName", &RandomObjectAnimationComponent::_actionAnimName)
        .Field("_idleTimeSec", &RandomObjectAnimationComponent::_idleTimeSec)
        .Field("_delayAfterSpawn", &RandomObjectAnimationComponent::_delayAfterSpawn);
}

void RotateAnimationSequence::Describe(TypeRegistry& types) {
    BehaviourType<RotateAnimationSequence>(
        types, "Client.Scene.Buildings.Views.AnimationComponents.RotateAnimationSequence")
        .Field("_transform", &RotateAnimationSequence::_transform)
        .Field("_initial", &RotateAnimationSequence::_initial)
        .Field("_target", &RotateAnimationSequence::_target)
        .Field("_toTarget", &RotateAnimationSequence::_toTarget)
        .Field("_toInitial", &RotateAnimationSequence::_toInitial)
        .Field("_duration", &RotateAnimationSequence::_duration)
        .Field("_toTargetEase", &RotateAnimationSequence::_toTargetEase)
        .Field("_toInitialEase", &RotateAnimationSequence::_toInitialEase)
        .Field("_loopType", &RotateAnimationSequence::_loopType);
}

void SkeletalEventActiveSpriteComponent::Describe(TypeRegistry& types) {
    BehaviourType<SkeletalEventActiveSpriteComponent>(
        types, "Client.Scene.Buildings.Views.AnimationComponents.SkeletalEventActiveSpriteComponent")
        .Field("_skeletonAnimation", &SkeletalEventActiveSpriteComponent::_skeletonAnimation)
        .Field("_startEventName", &SkeletalEventActiveSpriteComponent::_startEventName)
        .Field("_go", &SkeletalEventActiveSpriteComponent::_go);
}

void TimelineRandomViewObject::Describe(TypeRegistry& types) {
    BehaviourType<TimelineRandomViewObject>(types, "Client.Scene.Buildings.TimelineRandomViewObject")
        .Field("_director", &TimelineRandomViewObject::_director)
        .Field("_timelines", &TimelineRandomViewObject::_timelines);
}

void CraneRope::Describe(TypeRegistry& types) {
    BehaviourType<CraneRope>(types, "Client.Scene.Buildings.PortalCrane.CraneRope")
        .Field("_top", &CraneRope::_top)
        .Field("_bottom", &CraneRope::_bottom);
}

void PortalCraneAnimation::Describe(TypeRegistry& types) {
    BehaviourType<PortalCraneAnimation>(types, "Client.Scene.Buildings.PortalCrane.PortalCraneAnimation")
        .Field("_animator", &PortalCraneAnimation::_animator);
}

void DescribeAmbient(TypeRegistry& types) {
    DescribeComponents<VDynamicProps, VDynamicPropsCleanAlwaysDone, VDynamicPropsCleanBuiltDone>(
        types, "Client.Mission.Components.Visual", In::Visual);
    DescribeComponents<VVisualEvents>(types, "Client.VisualEvents.Components", In::Visual);
    VisualEventsComponent::Describe(types);
    NodeLink::Describe(types);
    InteractableObject::Describe(types);
    DynamicPropsEcsComponent::Describe(types);
    AnimalObject::Describe(types);
    AnimalAnimator::Describe(types);
    CatAnimator::Describe(types);
    AnimalSplineWalker::Describe(types);
    AnimalRandomArea::Describe(types);
    AnimalRandomAreaWalker::Describe(types);
    AnimalTargetWalker::Describe(types);
    AnimatedWalkerObjectFacade::Describe(types);
    TweenObjectFacade::Describe(types);
    RandomObjectAnimationComponent::Describe(types);
    RotateAnimationSequence::Describe(types);
    SkeletalEventActiveSpriteComponent::Describe(types);
    TimelineRandomViewObject::Describe(types);
    CraneRope::Describe(types);
    PortalCraneAnimation::Describe(types);
}

} // namespace Client
