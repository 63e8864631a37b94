/*
 * Registers the behaviours and components of the dormant scene code with a TypeRegistry.
 * DescribeDormantScene, at the end, is the entry point: it describes the components first and then
 * calls the Describe of each behaviour defined above it. Every Describe gives its type a
 * registered name, and most pair further names with pointers to members. They are static members,
 * which lets them name private fields. A new behaviour needs both its Describe and a call in
 * DescribeDormantScene; a new field needs a line in its Describe.
 */
#include "ecs/components/describe_components.h"
#include "engine/drawing/shapes/rig.h"
#include "engine/scene/behaviour_type.h"
#include "scene/dormant/animals.h"
#include "scene/dormant/camera_size.h"
#include "scene/dormant/disabled_buildings_props.h"
#include "scene/dormant/effects/fire_wiggle.h"
#include "scene/dormant/effects/parabola_fly.h"
#include "scene/dormant/effects/small_effects.h"
#include "scene/dormant/floor.h"
#include "scene/dormant/golden_ship.h"
#include "scene/dormant/info/info_views.h"
#include "scene/dormant/motion/animated_walker.h"
#include "scene/dormant/motion/endless_motions.h"
#include "scene/dormant/motion/event_start_effect.h"
#include "scene/dormant/motion/skeletal_event_active_sprite.h"
#include "scene/dormant/motion/tween_object_facade.h"
#include "scene/dormant/overlays/scene_overlay.h"
#include "scene/dormant/phases/particle_view.h"
#include "scene/dormant/phases/switching_views.h"
#include "scene/dormant/phases/tween_views.h"
#include "scene/dormant/planter_view.h"
#include "scene/dormant/view_objects.h"
#include "scene/dormant/visual_events.h"

