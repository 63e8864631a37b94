/*
 * Registers the ambient scene types with the type registry, so that their fields can be reached by
 * name. Each behaviour has a static Describe that ties a full type name and its field names to
 * pointers to members, and DescribeAmbient calls these one after the other, after it has
 * registered the visual components. No state is kept here; all goes into the registry that is
 * passed along. The quoted names are plain strings, so renaming a class or member in the code does
 * not change them, and whatever looks a type up by name depends on their exact spelling.
 */
#include "analytics/analytics_manager.h"
#include "animation/actors/animator_actor.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "scene/ambient/animals/animal_animator.h"
#include "scene/ambient/animals/animal_object.h"
#include "scene/ambient/animals/animal_spline_walker.h"
#include "scene/ambient/animals/animal_target_walker.h"
#include "scene/ambient/animals/cat_animator.h"
#include "scene/ambient/crane_rope.h"
#include "scene/ambient/dynamic_props.h"
#include "scene/ambient/interactable_object.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/floor.h"
#include "scene/views/production/income_vfx.h"

namespace Client {

using namespace Engine;

// Optional applies to the field named just before it, so it follows the three references that may
// be missing: the walker, the bubble and the income effect. Moving a Field line without its
// Optional would pass that on to another field. The members and Check are private; their addresses
// can be taken here because Describe is itself a member.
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
        .Check(&InteractableObject::Check);
}

void DynamicPropsEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<DynamicPropsEcsComponent>(types, "Client.Scene.Props.DynamicPropsEcsComponent")
        .Field("_type", &DynamicPropsEcsComponent::_type)
        .Field("_tilemap", &DynamicPropsEcsComponent::_tilemap)
        .Field("_buildingCleanupRadius", &DynamicPropsEcsComponent::_buildingCleanupRadius)
        .Field("_posOffset", &DynamicPropsEcsComponent::_posOffset)
        .Field("_fillTile", &DynamicPropsEcsComponent::_fillTile);
}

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

void AnimalSplineWalker::Describe(TypeRegistry& types) {
    BehaviourType<AnimalSplineWalker>(types, "Client.Scene.Animals.Actors.AnimalSplineWalker")
        .Field("_walker", &AnimalSplineWalker::_walker);
}

// The second template argument names the base, so only the cat's own two fields are listed.
// _hasIdle and _hasActions are described once, with AnimalAnimator.
void CatAnimator::Describe(TypeRegistry& types) {
    BehaviourType<CatAnimator, AnimalAnimator>(types, "Client.Scene.Animals.Actors.CatAnimator")
        .Field("_animatorActor", &CatAnimator::_animatorActor)
        .Field("_animationTriggers", &CatAnimator::_animationTriggers);
}

// The member is End but it is registered as _end, so unlike the other fields here the two names
// differ.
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

void CraneRope::Describe(TypeRegistry& types) {
    BehaviourType<CraneRope>(types, "Client.Scene.Buildings.PortalCrane.CraneRope")
        .Field("_top", &CraneRope::_top)
        .Field("_bottom", &CraneRope::_bottom);
}

// A new behaviour needs both its own Describe and a call here, as nothing else in this function
// would find it.
void DescribeAmbient(TypeRegistry& types) {
    DescribeComponents<VDynamicProps, VDynamicPropsCleanAlwaysDone, VDynamicPropsCleanBuiltDone>(
        types, "Client.Mission.Components.Visual", In::Visual);
    InteractableObject::Describe(types);
    DynamicPropsEcsComponent::Describe(types);
    AnimalObject::Describe(types);
    AnimalAnimator::Describe(types);
    AnimalSplineWalker::Describe(types);
    // CatAnimator names AnimalAnimator as its base, which has been described two calls earlier;
    // keep the base first.
    CatAnimator::Describe(types);
    NodeLink::Describe(types);
    AnimalTargetWalker::Describe(types);
    CraneRope::Describe(types);
}

} // namespace Client
