/*
 * Registers the animation behaviours with a type registry and plays nothing itself. Each Describe
 * gives its type a string name, usually a base, and the members that are to be known by name;
 * DescribeAnimation calls them all in turn. The strings are separate from the C++ names and differ
 * from them in places, so renaming a member in C++ does not rename it in the registry. Members
 * left out, such as subscriptions, cancellation sources and entry counts, are state that the
 * objects build up while they run.
 */
#include "animation/actors/actor_base.h"
#include "animation/actors/animator_actor.h"
#include "animation/actors/animator_custom_events.h"
#include "animation/actors/bezier_walker_with_speed_actor.h"
#include "animation/actors/particle_system_actor.h"
#include "animation/actors/transform_actors.h"
#include "animation/dormant/floor.h"
#include "animation/floor.h"
#include "animation/timeline_anim_ecs_component.h"
#include "animation/timelines/automation_manager_timeline.h"
#include "animation/timelines/basic_animator_timeline.h"
#include "animation/timelines/production/common_cycle.h"
#include "animation/timelines/production/crew_mover.h"
#include "animation/timelines/production/post_cycle_timelines.h"
#include "animation/timelines/production/pre_cycle_timelines.h"
#include "animation/timelines/production/worker_timeline.h"
#include "animation/timelines/timeline_base.h"
#include "animation/timelines/trade_timelines.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

using namespace Engine;

// Actors

void AnimatorCustomEvents::Describe(TypeRegistry& types) {
    // This plain struct has no Describe of its own here, so it is described together with the
    // behaviour that uses it. Both go to the registry directly with Member, not through
    // BehaviourType and Field as the other types do.
    types.Describe<AnimatorEventTrigger>("Client.AnimationSystem.ViewObjects.AnimatorEventTrigger")
        .Member("_normalizedTime", &AnimatorEventTrigger::NormalizedTime)
        .Member("_triggerId", &AnimatorEventTrigger::TriggerId);
    types.Describe<AnimatorCustomEvents>("Client.AnimationSystem.ViewObjects.AnimatorCustomEvents")
        .Base<StateBehaviour>()
        .Member("_eventTriggers", &AnimatorCustomEvents::_eventTriggers);
}

// It has no fields of its own, but the actors below name it as their base, so it needs an entry.
void ActorBase::Describe(TypeRegistry& types) {
    BehaviourType<ActorBase>(types, "Client.AnimationSystem.Actors.ActorBase");
}

// Optional belongs to the Field just before it, so the order within such a chain matters: a field
// put between the two would take over the mark.
void AnimatorActor::Describe(TypeRegistry& types) {
    BehaviourType<AnimatorActor, ActorBase>(types, "Client.AnimationSystem.Actors.AnimatorActor")
        .Field("_animator", &AnimatorActor::_animator)
        .Optional();
}

void BezierWalkerWithSpeedActor::Describe(TypeRegistry& types) {
    BehaviourType<BezierWalkerWithSpeedActor, ActorBase>(
        types, "Client.AnimationSystem.Actors.BezierWalkerWithSpeedActor")
        .Field("_walker", &BezierWalkerWithSpeedActor::_walker);
}

// A step between ActorBase and the look-at actor, with no fields to add.
void TransformActor::Describe(TypeRegistry& types) {
    BehaviourType<TransformActor, ActorBase>(types, "Client.AnimationSystem.Actors.TransformActor");
}

void TransformLookAtActor::Describe(TypeRegistry& types) {
    BehaviourType<TransformLookAtActor, TransformActor>(types, "Client.AnimationSystem.Actors.TransformLookAtActor")
        .Field("_transform", &TransformLookAtActor::_transform);
}

void ParticleSystemActor::Describe(TypeRegistry& types) {
    BehaviourType<ParticleSystemActor, ActorBase>(types, "Client.AnimationSystem.Actors.ParticleSystemActor")
        .Field("_particleSystem", &ParticleSystemActor::_particleSystem);
}

// Timelines

void TimelineBase::Describe(TypeRegistry& types) {
    // The list shared by all timelines: OnCreate passes on the events of these actors and Exit
    // stops them. Empty entries are skipped in both places. An actor that a derived timeline holds
    // in a field of its own is not stopped by Exit unless it is listed here too.
    BehaviourType<TimelineBase>(types, "Client.AnimationSystem.Timelines.TimelineBase")
        .Field("_actors", &TimelineBase::_actors);
}

