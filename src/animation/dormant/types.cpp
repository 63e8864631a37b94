/*
 * Registers the dormant actors, timelines and small behaviours with the type registry. Each
 * Describe ties a type's name, and its base where one is given, to the members that are exposed
 * under field names. DescribeDormantAnimation is the entry point that calls them in turn, so a new
 * type needs both a Describe and a call there. Members that hold running state, such as the
 * cancellation source of RandomAnimView, are not listed as fields.
 */
#include "animation/dormant/floor.h"
#include "animation/dormant/growing_products.h"
#include "animation/dormant/machine_carry_outs.h"
#include "animation/dormant/machine_cycles.h"
#include "animation/dormant/pinned_objects.h"
#include "animation/dormant/random_anim_view.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

using namespace Engine;

// The field may stay empty because PlayAsync and ResetActor both check _transform and do nothing
// without it. Whoever drops those checks must drop the optional mark as well.
void TransformPositionActor::Describe(TypeRegistry& types) {
    BehaviourType<TransformPositionActor, TransformActor>(types, "Client.AnimationSystem.Actors.TransformPositionActor")
        .Field("_transform", &TransformPositionActor::_transform)
        .Optional();
}

// Unlike in the position actor, _transform is required: PlayAsync and ResetActor use the object
// directly.
void TransformScaleActor::Describe(TypeRegistry& types) {
    BehaviourType<TransformScaleActor, TransformActor>(types, "Client.AnimationSystem.Actors.TransformScaleActor")
        .Field("_transform", &TransformScaleActor::_transform);
}

// _resetOnPause decides whether Stop rewinds the presets before it pauses them. As OnEnable calls
// Stop, the flag also applies each time the actor is enabled.
void TweenPresetActor::Describe(TypeRegistry& types) {
    BehaviourType<TweenPresetActor, ActorBase>(types, "Client.AnimationSystem.Actors.TweenPresetActor")
        .Field("_tweens", &TweenPresetActor::_tweens)
        .Field("_resetOnPause", &TweenPresetActor::_resetOnPause);
}

// The class is abstract, since Work has no body here. It carries the fields that its derived
// cycles share, so those list only their own. The two animation names start as "idle" and "work"
// in the class.
void MachineCycleTimeline::Describe(TypeRegistry& types) {
    BehaviourType<MachineCycleTimeline, TimelineBase>(types, "Client.AnimationSystem.Timelines.MachineCycleTimeline")
        .Field("_animatorActor", &MachineCycleTimeline::_animatorActor)
        .Field("_vfxActor", &MachineCycleTimeline::_vfxActor)
        .Field("_idleAnim", &MachineCycleTimeline::_idleAnim)
        .Field("_workAnim", &MachineCycleTimeline::_workAnim);
}

// There is no field to add: Work needs only the inherited animator and _workAnim.
void PreformsCycleTimeline::Describe(TypeRegistry& types) {
    BehaviourType<PreformsCycleTimeline, MachineCycleTimeline>(
        types, "Client.AnimationSystem.Timelines.Preforms.PreformsCycleTimeline");
}

// Work scales this transform along Y alone, to 1 within the seconds left: a height of 0.4 climbs
// to 1 while X and Z stay as they are.
void BottlesCycleTimeline::Describe(TypeRegistry& types) {
    BehaviourType<BottlesCycleTimeline, MachineCycleTimeline>(
        types, "Client.AnimationSystem.Timelines.Bottles.BottlesCycleTimeline")
        .Field("_farmBottleTransform", &BottlesCycleTimeline::_farmBottleTransform);
}

