#pragma once

#include "base/tasks/task.h"
#include "core/values/db_entity_id.h"

#include <vector>

namespace Vantor {
class Container;
class GameTagsModel;
class IDbContext;
class LoadingScreen;
class PlayerProfileService;
} // namespace Vantor

namespace QEcs {
class EcsContexts;
class EcsRunner;
} // namespace QEcs

namespace Client {

class CoreModel;
class FinanceModel;
class IMissionTrigger;
class IMissionUnloader;
struct MissionDefinition;

// Takes the player from the mission that is played to another one. All that has been earned is saved at the request,
// and the file then holds either the old mission as it was left or the new one as it begins, never something between.
//
// The tasks end when the player has the new mission; this controller has gone with the old one by then. A request is
// ignored while a change runs, and one that leads nowhere is logged and leaves the game running.
class MissionChangeController {
public:
    MissionChangeController(Container& mission, QEcs::EcsContexts& contexts, QEcs::EcsRunner& runner,
        PlayerProfileService& profile, const IDbContext& configs, CoreModel& core, FinanceModel& finance,
        GameTagsModel& tags, LoadingScreen& loadingScreen, IMissionUnloader& unloader,
        std::vector<IMissionTrigger*> triggers);

    // Within a location the other mission begins anew, without coins and wind. In another location the player finds the
    // mission as it was left, if it is the one reached there. A change to the mission that is played is none.
    Task<> ChangeMissionAsync(DbEntityId missionId);

    // To the next mission of the location, perhaps by way of the map.
    void AdvanceMission(bool mapOpenMode);

    // To the mission that the player has reached in the timed event, and in the campaign.
    Task<> EnterEventAsync();
    Task<> EnterCampaignAsync();

    // Loads everything from the save again, as at the start of the program.
    Task<> RestartGameAsync();

    // Forgets what the player has done in a location, and saves.
    void RemoveLocationDataFromStorage(const DbEntityId& locationId);

private:
    Task<> ChangeToAsync(const MissionDefinition* target, bool withMap);
    Task<> LeaveAsync(bool withMap);

    void SwitchWithinLocation(const MissionDefinition& target);
    void SwitchLocation(const MissionDefinition& target);
    bool IsInEventThatIsOver() const;
    void ForgetLocation(const DbEntityId& locationId);

    Container& _mission;
    QEcs::EcsContexts& _contexts;
    QEcs::EcsRunner& _runner;
    PlayerProfileService& _profile;
    const IDbContext& _configs;
    CoreModel& _core;
    FinanceModel& _finance;
    GameTagsModel& _tags;
    LoadingScreen& _loadingScreen;
    IMissionUnloader& _unloader;
    const std::vector<IMissionTrigger*> _triggers;
};

} // namespace Client