// Each of the five phases may go without a timeline, while the two trigger names are not marked
// optional. The strings write UnLoad with a capital L in the post-cycle names but not in the
// trigger name, and have to be kept letter for letter.
void TimelineAnimEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<TimelineAnimEcsComponent>(types, "Client.AnimationSystem.EcsComponents.TimelineAnimEcsComponent")
        .Field("_loadTriggerName", &TimelineAnimEcsComponent::_loadTriggerName)
        .Field("_unloadTriggerName", &TimelineAnimEcsComponent::_unloadTriggerName)
        .Field("_preCycleBeforeLoad", &TimelineAnimEcsComponent::_preCycleBeforeLoad)
        .Optional()
        .Field("_preCycleAfterLoad", &TimelineAnimEcsComponent::_preCycleAfterLoad)
        .Optional()
        .Field("_cycle", &TimelineAnimEcsComponent::_cycle)
        .Optional()
        .Field("_postCycleBeforeUnLoad", &TimelineAnimEcsComponent::_postCycleBeforeUnLoad)
        .Optional()
        .Field("_postCycleAfterUnLoad", &TimelineAnimEcsComponent::_postCycleAfterUnLoad)
        .Optional();
}

// The registered name has an Ocean part that the C++ namespace lacks. Such parts cannot be derived
// from the class, so they have to be copied exactly.
void BasicAnimatorTimeline::Describe(TypeRegistry& types) {
    BehaviourType<BasicAnimatorTimeline, TimelineBase>(
        types, "Client.AnimationSystem.Timelines.Ocean.BasicAnimatorTimeline")
        .Field("_gatherAnimActor", &BasicAnimatorTimeline::_gatherAnimActor)
        .Field("_animationName", &BasicAnimatorTimeline::_animationName)
        .Field("_loopingType", &BasicAnimatorTimeline::_loopingType);
}

// This derives from TimelineBase and not from WorkerTimeline, so it lists an animator, a look-at
// actor and a walker of its own. The Check at the end registers a method of the class along with
// its fields.
void AutomationManagerTimeline::Describe(TypeRegistry& types) {
    BehaviourType<AutomationManagerTimeline, TimelineBase>(
        types, "Client.AnimationSystem.Timelines.Managers.AutomationManagerTimeline")
        .Field("_animatorActor", &AutomationManagerTimeline::_animatorActor)
        .Field("_lookAtActor", &AutomationManagerTimeline::_lookAtActor)
        .Field("_walker", &AutomationManagerTimeline::_walker)
        .Field("_idleAnimName", &AutomationManagerTimeline::_idleAnimName)
        .Field("_moveAnimName", &AutomationManagerTimeline::_moveAnimName)
        .Field("_idleTimeSec", &AutomationManagerTimeline::_idleTimeSec)
        .Field("_walkTimeSec", &AutomationManagerTimeline::_walkTimeSec)
        .Field("_lookAtRef", &AutomationManagerTimeline::_lookAtRef)
        .Field("_lookAtDuration", &AutomationManagerTimeline::_lookAtDuration)
        .Field("_notIdleAnimNames", &AutomationManagerTimeline::_notIdleAnimNames)
        .Check(&AutomationManagerTimeline::Check);
}

// The rest point is missing here although this class declares it: the derived types register it
// themselves, because its string name is not the same in all of them.
void TradeTimeline::Describe(TypeRegistry& types) {
    BehaviourType<TradeTimeline, TimelineBase>(types, "Client.AnimationSystem.Timelines.TradeBuilding.TradeTimeline")
        .Field("_walkerActor", &TradeTimeline::_walkerActor)
        .Field("_particleSystemActorActor", &TradeTimeline::_particleSystemActorActor)
        .Field("_goContainers", &TradeTimeline::_goContainers);
}

// The start point of this phase is the inherited _restPoint, where the ship is put on entering. It
// is protected in TradeTimeline, so C++ lets this class form the member pointer only through its
// own name, not as &TradeTimeline::_restPoint.
void TradeBuildingBeforeLoad::Describe(TypeRegistry& types) {
    BehaviourType<TradeBuildingBeforeLoad, TradeTimeline>(
        types, "Client.AnimationSystem.Timelines.TradeBuilding.TradeBuildingBeforeLoad")
        .Field("_startPoint", &TradeBuildingBeforeLoad::_restPoint)
        .Field("_idlePoint", &TradeBuildingBeforeLoad::_idlePoint)
        .Field("_arriveTimeSec", &TradeBuildingBeforeLoad::_arriveTimeSec);
}