namespace Client {

using namespace Engine;

// Creatures, figures and things that move

void AnimalRandomArea::Describe(TypeRegistry& types) {
    // The name in quotes is separate from the C++ one: renaming the class or a member leaves it as
    // it is, and a changed string changes what is registered.
    BehaviourType<AnimalRandomArea>(types, "Client.Scene.Animals.AnimalRandomArea")
        .Field("_size", &AnimalRandomArea::_size);
}

void AnimalRandomAreaWalker::Describe(TypeRegistry& types) {
    // Registered a level deeper than AnimalRandomArea, under Animals.Actors. The path in the name
    // need not match the C++ namespace, which is Client for both.
    BehaviourType<AnimalRandomAreaWalker>(types, "Client.Scene.Animals.Actors.AnimalRandomAreaWalker")
        .Field("_circleArea", &AnimalRandomAreaWalker::_circleArea)
        .Field("_speed", &AnimalRandomAreaWalker::_speed)
        .Field("_randomPointAtStart", &AnimalRandomAreaWalker::_randomPointAtStart)
        .Field("_randomRotAtStart", &AnimalRandomAreaWalker::_randomRotAtStart);
}

void AnimatedWalkerObjectFacade::Describe(TypeRegistry& types) {
    BehaviourType<AnimatedWalkerObjectFacade>(types, "Client.Scene.Buildings.Views.Facades.AnimatedWalkerObjectFacade")
        .Field("_parent", &AnimatedWalkerObjectFacade::_parent)
        .Field("_animation", &AnimatedWalkerObjectFacade::_animation)
        .Field("_walker", &AnimatedWalkerObjectFacade::_walker)
        .Field("_mirrorAnimation", &AnimatedWalkerObjectFacade::_mirrorAnimation);
}

void RandomObjectAnimationComponent::Describe(TypeRegistry& types) {
    // _flow is left out, as OnEnable replaces it each time. Both ranges are in seconds:
    // _delayAfterSpawn gives the first pause after each enabling, not just after a spawn, and
    // _idleTimeSec gives the ones that follow.
    BehaviourType<RandomObjectAnimationComponent>(
        types, "Client.Scene.Buildings.Views.AnimationComponents.RandomObjectAnimationComponent")
        .Field("_animObj", &RandomObjectAnimationComponent::_animObj)
        .Field("_idleAnimName", &RandomObjectAnimationComponent::_idleAnimName)
        .Field("_actionAnimName", &RandomObjectAnimationComponent::_actionAnimName)
        .Field("_idleTimeSec", &RandomObjectAnimationComponent::_idleTimeSec)
        .Field("_delayAfterSpawn", &RandomObjectAnimationComponent::_delayAfterSpawn);
}

void TimelineRandomViewObject::Describe(TypeRegistry& types) {
    // _timelines may be empty: Update then changes nothing and the player stays with its own
    // scene. _director is needed in any case, as OnEnable plays it.
    BehaviourType<TimelineRandomViewObject>(types, "Client.Scene.Buildings.TimelineRandomViewObject")
        .Field("_director", &TimelineRandomViewObject::_director)
        .Field("_timelines", &TimelineRandomViewObject::_timelines);
}

void RotateAnimationSequence::Describe(TypeRegistry& types) {
    // One round takes _toTarget, _toInitial and _duration added together: with 1, 1 and 3 seconds
    // it lasts 5. _initial is also the pose that OnDisable restores. _sequence is left out because
    // OnEnable builds it from these fields.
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

void TweenObjectFacade::Describe(TypeRegistry& types) {
    // _startPositions is left out, as OnCreate fills it from the tweens. _rootGo is a list of its
    // own that only SetActive uses, and need not match _tweens in length.
    BehaviourType<TweenObjectFacade>(types, "Client.Scene.Buildings.Views.Facades.TweenObjectFacade")
        .Field("_rootGo", &TweenObjectFacade::_rootGo)
        .Field("_tweens", &TweenObjectFacade::_tweens);
}

void SkeletalEventActiveSpriteComponent::Describe(TypeRegistry& types) {
    // _go is shown only when an event's name equals _startEventName exactly. Every other event of
    // the clip player hides it, so an extra event in a clip cuts the showing short.
    BehaviourType<SkeletalEventActiveSpriteComponent>(
        types, "Client.Scene.Buildings.Views.AnimationComponents.SkeletalEventActiveSpriteComponent")
        .Field("_skeletonAnimation", &SkeletalEventActiveSpriteComponent::_skeletonAnimation)
        .Field("_startEventName", &SkeletalEventActiveSpriteComponent::_startEventName)
        .Field("_go", &SkeletalEventActiveSpriteComponent::_go);
}

void EventStartEffectComponent::Describe(TypeRegistry& types) {
    using Effect = EventStartEffectComponent;
    // Optional applies to the field before it, here _disableNotifier, which OnCreate tests before
    // it subscribes. An empty _endEventName is allowed too: then no event ends the particles. If
    // both names were equal, the event would only start them, as the start is compared first.
    BehaviourType<Effect>(types, "Client.Scene.Buildings.EventStartEffectComponent")
        .Field("_skeletalAnimation", &Effect::_skeletalAnimation)
        .Field("_startEventName", &Effect::_startEventName)
        .Field("_endEventName", &Effect::_endEventName)
        .Field("_particleSystem", &Effect::_particleSystem)
        .Field("_disableNotifier", &Effect::_disableNotifier)
        .Optional();
}

// Decorations that follow the phases of a building's work

void ProductionVisualBezierWalkerObject::Describe(TypeRegistry& types) {
    // _inPostCycle is applied in BeginPrecycleBeforeLoad, so it covers the time when the next unit
    // is fetched. _walks stays out, being only the memory of the last phase.
    BehaviourType<ProductionVisualBezierWalkerObject>(
        types, "Client.Scene.Buildings.Views.ProductionVisualBezierWalkerObject")
        .Field("_walker", &ProductionVisualBezierWalkerObject::_walker)
        .Field("_inProduction", &ProductionVisualBezierWalkerObject::_inProduction)
        .Field("_inPostCycle", &ProductionVisualBezierWalkerObject::_inPostCycle)
        .Field("_inIdle", &ProductionVisualBezierWalkerObject::_inIdle);
}

void ProductionVisualGameObjectEnablerObject::Describe(TypeRegistry& types) {
    // _component may be any Behaviour, as only SetEnabled is called on it.
    // _activeOnBeginProduction takes effect in EndPrecycle; the other five flags go with the
    // callbacks they are named after. Until the first callback this class leaves the component's
    // state alone.
    BehaviourType<ProductionVisualGameObjectEnablerObject>(
        types, "Client.Scene.Buildings.Views.ProductionVisualGameObjectEnablerObject")
        .Field("_component", &ProductionVisualGameObjectEnablerObject::_component)
        .Field("_activeOnPrecycleBeforeLoad", &ProductionVisualGameObjectEnablerObject::_activeOnPrecycleBeforeLoad)
        .Field("_activeOnPrecycleAfterLoad", &ProductionVisualGameObjectEnablerObject::_activeOnPrecycleAfterLoad)
        .Field("_activeOnBeginProduction", &ProductionVisualGameObjectEnablerObject::_activeOnBeginProduction)
        .Field("_activeOnEndProduction", &ProductionVisualGameObjectEnablerObject::_activeOnEndProduction)
        .Field(
            "_activeOnPostCycleBeforeUnload", &ProductionVisualGameObjectEnablerObject::_activeOnPostCycleBeforeUnload)
        .Field(
            "_activeOnPostCycleAfterUnload", &ProductionVisualGameObjectEnablerObject::_activeOnPostCycleAfterUnload);
}

void ProductionVisualTweenPresetObjects::Describe(TypeRegistry& types) {
    // With _resetOnPause the tweens are rewound before each pause, so the next cycle plays from
    // the start; without it they go on from where they stopped. That pause also comes on enabling
    // and disabling, not only at the end of production.
    BehaviourType<ProductionVisualTweenPresetObjects>(
        types, "Client.Scene.Buildings.Views.ProductionVisualTweenPresetObjects")
        .Field("_tweens", &ProductionVisualTweenPresetObjects::_tweens)
        .Field("_resetOnPause", &ProductionVisualTweenPresetObjects::_resetOnPause);
}

void ProductionVisualTweenAnimationObject::Describe(TypeRegistry& types) {
    // _isAnimating is not registered: it begins as false and follows the phases, so the tween is
    // paused until production begins.
    BehaviourType<ProductionVisualTweenAnimationObject>(
        types, "Client.Scene.Buildings.Views.ProductionVisualTweenAnimationObject")
        .Field("_anim", &ProductionVisualTweenAnimationObject::_anim);
}

void ProductionVisualParticleSystemObject::Describe(TypeRegistry& types) {
    using View = ProductionVisualParticleSystemObject;
    // The struct is described ahead of the behaviour whose list holds it. Two registered names
    // differ from their members: _particleSystem stands for the list Systems, and _enableNotifier
    // for Notifier. Mark, like Optional elsewhere, belongs to the member before it, so Notifier
    // alone may be missing.
    types.Describe<ParticleSystemInfo>("Client.Scene.Buildings.Views.ParticleSystemInfo")
        .Member("_particleSystem", &ParticleSystemInfo::Systems)
        .Member("_enableNotifier", &ParticleSystemInfo::Notifier)
        .Mark(OptionalField())
        .Member("InProduction", &ParticleSystemInfo::InProduction)
        .Member("InPrecycle", &ParticleSystemInfo::InPrecycle)
        .Member("InIdle", &ParticleSystemInfo::InIdle);
    // _phase and _partsShown stay out: one starts at the idle flag, the other is filled in
    // OnCreate.
    BehaviourType<View>(types, "Client.Scene.Buildings.Views.ProductionVisualParticleSystemObject")
        .Field("_particleSystems", &View::_particleSystems);
}

// Effects

void FireWiggle::Describe(TypeRegistry& types) {
    BehaviourType<FireWiggle>(types, "Client.Scene.Fx.FireWiggle")
        .Field("_particleSystem", &FireWiggle::_particleSystem)
        .Optional();
}

void ChangeFireWiggleLifeTime::Describe(TypeRegistry& types) {
    BehaviourType<ChangeFireWiggleLifeTime>(types, "Client.Scene.Fx.ChangeFireWiggleLifeTime")
        .Field("_fireWiggle", &ChangeFireWiggleLifeTime::_fireWiggle)
        .Field("_newLifeTime", &ChangeFireWiggleLifeTime::_newLifeTime)
        .Field("_newLifeTimeStateTime", &ChangeFireWiggleLifeTime::_newLifeTimeStateTime)
        .Field("_defaultStateTime", &ChangeFireWiggleLifeTime::_defaultStateTime);
}

void PlayParticleOnEnable::Describe(TypeRegistry& types) {
    BehaviourType<PlayParticleOnEnable>(types, "Client.Scene.Fx.PlayParticleOnEnable")
        .Field("_particleSystems", &PlayParticleOnEnable::_particleSystems);
}

void FrankensteinBulbMaterialAnimation::Describe(TypeRegistry& types) {
    BehaviourType<FrankensteinBulbMaterialAnimation>(types, "Client.Scene.Fx.FrankensteinBulbMaterialAnimation")
        .Field("_renderer", &FrankensteinBulbMaterialAnimation::_renderer)
        .Field("_speed", &FrankensteinBulbMaterialAnimation::_speed);
}

void FrankensteinSpireMaterialAnimation::Describe(TypeRegistry& types) {
    // The second template argument names the base type. No fields are listed here, so the renderer
    // and the speed come from FrankensteinBulbMaterialAnimation.
    BehaviourType<FrankensteinSpireMaterialAnimation, FrankensteinBulbMaterialAnimation>(
        types, "Client.Scene.Fx.FrankensteinSpireMaterialAnimation");
}

void ShadowProjection::Describe(TypeRegistry& types) {
    // The registered path is Client.Shadows, though the type is described among the effects: the
    // grouping in this list has no bearing on the names.
    BehaviourType<ShadowProjection>(types, "Client.Shadows.ShadowProjection")
        .Field("_parent", &ShadowProjection::_parent)
        .Field("_offset", &ShadowProjection::_offset)
        .Field("_useAbsoluteHeight", &ShadowProjection::_useAbsoluteHeight)
        .Field("_height", &ShadowProjection::_height);
}

void ParabolaFlyComponent::Describe(TypeRegistry& types) {
    // Optional stands in the middle of the chain and marks _movableObject alone. A new field put
    // between the two would take the mark over from it.
    BehaviourType<ParabolaFlyComponent>(types, "Client.Scene.Fx.ParabolaFlyComponent")
        .Field("_start", &ParabolaFlyComponent::_start)
        .Field("_end", &ParabolaFlyComponent::_end)
        .Field("_height", &ParabolaFlyComponent::_height)
        .Field("_movableObject", &ParabolaFlyComponent::_movableObject)
        .Optional()
        .Field("_duration", &ParabolaFlyComponent::_duration)
        .Field("_ease", &ParabolaFlyComponent::_ease);
}

// Views with systems

void PlanterViewEcsComponent::Describe(TypeRegistry& types) {
    // Only _restoringTimeline is added here. Fields of the boat itself belong in the description
    // of SectorBoatView, which is named as the base.
    BehaviourType<PlanterViewEcsComponent, SectorBoatView>(types, "Client.Scene.Buildings.PlanterViewEcsComponent")
        .Field("_restoringTimeline", &PlanterViewEcsComponent::_restoringTimeline);
}

void AdaptiveTransportPart::Describe(TypeRegistry& types) {
    using Part = AdaptiveTransportPart;
    BehaviourType<Part>(types, "Client.Scene.Transport.InfoData.AdaptiveTransportPart")
        .Field("_sprite", &Part::_sprite)
        .Field("_normalView", &Part::_normalView)
        .Field("_goldenView", &Part::_goldenView);
}

void TradeVisualStateEcsComponent::Describe(TypeRegistry& types) {
    using View = TradeVisualStateEcsComponent;
    BehaviourType<View>(types, "Client.Scene.Transport.TradeVisualStateEcsComponent")
        .Field("_mainPart", &View::_mainPart)
        .Field("_foregroundPart", &View::_foregroundPart)
        .Field("_particle", &View::_particle)
        .Field("_isGold", &View::_isGold);
}

void DisabledBuildingsPropsViewObject::Describe(TypeRegistry& types) {
    BehaviourType<DisabledBuildingsPropsViewObject>(types, "Client.Scene.Buildings.DisabledBuildingsPropsViewObject")
        .Field("_slotId", &DisabledBuildingsPropsViewObject::_slotId);
}

void VisualEventsComponent::Describe(TypeRegistry& types) {
    BehaviourType<VisualEventsComponent>(types, "Client.VisualEvents.Scene.VisualEventsComponent");
}

void SceneOverlayRoot::Describe(TypeRegistry& types) {
    // Both roots are needed: GetRoot dereferences the one for the layer asked for, and new
    // overlays are copied in under it.
    BehaviourType<SceneOverlayRoot>(types, "Client.Scene.Overlay.SceneOverlayRoot")
        .Field("_backgroundRoot", &SceneOverlayRoot::_backgroundRoot)
        .Field("_foregroundRoot", &SceneOverlayRoot::_foregroundRoot);
}

void SceneOverlayEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<SceneOverlayEcsComponent>(types, "Client.Scene.Overlay.SceneOverlayEcsComponent");
}

void ProdBuildingInfoEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<ProdBuildingInfoEcsComponent>(types, "Client.Scene.Buildings.ProdBuildingInfoEcsComponent")
        .Field("_name", &ProdBuildingInfoEcsComponent::_name)
        .Field("_info", &ProdBuildingInfoEcsComponent::_info);
}

void TradeBuildingViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<TradeBuildingViewEcsComponent, ProdBuildingInfoEcsComponent>(
        types, "Client.Scene.Buildings.TradeBuildingViewEcsComponent");
}

void StorageInfoViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<StorageInfoViewEcsComponent>(types, "Client.Scene.Buildings.StorageInfoViewEcsComponent")
        .Field("_txtInfo", &StorageInfoViewEcsComponent::_txtInfo);
}

void DebugInfoViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<DebugInfoViewEcsComponent>(types, "Client.Scene.Buildings.DebugInfoViewEcsComponent")
        .Field("_txtInfo", &DebugInfoViewEcsComponent::_txtInfo);
}

// Small helpers

void CameraSize::Describe(TypeRegistry& types) {
    // The registered name and the member differ in form, _cameraWidth and CameraWidth. The pointer
    // makes the link, so neither has to follow the other.
    BehaviourType<CameraSize>(types, "Client.Scene.Camera.CameraSize").Field("_cameraWidth", &CameraSize::CameraWidth);
}

void LinkedCameraSize::Describe(TypeRegistry& types) {
    BehaviourType<LinkedCameraSize>(types, "Client.Scene.Camera.LinkedCameraSize")
        .Field("_masterCamera", &LinkedCameraSize::_masterCamera);
}

