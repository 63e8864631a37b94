/*
 * Tells the type registry how the saved data is laid out: one storage segment with its base and
 * members, then the mission and tutorial components.
 */
#include "ecs/components/describe_components.h"
#include "game/floor.h"
#include "game/saving/mission_components.h"
#include "game/saving/mission_ecs_model.h"
#include "game/saving/tutorial_components.h"

namespace Client {

void DescribeSaving(TypeRegistry& types) {
    // Type and members are registered under literal texts, so renaming a C++ field leaves its
    // described name as it was.
    types
        .Describe<MissionStorage>("Client.Mission.Model.Storage.MissionStorage", "cd6603d7-b0ea-4aa4-bae2-84e7f0ab01e9")
        .Base<IMissionStorageSegment>()
        .Member("LastWriteTime", &MissionStorage::LastWriteTime)
        .Member("OfflineUserSec", &MissionStorage::OfflineUserSec)
        .Member("MissionRewardReceived", &MissionStorage::MissionRewardReceived);
    // All are described with In::Game.
    DescribeComponents<CMissionLastKnownActiveTime, CMissionOfflineUserSec, CMissionRewardReceived,
        CSerializationByTimer>(types, "Client.Core.Components", In::Game);
    DescribeComponents<CActiveTutorialStep, CPassedTutorialSteps>(types, "Client.Tutorial.Components", In::Game);
}

} // namespace Client
