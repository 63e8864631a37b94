/*
 * Tells a TypeRegistry the names, bases and members of the records that make up the save and the
 * update actions. DescribeData adds the general table types, DescribeSave the profile, its
 * segments and the definitions of update cases. Names and members are given as strings, so
 * renaming a C++ class or field leaves the registered name as it was; changing a string is what
 * changes the name.
 */
#include "core/dormant/tables/raw_table.h"
#include "core/values/db_entity_id.h"
#include "data/dormant/import/data_import.h"
#include "data/floor.h"
#include "data/save/profile_storage.h"
#include "data/updates/update_actions.h"

namespace Vantor {

void DescribeData(TypeRegistry& types) {
    types.Describe<IDbEntity>("Vantor.DbFramework.Contracts.IDbEntity");
    types.Describe<RawTableRow>("Vantor.Core.Parsers.RawTableRow"); // imported records may keep theirs
}

// The steps are taken by value because they are moved into the Migratable mark of ProfileStorage;
// after that the parameter is spent.
void DescribeSave(TypeRegistry& types, std::vector<MigrationStep> steps) {
    const std::string profile = "Vantor.Client.Profile.";
    types.Describe<IProfileStorageSegment>(profile + "IProfileStorageSegment");
    types.Describe<IStorageSegmentWithId>(profile + "IStorageSegmentWithId")
        .Base<IProfileStorageSegment>()
        .Member("SegmentId", &IStorageSegmentWithId::SegmentId);
    types.Describe<ILocationStorageSegment>(profile + "ILocationStorageSegment").Base<IStorageSegmentWithId>();
    types.Describe<IMissionStorageSegment>(profile + "IMissionStorageSegment").Base<IStorageSegmentWithId>();
    // Registered under both bases, so it can be met as a profile segment and as an UnknownRecord.
    types.Describe<UnknownSegment>(profile + "UnknownSegment").Base<IProfileStorageSegment>().Base<UnknownRecord>();

    types.Describe<ProfileStorage>(profile + "ProfileStorage")
        .Mark(Migratable(profile + "ProfileStorage", std::move(steps)))
        .Member("Version", &ProfileStorage::Version)
        .Member("Time", &ProfileStorage::Time)
        .Member("MobileTime", &ProfileStorage::MobileTime)
        .Member("MaxTime", &ProfileStorage::MaxTime)
        .Member("Segments", &ProfileStorage::Segments);

    const std::string updates = "Vantor.Client.UpdateActions.";
    types.Describe<IUpdateConditionDefinition>(updates + "Contracts.IUpdateConditionDefinition");
    types.Describe<IUpdateActionDefinition>(updates + "Contracts.IUpdateActionDefinition");
    types
        .Describe<UpdateActionDefinition>(
            updates + "Definitions.UpdateActionDefinition", "8932cd92-2206-4257-830a-bf180de70239")
        .Base<IDbEntity>()
        .Member("Id", &UpdateActionDefinition::Id)
        .Member("Enabled", &UpdateActionDefinition::Enabled)
        .Member("Conditions", &UpdateActionDefinition::Conditions)
        .Member("Actions", &UpdateActionDefinition::Actions);
    types
        .Describe<UpdateActionsStorage>(
            updates + "Model.Storage.UpdateActionsStorage", "e5937fac-30e9-4ae2-ac3d-03c99980cb90")
        .Base<IProfileStorageSegment>()
        .Member("PassedActionsList", &UpdateActionsStorage::PassedActionsList)
        .Member("OpenActionsList", &UpdateActionsStorage::OpenActionsList)
        .Member("DoneSteps", &UpdateActionsStorage::DoneSteps);
    // The registered name differs from the nested C++ name Step. Index is a position in the
    // Actions of the case with that Id: after the first of two actions the record holds 0.
    // Reordering the actions of a case in the table would therefore make stored steps point at
    // other actions.
    types.Describe<UpdateActionsStorage::Step>(updates + "Model.Storage.UpdateActionsStep")
        .Member("Id", &UpdateActionsStorage::Step::Id)
        .Member("Index", &UpdateActionsStorage::Step::Index);

    types
        .Describe<CurrentVersionUpdateConditionDef>(
            updates + "Definitions.Conditions.CurrentVersionUpdateConditionDef", "70e9b393-751f-468a-9e5d-a9081b78b221")
        .Base<IUpdateConditionDefinition>()
        .Member("Versions", &CurrentVersionUpdateConditionDef::Versions)
        .Mark(ColumnName{"Value"});
    types
        .Describe<PrevVersionUpdateConditionDef>(
            updates + "Definitions.Conditions.PrevVersionUpdateConditionDef", "a9a71b56-4741-4e4e-b4f6-87add5f36a90")
        .Base<IUpdateConditionDefinition>()
        .Member("Versions", &PrevVersionUpdateConditionDef::Versions)
        .Mark(ColumnName{"Value"});
    // No members are registered, since the record carries no data: its class alone picks the
    // executor, and its execution point is fixed at Startup by the template argument.
    types
        .Describe<ResetProgressUpdateActionDef>(
            updates + "Definitions.Actions.ResetProgressUpdateActionDef", "985da3b9-d6df-4829-b042-5d161c4acbbb")
        .Base<IUpdateActionDefinition>();
}

} // namespace Vantor
