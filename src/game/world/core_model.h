#pragma once

#include "base/event.h"
#include "data/save/player_profile_model.h"
#include "game/world/core_storage.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/skin_definition.h"

namespace QEcs {
class GameContext;
class Group;
class SystemContext;
} // namespace QEcs
namespace Vantor {
class IDbContext;
class PlayerProfileService;
} // namespace Vantor

namespace Client {

class AnalyticsInitializationListener;
class FinanceModel;
class GameResourceService;
class LocationAdaptiveItemsService;

// Where the player is, and how far they have come in each location. A run of the game begins in the campaign. Those who
// stand below this class read the same from the system context (framework/state/location_components.h).
//
// Nothing here may be asked before the profile is loaded.
class CoreModel : public PlayerProfileModel<CoreStorage, LifeTime::Startup> {
public:
    CoreModel(const IDbContext& configs, SystemContext& system, GameContext& game, GameResourceService& resources,
        FinanceModel& finance, PlayerProfileService& profile, LocationAdaptiveItemsService& items,
        AnalyticsInitializationListener& startReport);

    // Here and now
    const LocationDefinition* CurrentLocationDef() const { return _location; }
    const SkinDefinition* CurrentSkinDef() const { return _skin; }
    const MissionDefinition* CurrentMissionDef() const { return _mission; }
    int CurMissionNumber() const { return _location->GetMissionNumber(_mission->Id); } // within its location, from 1
    bool IsCompleted(const MissionDefinition& mission) const; // comes before this one, or is of another location

    // Elsewhere. A saved mission that this build does not have counts as the first of its location.
    const std::vector<LocationStorage>& Locations() const { return _storage->Locations; }
    const MissionDefinition* MissionReachedIn(const DbEntityId& locationId) const; // null for an unknown location
    const DbEntityId& CampaignCurrentMissionId() const;
    const MissionDefinition* GetCurrentEventMissionDefinition() const; // null while no event is chosen

    // Makes another mission the current one, in whatever location; its scene is not loaded by this. Call it in a
    // running mission, after a save: in another location the amounts are those that were saved.
    void ChangeMission(const DbEntityId& missionId);

    // Takes a location back to its first mission.
    void RemoveLocation(DbEntityId locationId);

    // Tell the others anew: the current location with its skin; the looks of the items in the campaign and in the
    // event.
    void SetEventComponents();
    void SetVariationId();

    std::shared_ptr<CoreStorage> Save() override { return _storage; }
    bool Load(std::shared_ptr<CoreStorage> saved) override;

private:
    const LocationDefinition& Campaign() const;
    const LocationStorage* FindEventRecord() const;

    void CompleteRecords();
    void TellLocation();
    void TellMission();
    void OnEventChanged();

    const IDbContext& _configs;
    SystemContext& _system;
    GameContext& _game;
    GameResourceService& _resources;
    FinanceModel& _finance;
    PlayerProfileService& _profile;
    LocationAdaptiveItemsService& _items;
    AnalyticsInitializationListener& _startReport;
    Group& _events;

    std::shared_ptr<CoreStorage> _storage;
    const LocationDefinition* _location = nullptr;
    const SkinDefinition* _skin = nullptr;
    const MissionDefinition* _mission = nullptr;
    Subscription _eventChanged; // until an event has been chosen
};

} // namespace Client
