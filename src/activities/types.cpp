/*
 * Describes the activity records to the TypeRegistry by name, members and base, and the concrete
 * kinds by an id as well. DescribeActivities goes through the tables and the shared base field by
 * field, then sends each kind through one helper. The update action's definition comes last.
 */
#include "activities/activity_kinds.h"
#include "activities/count_activities_scores_update_action.h"
#include "activities/floor.h"
#include "base/text/type_name.h"

namespace Client {

namespace {

// The name comes from the C++ type, so renaming a kind renames its description, while the id
// written at the call stays as it is. The word template is needed because the result of Describe
// depends on T.
template <class T> void DescribeActivityKind(TypeRegistry& types, std::string_view typeId) {
    types.Describe<T>("Client.Activities.Definitions.Items." + TypeName<T>(), typeId)
        .template Base<IActivityDefinition>();
}

} // namespace

void DescribeActivities(TypeRegistry& types) {
    const std::string space = "Client.Activities.Definitions.";
    // Member names are written out as text here and below, so they do not follow a renamed field.
    types.Describe<AdditionalActivityScoreDefinition>(space + "AdditionalActivityScoreDefinition")
        .Member("Index", &AdditionalActivityScoreDefinition::Index)
        .Member("Value", &AdditionalActivityScoreDefinition::Value);
    types.Describe<AdditionalActivityScoresDefinition>(space + "AdditionalActivityScoresDefinition")
        .Base<IDbEntity>()
        .Member("Id", &AdditionalActivityScoresDefinition::Id)
        .Member(
            "AdditionalActivityActivityScore", &AdditionalActivityScoresDefinition::AdditionalActivityActivityScore);
    types.Describe<ActivityDefinition>(space + "ActivityDefinition")
        .Base<IDbEntity>()
        .Member("Id", &ActivityDefinition::Id)
        .Member("Activity", &ActivityDefinition::Activity);

    // These fields are common to the kinds and are described once, here; the kinds refer to them
    // through their base.
    types.Describe<IActivityDefinition>(space + "IActivityDefinition")
        .Member("Type", &IActivityDefinition::Type)
        .Member("IsActivityOn", &IActivityDefinition::IsActivityOn)
        .Member("ActivityScore", &IActivityDefinition::ActivityScore)
        .Member("AdditionalScoresId", &IActivityDefinition::AdditionalScoresId);
    // None of the kinds adds a data field, so name, id and base are enough.
    // LevelActivityDefinition and OrderActivityDefinition, which stand in between for some, are
    // not described: the helper names IActivityDefinition as the base directly.
    DescribeActivityKind<OpenBuildingActivityDefinition>(types, "09a58c5a-de67-4f53-ae1c-04bbbdd67f31");
    DescribeActivityKind<OpenTrapsActivityDefinition>(types, "6293a4d5-2b84-4b93-beb7-fd33ba63de62");
    DescribeActivityKind<PerformBuildingGradeActivityDefinition>(types, "55d0261a-bb6b-49f9-abb6-8c6e55423373");
    DescribeActivityKind<UpgradeBuildingActivityDefinition>(types, "03c41902-ad38-439d-8fb3-6e2466c4786a");
    DescribeActivityKind<UpgradeBuildingTimeActivityDefinition>(types, "fdbf791b-926c-45ed-828a-f389219cc82b");
    DescribeActivityKind<UpgradeTrapsActivityDefinition>(types, "e4c32679-9eda-4fca-a606-4dd2c9aabb48");
    DescribeActivityKind<UpgradeWarehouseCapacityActivityDefinition>(types, "3ebb153d-5532-4fd8-919d-328a4697f61a");
    DescribeActivityKind<UpgradeManagerActivityDefinition>(types, "b4244773-d83e-430d-97e3-3e0f5a16d1fb");
    DescribeActivityKind<CompleteManualOrderActivityDefinition>(types, "3123447d-4c7b-4f84-b01a-fef4b1ecf556");
    DescribeActivityKind<CompleteSpecialOrderActivityDefinition>(types, "8e47269a-00d0-40c5-8198-91735a5a4eee");

    // Lies outside the space above and has another base, so it is written in full instead of going
    // through the helper.
    types
        .Describe<CountActivitiesScoresUpdateActionDef>(
            "Client.Core.UpdateActions.Definitions.CountActivitiesScoresUpdateActionDef",
            "95e96368-ebf2-491a-b8a3-1e524d4e5194")
        .Base<IUpdateActionDefinition>();
}

} // namespace Client