// Both points are read once when Work begins, so moving them later does not alter a rise under
// way. The order of _colors is the order of the strokes, and an empty list leaves the renderers
// unpainted.
void MeltingPointCycleTimeline::Describe(TypeRegistry& types) {
    BehaviourType<MeltingPointCycleTimeline, MachineCycleTimeline>(
        types, "Client.AnimationSystem.Timelines.MeltingPoint.MeltingPointCycleTimeline")
        .Field("_positionActor", &MeltingPointCycleTimeline::_positionActor)
        .Field("_startPoint", &MeltingPointCycleTimeline::_startPoint)
        .Field("_endPoint", &MeltingPointCycleTimeline::_endPoint)
        .Field("_renderers", &MeltingPointCycleTimeline::_renderers)
        .Field("_colors", &MeltingPointCycleTimeline::_colors);
}

// The three field names also occur in MeltingPointCycleTimeline, but each type registers its own
// members, so a change to one leaves the other alone.
void CubeFill::Describe(TypeRegistry& types) {
    BehaviourType<CubeFill>(types, "Client.AnimationSystem.Timelines.Shredder.CubeFill")
        .Field("_positionActor", &CubeFill::_positionActor)
        .Field("_startPoint", &CubeFill::_startPoint)
        .Field("_endPoint", &CubeFill::_endPoint);
}

void CubeScaler::Describe(TypeRegistry& types) {
    BehaviourType<CubeScaler>(types, "Client.AnimationSystem.Timelines.Shredder.CubeScaler")
        .Field("_scaleActor", &CubeScaler::_scaleActor)
        .Field("_cubeStartScale", &CubeScaler::_cubeStartScale)
        .Field("_cubeEndScale", &CubeScaler::_cubeEndScale);
}

void BottleScaler::Describe(TypeRegistry& types) {
    BehaviourType<BottleScaler>(types, "Client.AnimationSystem.Timelines.Bottles.BottleScaler")
        .Field("_scaleActor", &BottleScaler::_scaleActor)
        .Field("_bottleStartScale", &BottleScaler::_bottleStartScale)
        .Field("_bottleEndScale", &BottleScaler::_bottleEndScale)
        .Field("_bottles", &BottleScaler::_bottles);
}

// Besides its fields, this type registers a member function as its Check, which no other type
// described here does.
void MeltingPainter::Describe(TypeRegistry& types) {
    BehaviourType<MeltingPainter>(types, "Client.AnimationSystem.Timelines.MeltingPoint.MeltingPainter")
        .Field("_paintDelay", &MeltingPainter::_paintDelay)
        .Field("_renderers", &MeltingPainter::_renderers)
        .Field("_colors", &MeltingPainter::_colors)
        .Check(&MeltingPainter::Check);
}

// Both durations are 0 unless they are set, since the class gives them no other default.
void PreformsPostCycleBeforeUnload::Describe(TypeRegistry& types) {
    BehaviourType<PreformsPostCycleBeforeUnload, CarryOutTimeline>(
        types, "Client.AnimationSystem.Timelines.Preforms.PreformsPostCycleBeforeUnload")
        .Field("_doorActor", &PreformsPostCycleBeforeUnload::_doorActor)
        .Field("_doorOpenTrigger", &PreformsPostCycleBeforeUnload::_doorOpenTrigger)
        .Field("_doorCloseTrigger", &PreformsPostCycleBeforeUnload::_doorCloseTrigger)
        .Field("_moveActor", &PreformsPostCycleBeforeUnload::_moveActor)
        .Field("_rotateActor", &PreformsPostCycleBeforeUnload::_rotateActor)
        .Field("_moveDuration", &PreformsPostCycleBeforeUnload::_moveDuration)
        .Field("_rotateDuration", &PreformsPostCycleBeforeUnload::_rotateDuration);
}

