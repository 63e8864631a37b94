/*
 * Compares a version range with the code of the running build or with the version of the loaded
 * save, and resets the profile while handing the record of update cases through the reset.
 */
#include "data/updates/update_actions.h"

#include "data/updates/version_service.h"

namespace Vantor {

bool CurrentVersionUpdateCondition::Check(const CurrentVersionUpdateConditionDef& condition) const {
    return condition.Versions.IsInRange(VersionService::VersionCode());
}

bool PrevVersionUpdateCondition::Check(const PrevVersionUpdateConditionDef& condition) const {
    return condition.Versions.IsInRange(_profile.LoadedVersion());
}

Task<> ResetProfileUpdateAction::ExecuteAsync(const ResetProgressUpdateActionDef&, CancellationToken) {
    _profile.ResetProgress(_profile.GetRaw<UpdateActionsStorage>()); // what is to follow the reset must outlive it
    return {};
}

} // namespace Vantor