void HideOnCreate::Describe(TypeRegistry& types) { BehaviourType<HideOnCreate>(types, "Client.Scene.HideOnCreate"); }

void EnableNotifier::Describe(TypeRegistry& types) {
    // ProductionVisualParticleSystemObject listens to the Enabled event of this type to bring a
    // part's particles up to the current phase.
    BehaviourType<EnableNotifier>(types, "Client.Scene.EnableNotifier");
}

void DisableNotifier::Describe(TypeRegistry& types) {
    // EventStartEffectComponent subscribes to the Disabled event of this type to stop its
    // particles.
    BehaviourType<DisableNotifier>(types, "Client.Scene.DisableNotifier");
}

void PathfindingNodeDisableOnVisible::Describe(TypeRegistry& types) {
    BehaviourType<PathfindingNodeDisableOnVisible>(
        types, "Client.PathfindingExt.Components.PathfindingNodeDisableOnVisible")
        .Field("_size", &PathfindingNodeDisableOnVisible::_size);
}

void PortalCraneAnimation::Describe(TypeRegistry& types) {
    BehaviourType<PortalCraneAnimation>(types, "Client.Scene.Buildings.PortalCrane.PortalCraneAnimation")
        .Field("_animator", &PortalCraneAnimation::_animator);
}

void AutomationManagerChangeSkinObject::Describe(TypeRegistry& types) {
    BehaviourType<AutomationManagerChangeSkinObject>(
        types, "Client.Scene.Managers.Views.AutomationManagerChangeSkinObject")
        .Field("_animObj", &AutomationManagerChangeSkinObject::_animObj)
        .Field("_doNotChangeSkin", &AutomationManagerChangeSkinObject::_doNotChangeSkin);
}

