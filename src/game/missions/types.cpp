/*
 * Makes the mission folder's types known to the registry: two components, one update action and
 * the two behaviours that mark tutorial anchors. DescribeMissions is the way in, and calls each
 * behaviour's own Describe, which as a member may reach the private fields.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "game/floor.h"
#include "game/missions/components.h"
#include "game/missions/set_tutorial_completed_update_action.h"
#include "game/missions/tutorial_object_ref.h"

using Engine::BehaviourType;

namespace Client {

// Anchors of the tutorial

void TutorialObjectRef::Describe(TypeRegistry& types) {
    // Optional belongs to the field before it: without _objectTm, GetObject falls back to the
    // behaviour's own transform.
    BehaviourType<TutorialObjectRef>(types, "Client.Tutorial.TutorialObjectRef")
        .Field("_id", &TutorialObjectRef::_id)
        .Field("_objectTm", &TutorialObjectRef::_objectTm)
        .Optional()
        .Field("_forObject", &TutorialObjectRef::_forObject)
        .Field("_objectNumber", &TutorialObjectRef::_objectNumber);
}

void TutorialArrowRef::Describe(TypeRegistry& types) {
    BehaviourType<TutorialArrowRef>(types, "Client.Tutorial.TutorialArrowRef")
        .Field("_tm", &TutorialArrowRef::_tm)
        .Optional();
}

void DescribeMissions(TypeRegistry& types) {
    QEcs::DescribeComponents<CMissionChanging>(types, "Client.Mission.Components", QEcs::In::System);
    QEcs::DescribeComponents<CActivatedBonusesCount>(types, "Client.Mission.Components", QEcs::In::Game);

    // Name and id are given as text, so renaming the C++ struct leaves them as they are.
    types
        .Describe<SetTutorialCompletedUpdateActionDef>(
            "Client.Core.UpdateActions.Definitions.SetTutorialCompletedUpdateActionDef",
            "5f8cc953-f3ce-4ac1-9176-b9581d0796ca")
        .Base<IUpdateActionDefinition>();

    TutorialObjectRef::Describe(types);
    TutorialArrowRef::Describe(types);
}

} // namespace Client