// Here the string _idlePoint stands for _restPoint, whereas in TradeBuildingBeforeLoad the same
// string stands for a member called _idlePoint. The ship rests at the dock when this phase begins
// and is put back there when it ends.
void TradeBuildingCycle::Describe(TypeRegistry& types) {
    BehaviourType<TradeBuildingCycle, TradeTimeline>(
        types, "Client.AnimationSystem.Timelines.TradeBuilding.TradeBuildingCycle")
        .Field("_idlePoint", &TradeBuildingCycle::_restPoint)
        .Field("_endPoint", &TradeBuildingCycle::_endPoint)
        .Field("_departureTimeSec", &TradeBuildingCycle::_departureTimeSec);
}

// The rest point is all this phase needs, since its sequence is empty and entering already puts
// the ship there.
void TradeBuildingAfterUnload::Describe(TypeRegistry& types) {
    BehaviourType<TradeBuildingAfterUnload, TradeTimeline>(
        types, "Client.AnimationSystem.Timelines.TradeBuilding.TradeBuildingAfterUnload")
        .Field("_startPoint", &TradeBuildingAfterUnload::_restPoint);
}

// Workers and machines

void WorkerTimeline::Describe(TypeRegistry& types) {
    // The three actors are not optional because the shared steps use them without a test. OnEnable
    // subscribes to the animator actor directly, so OnTrigger works whether or not that actor is
    // also in the list of TimelineBase.
    BehaviourType<WorkerTimeline, TimelineBase>(types, "Client.AnimationSystem.Timelines.WorkerTimeline")
        .Field("_animatorActor", &WorkerTimeline::_animatorActor)
        .Field("_bezierWalkerActor", &WorkerTimeline::_bezierWalkerActor)
        .Field("_lookAtActor", &WorkerTimeline::_lookAtActor)
        .Field("_idleAnim", &WorkerTimeline::_idleAnim)
        .Field("_walkAnim", &WorkerTimeline::_walkAnim);
}

// All four are used on every run: OnEnter stands him at the start point, and Steps walks to the
// load point and turns to the look-at reference. That reference is also what Store() returns, so
// it must be set for callers of that as well.
void CommonPreCycleBeforeLoadTimeline::Describe(TypeRegistry& types) {
    BehaviourType<CommonPreCycleBeforeLoadTimeline, WorkerTimeline>(
        types, "Client.AnimationSystem.Timelines.Common.CommonPreCycleBeforeLoadTimeline")
        .Field("_startPoint", &CommonPreCycleBeforeLoadTimeline::_startPoint)
        .Field("_loadPoint", &CommonPreCycleBeforeLoadTimeline::_loadPoint)
        .Field("_lookAtLoadRef", &CommonPreCycleBeforeLoadTimeline::_lookAtLoadRef)
        .Field("_lookAtDuration", &CommonPreCycleBeforeLoadTimeline::_lookAtDuration);
}

// The optional references depend on one another. With _goBoxFill set, _goBoxFillStartPos is read
// without a test. With _unloadPoint set, _lookAtUnloadRef and _lookAtRef are read too, the latter
// even if _idlePoint is absent, because WalkBack skips only the walk and still turns him. Without
// _unloadPoint, Steps ends after the load gesture and uses none of these three.
void CommonPreCycleAfterLoadTimeline::Describe(TypeRegistry& types) {
    BehaviourType<CommonPreCycleAfterLoadTimeline, WorkerTimeline>(
        types, "Client.AnimationSystem.Timelines.Shredder.CommonPreCycleAfterLoadTimeline")
        .Field("_goBox", &CommonPreCycleAfterLoadTimeline::_goBox)
        .Field("_goBoxFill", &CommonPreCycleAfterLoadTimeline::_goBoxFill)
        .Optional()
        .Field("_goBoxFillStartPos", &CommonPreCycleAfterLoadTimeline::_goBoxFillStartPos)
        .Optional()
        .Field("_loadTriggerName", &CommonPreCycleAfterLoadTimeline::_loadTriggerName)
        .Field("_unloadTriggerName", &CommonPreCycleAfterLoadTimeline::_unloadTriggerName)
        .Field("_walkBoxAnim", &CommonPreCycleAfterLoadTimeline::_walkBoxAnim)
        .Field("_loadAnim", &CommonPreCycleAfterLoadTimeline::_loadAnim)
        .Field("_unloadAnim", &CommonPreCycleAfterLoadTimeline::_unloadAnim)
        .Field("_lookAtLoadRef", &CommonPreCycleAfterLoadTimeline::_lookAtLoadRef)
        .Field("_unloadPoint", &CommonPreCycleAfterLoadTimeline::_unloadPoint)
        .Optional()
        .Field("_lookAtUnloadRef", &CommonPreCycleAfterLoadTimeline::_lookAtUnloadRef)
        .Optional()
        .Field("_lookAtUnloadDuration", &CommonPreCycleAfterLoadTimeline::_lookAtUnloadDuration)
        .Field("_idlePoint", &CommonPreCycleAfterLoadTimeline::_idlePoint)
        .Optional()
        .Field("_lookAtRef", &CommonPreCycleAfterLoadTimeline::_lookAtRef)
        .Optional()
        .Field("_lookAtDuration", &CommonPreCycleAfterLoadTimeline::_lookAtDuration)
        .Field("_buildingActor", &CommonPreCycleAfterLoadTimeline::_buildingActor)
        .Optional()
        .Field("_startTrigger", &CommonPreCycleAfterLoadTimeline::_startTrigger);
}