// A Describe that is not called from here, directly or through another, registers nothing, even
// though it compiles and links.
void DescribeDormantScene(TypeRegistry& types) {
    // The components in one call share the path and the In::Visual given with them, so a component
    // with another path needs a call of its own, as VVisualEvents has.
    DescribeComponents<VPlanterView, VTransporterStateView, VExtendedInfoView, VStorageInfoView, VDebugInfoView>(
        types, "Client.Buildings.Components.Visual", In::Visual);
    DescribeComponents<VVisualEvents>(types, "Client.VisualEvents.Components", In::Visual);
    // SceneOverlayEcsComponent::AddToEntity sets the first of these and SceneOverlayFactory the
    // others; the position systems choose their entities by them.
    DescribeComponents<VSceneOverlay, VTransform, VSceneOverlayPosition, VSceneOverlayPositionRef>(
        types, "Client.Mission.Components.Visual", In::Visual);
    DescribeWagons(types);

    AnimalRandomArea::Describe(types);
    AnimalRandomAreaWalker::Describe(types);
    AnimatedWalkerObjectFacade::Describe(types);
    RandomObjectAnimationComponent::Describe(types);
    TimelineRandomViewObject::Describe(types);
    RotateAnimationSequence::Describe(types);
    TweenObjectFacade::Describe(types);
    SkeletalEventActiveSpriteComponent::Describe(types);
    EventStartEffectComponent::Describe(types);

    ProductionVisualBezierWalkerObject::Describe(types);
    ProductionVisualGameObjectEnablerObject::Describe(types);
    ProductionVisualTweenPresetObjects::Describe(types);
    ProductionVisualTweenAnimationObject::Describe(types);
    // This call registers the nested ParticleSystemInfo too, so that struct has no line of its
    // own.
    ProductionVisualParticleSystemObject::Describe(types);

    FireWiggle::Describe(types);
    ChangeFireWiggleLifeTime::Describe(types);
    PlayParticleOnEnable::Describe(types);
    // The base is described before the type that names it, as with ProdBuildingInfoEcsComponent
    // and TradeBuildingViewEcsComponent below; keep to that order when adding a derived type.
    FrankensteinBulbMaterialAnimation::Describe(types);
    FrankensteinSpireMaterialAnimation::Describe(types);
    ShadowProjection::Describe(types);
    ParabolaFlyComponent::Describe(types);

    PlanterViewEcsComponent::Describe(types);
    AdaptiveTransportPart::Describe(types);
    TradeVisualStateEcsComponent::Describe(types);
    DisabledBuildingsPropsViewObject::Describe(types);
    VisualEventsComponent::Describe(types);
    SceneOverlayRoot::Describe(types);
    SceneOverlayEcsComponent::Describe(types);
    ProdBuildingInfoEcsComponent::Describe(types);
    TradeBuildingViewEcsComponent::Describe(types);
    StorageInfoViewEcsComponent::Describe(types);
    DebugInfoViewEcsComponent::Describe(types);

    CameraSize::Describe(types);
    LinkedCameraSize::Describe(types);
    HideOnCreate::Describe(types);
    EnableNotifier::Describe(types);
    DisableNotifier::Describe(types);
    PathfindingNodeDisableOnVisible::Describe(types);
    PortalCraneAnimation::Describe(types);
    AutomationManagerChangeSkinObject::Describe(types);
}

} // namespace Client