// One pair of durations stands beside two pairs of actors, so there is no separate timing field
// for what has grown and for the box.
void BottlesPostCycleBeforeUnload::Describe(TypeRegistry& types) {
    BehaviourType<BottlesPostCycleBeforeUnload, CarryOutTimeline>(
        types, "Client.AnimationSystem.Timelines.Bottles.BottlesPostCycleBeforeUnload")
        .Field("_farmBottlesMoveActor", &BottlesPostCycleBeforeUnload::_farmBottlesMoveActor)
        .Field("_farmBottlesRotateActor", &BottlesPostCycleBeforeUnload::_farmBottlesRotateActor)
        .Field("_resultBottlesMoveActor", &BottlesPostCycleBeforeUnload::_resultBottlesMoveActor)
        .Field("_resultBottlesRotateActor", &BottlesPostCycleBeforeUnload::_resultBottlesRotateActor)
        .Field("_moveDuration", &BottlesPostCycleBeforeUnload::_moveDuration)
        .Field("_rotateDuration", &BottlesPostCycleBeforeUnload::_rotateDuration)
        .Field("_farmBottleRoot", &BottlesPostCycleBeforeUnload::_farmBottleRoot)
        .Field("_farmBottleTransform", &BottlesPostCycleBeforeUnload::_farmBottleTransform)
        .Field("_farmBottleStartPosition", &BottlesPostCycleBeforeUnload::_farmBottleStartPosition);
}

// _rot holds angles that Update writes in every frame, so a turn given to the object by other
// means lasts only until the next Update.
void ConstantRotation::Describe(TypeRegistry& types) {
    BehaviourType<ConstantRotation>(types, "Client.AnimationSystem.ViewObjects.ConstantRotation")
        .Field("_rot", &ConstantRotation::_rot);
}

// Update keeps only the yaw of the look, so x and z of _offset become the final tilt, while y is
// added to the yaw: a look at 30 degrees with an offset of 90 ends at 120.
void LookAtAroundY::Describe(TypeRegistry& types) {
    BehaviourType<LookAtAroundY>(types, "Client.AnimationSystem.ViewObjects.LookAtAroundY")
        .Field("_lookAt", &LookAtAroundY::_lookAt)
        .Field("_offset", &LookAtAroundY::_offset);
}

// The field is registered as m_normalizedT although the member is NormalizedT, so renaming the
// member need not touch the string. With _highQuality the number goes through EvenT first;
// otherwise PointAt takes it as it is.
void SlpineTimelineAgent::Describe(TypeRegistry& types) {
    BehaviourType<SlpineTimelineAgent>(types, "SlpineTimelineAgent")
        .Field("_spline", &SlpineTimelineAgent::_spline)
        .Field("m_normalizedT", &SlpineTimelineAgent::NormalizedT)
        .Field("_highQuality", &SlpineTimelineAgent::_highQuality);
}

// _idleTimeSec is 6 to 8 seconds unless it is set, and each pause is drawn from it anew.
void RandomAnimView::Describe(TypeRegistry& types) {
    BehaviourType<RandomAnimView>(types, "Client.AnimationSystem.Views.RandomAnimView")
        .Field("_animatorActor", &RandomAnimView::_animatorActor)
        .Field("_idleAnimName", &RandomAnimView::_idleAnimName)
        .Field("_idleTimeSec", &RandomAnimView::_idleTimeSec)
        .Field("_notIdleAnimNames", &RandomAnimView::_notIdleAnimNames);
}

void DescribeDormantAnimation(TypeRegistry& types) {
    TransformPositionActor::Describe(types);
    TransformScaleActor::Describe(types);
    TweenPresetActor::Describe(types);
    // The base goes in ahead of the three cycles that name it; keep to this order when another is
    // added.
    MachineCycleTimeline::Describe(types);
    PreformsCycleTimeline::Describe(types);
    BottlesCycleTimeline::Describe(types);
    MeltingPointCycleTimeline::Describe(types);
    CubeFill::Describe(types);
    CubeScaler::Describe(types);
    BottleScaler::Describe(types);
    MeltingPainter::Describe(types);
    PreformsPostCycleBeforeUnload::Describe(types);
    BottlesPostCycleBeforeUnload::Describe(types);
    ConstantRotation::Describe(types);
    LookAtAroundY::Describe(types);
    SlpineTimelineAgent::Describe(types);
    RandomAnimView::Describe(types);
}

} // namespace Client