// Check looks up the SyncTransform on the box, which OnEnter and OnTrigger later use without a
// test. The box and the points are registered here once, so that derived timelines add only what
// concerns their machine.
void CarryOutTimeline::Describe(TypeRegistry& types) {
    BehaviourType<CarryOutTimeline, WorkerTimeline>(types, "Client.AnimationSystem.Timelines.CarryOutTimeline")
        .Field("_goBox", &CarryOutTimeline::_goBox)
        .Field("_startPoint", &CarryOutTimeline::_startPoint)
        .Field("_loadPoint", &CarryOutTimeline::_loadPoint)
        .Field("_endPoint", &CarryOutTimeline::_endPoint)
        .Field("_lookAtUnloadRef", &CarryOutTimeline::_lookAtUnloadRef)
        .Field("_lookAtUnloadDuration", &CarryOutTimeline::_lookAtUnloadDuration)
        .Field("_loadTriggerName", &CarryOutTimeline::_loadTriggerName)
        .Field("_idleBoxAnim", &CarryOutTimeline::_idleBoxAnim)
        .Field("_walkBoxAnim", &CarryOutTimeline::_walkBoxAnim)
        .Field("_loadAnim", &CarryOutTimeline::_loadAnim)
        .Check(&CarryOutTimeline::Check);
}

// The two box transforms work only as a pair: with one of them missing, nothing is moved. The
// building actor counts only together with a trigger that is not empty; without _endTrigger, Steps
// goes straight to the carrying. _lookAtLoadRef is always needed, as he turns to it before he
// picks up the box.
void CommonPostCycleBeforeUnload::Describe(TypeRegistry& types) {
    BehaviourType<CommonPostCycleBeforeUnload, CarryOutTimeline>(
        types, "Client.AnimationSystem.Timelines.Common.CommonPostCycleBeforeUnload")
        .Field("_spawnBox", &CommonPostCycleBeforeUnload::_spawnBox)
        .Optional()
        .Field("_animationBox", &CommonPostCycleBeforeUnload::_animationBox)
        .Optional()
        .Field("_lookAtLoadRef", &CommonPostCycleBeforeUnload::_lookAtLoadRef)
        .Field("_buildingActor", &CommonPostCycleBeforeUnload::_buildingActor)
        .Optional()
        .Field("_endTrigger", &CommonPostCycleBeforeUnload::_endTrigger)
        .Field("_idleTrigger", &CommonPostCycleBeforeUnload::_idleTrigger);
}

// Pivot, scale and fill are each tested on their own when the box is put back, so any of them may
// be absent. A fill does need its start position, which is read without a further test. The
// initial angles and the scale are plain values and have an effect only if the matching transform
// is set. _showOnExit decides whether the box stays visible after the unload trigger; its position
// and rotation are reset either way.
void CommonPostCycleAfterUnloadTimeline::Describe(TypeRegistry& types) {
    BehaviourType<CommonPostCycleAfterUnloadTimeline, WorkerTimeline>(
        types, "Client.AnimationSystem.Timelines.Common.CommonPostCycleAfterUnloadTimeline")
        .Field("_startPoint", &CommonPostCycleAfterUnloadTimeline::_startPoint)
        .Field("_lookAtUnloadRef", &CommonPostCycleAfterUnloadTimeline::_lookAtUnloadRef)
        .Field("_endPoint", &CommonPostCycleAfterUnloadTimeline::_endPoint)
        .Field("_lookAtIdleRef", &CommonPostCycleAfterUnloadTimeline::_lookAtIdleRef)
        .Field("_lookAtIdleDuration", &CommonPostCycleAfterUnloadTimeline::_lookAtIdleDuration)
        .Field("_unLoadTriggerName", &CommonPostCycleAfterUnloadTimeline::_unLoadTriggerName)
        .Field("_idleBoxAnim", &CommonPostCycleAfterUnloadTimeline::_idleBoxAnim)
        .Field("_unloadAnim", &CommonPostCycleAfterUnloadTimeline::_unloadAnim)
        .Field("_goBox", &CommonPostCycleAfterUnloadTimeline::_goBox)
        .Field("_showOnExit", &CommonPostCycleAfterUnloadTimeline::_showOnExit)
        .Field("_goBoxPivot", &CommonPostCycleAfterUnloadTimeline::_goBoxPivot)
        .Optional()
        .Field("_goBoxForScale", &CommonPostCycleAfterUnloadTimeline::_goBoxForScale)
        .Optional()
        .Field("_goBoxFill", &CommonPostCycleAfterUnloadTimeline::_goBoxFill)
        .Optional()
        .Field("_goBoxFillStartPos", &CommonPostCycleAfterUnloadTimeline::_goBoxFillStartPos)
        .Optional()
        .Field("_goBoxPivotInitialValue", &CommonPostCycleAfterUnloadTimeline::_goBoxPivotInitialValue)
        .Field("_goBoxScale", &CommonPostCycleAfterUnloadTimeline::_goBoxScale)
        .Check(&CommonPostCycleAfterUnloadTimeline::Check);
}

// The particles are required because both the sequence and OnExit use them untested. An empty
// _workTrigger is allowed and leaves the building's animation as it is. A mover, scaler or painter
// is not a field: the cycle looks for it on its own object.
void CommonCycle::Describe(TypeRegistry& types) {
    BehaviourType<CommonCycle, TimelineBase>(types, "Client.AnimationSystem.Timelines.Common.CommonCycle")
        .Field("_vfxActor", &CommonCycle::_vfxActor)
        .Field("_buildingActor", &CommonCycle::_buildingActor)
        .Optional()
        .Field("_workTrigger", &CommonCycle::_workTrigger);
}

// No base is named, and IMover does not appear in the registration. All references are used
// without a test, so none is optional. _leadSec is taken off the end of the cycle: at clock time
// 100 with 10 seconds left and a lead of 1, the fetching is due at 109. With half a second left it
// is due at 99.5, already past, and begins after the next frame.
void CrewMover::Describe(TypeRegistry& types) {
    BehaviourType<CrewMover>(types, "Client.AnimationSystem.Timelines.Common.CrewMover")
        .Field("_feeding", &CrewMover::_feeding)
        .Field("_fetching", &CrewMover::_fetching)
        .Field("_unit", &CrewMover::_unit)
        .Field("_leadSec", &CrewMover::_leadSec)
        .Field("_vfxActor", &CrewMover::_vfxActor);
}

// Each base described here comes before the types that derive from it, such as TransformActor
// before TransformLookAtActor and CarryOutTimeline before CommonPostCycleBeforeUnload. A new type
// needs its call in this list, since nothing else here would run its Describe.
void DescribeAnimation(TypeRegistry& types) {
    AnimatorCustomEvents::Describe(types);
    ActorBase::Describe(types);
    AnimatorActor::Describe(types);
    BezierWalkerWithSpeedActor::Describe(types);
    TransformActor::Describe(types);
    TransformLookAtActor::Describe(types);
    ParticleSystemActor::Describe(types);

    TimelineBase::Describe(types);
    TimelineAnimEcsComponent::Describe(types);
    BasicAnimatorTimeline::Describe(types);
    AutomationManagerTimeline::Describe(types);
    TradeTimeline::Describe(types);
    TradeBuildingBeforeLoad::Describe(types);
    TradeBuildingCycle::Describe(types);
    TradeBuildingAfterUnload::Describe(types);

    WorkerTimeline::Describe(types);
    CommonPreCycleBeforeLoadTimeline::Describe(types);
    CommonPreCycleAfterLoadTimeline::Describe(types);
    CarryOutTimeline::Describe(types);
    CommonPostCycleBeforeUnload::Describe(types);
    CommonPostCycleAfterUnloadTimeline::Describe(types);

    CommonCycle::Describe(types);
    CrewMover::Describe(types);

    DescribeDormantAnimation(types);
}

} // namespace Client
