/*
 * Keeps the current location, skin and mission as pointers into the configs, and the progress in
 * each location as saved records. Load fills in missing records, starts in the campaign and tells
 * the contexts; after that ChangeMission moves the player and updates both the record and the
 * contexts. The three pointers have to be set before the Tell methods run, because these only pass
 * on what the pointers say. The skin of an event comes from the game context, that of the campaign
 * from its location.
 */
#include "game/world/core_model.h"

#include "analytics/counters/initialization_listener.h"
#include "base/log.h"
#include "data/definitions/db_context.h"
#include "data/save/player_profile_service.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/resources/game_resource_service.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/events/event_components.h"
#include "game/world/session_components.h"

namespace Client {

namespace {

// A location needs at least one mission; without one, at(0) throws.
LocationStorage StartOf(const LocationDefinition& location) {
    return {.Id = location.Id, .MissionId = location.Missions.at(0)->Id};
}

} // namespace

CoreModel::CoreModel(const IDbContext& configs, SystemContext& system, GameContext& game,
    GameResourceService& resources, FinanceModel& finance, PlayerProfileService& profile,
    LocationAdaptiveItemsService& items, AnalyticsInitializationListener& startReport)
    : _configs(configs),
      _system(system),
      _game(game),
      _resources(resources),
      _finance(finance),
      _profile(profile),
      _items(items),
      _startReport(startReport),
      _events(game.AllOf<CEvent, CEventData>()) {}

// The order matters: MissionReachedIn relies on the records that CompleteRecords adds,
// TellLocation on the skin, and CurMissionNumber on location and mission.
bool CoreModel::Load(std::shared_ptr<CoreStorage> saved) {
    _storage = saved ? std::move(saved) : std::make_shared<CoreStorage>();
    CompleteRecords();
    _location = &Campaign();
    _skin = _configs.Get<SkinDefinition>(_location->SkinId);
    _mission = MissionReachedIn(_location->Id);

    _system.SetFlag<CNeedShowOfferInStart>(true);
    _system.Set<CCampaignMissionCount>(static_cast<int>(_location->Missions.size()));
    _system.Set<CCampaignItemsVariantId>(_skin->ResourceVariationId);
    _system.Set<CSessionStartLevel>(CurMissionNumber());
    TellLocation();
    TellMission();
    _resources.SetLocationViewId(_location->SkinId);
    _items.InitAllLocationAdaptiveData();
    _startReport.Trigger("LocationAdaptiveItemsService");
    _finance.SetupResources();

    // The skin of an event may come only later in the run, so its items are set up once such an
    // entity appears.
    _eventChanged = _game.AllOf<CEvent, CEventData, CEventSkin>().OnEntityAdded.Subscribe(
        [this](Entity&, AnyComponent) { OnEventChanged(); });
    return true;
}

// What this build does not know stays in the save as it is, for a build that does.
void CoreModel::CompleteRecords() {
    for (const LocationStorage& record : _storage->Locations) {
        const auto* location = _configs.TryGet<LocationDefinition>(record.Id);
        // Find gives the last record of a location, so any other record with the same id is a
        // duplicate that does not count. Of two records for one location, the first is reported
        // and the second decides the mission.
        if (!location)
            Log::Warning("[CoreModel] The saved location '{0}' is unknown", record.Id);
        else if (&record != _storage->Find(record.Id))
            Log::Warning("[CoreModel] The location '{0}' is saved twice", record.Id);
        else if (location->GetMissionNumber(record.MissionId) == 0)
            Log::Warning("[CoreModel] The saved mission '{0}' is unknown in '{1}'", record.MissionId, record.Id);
    }
    // From here on each location in the configs has a record, which lets other methods use the
    // result of Find without a check.
    for (const LocationDefinition* location : _configs.All<LocationDefinition>()) {
        if (!_storage->Find(location->Id)) _storage->Locations.push_back(StartOf(*location));
    }
}

// A mission of another location has number 0 here and so counts as completed. In mission 3,
// missions 1 and 2 are completed and 3 is not.
bool CoreModel::IsCompleted(const MissionDefinition& mission) const {
    return _location->GetMissionNumber(mission.Id) < CurMissionNumber();
}

const MissionDefinition* CoreModel::MissionReachedIn(const DbEntityId& locationId) const {
    const auto* location = _configs.TryGet<LocationDefinition>(locationId);
    if (!location) return nullptr;
    // Numbers count from 1 and indexes from 0: a saved third mission gives Missions.at(2), an
    // unknown one has number 0 and falls back to at(0).
    const int number = location->GetMissionNumber(_storage->Find(locationId)->MissionId);
    return location->Missions.at(number > 0 ? number - 1 : 0);
}

// The campaign comes from the configs themselves, so the mission is not null here. The reference
// is to its definition and not to the saved record.
const DbEntityId& CoreModel::CampaignCurrentMissionId() const { return MissionReachedIn(Campaign().Id)->Id; }

const MissionDefinition* CoreModel::GetCurrentEventMissionDefinition() const {
    const LocationStorage* record = FindEventRecord();
    return record ? MissionReachedIn(record->Id) : nullptr;
}

void CoreModel::ChangeMission(const DbEntityId& missionId) {
    const auto* mission = _configs.Get<MissionDefinition>(missionId);
    const auto* location = _configs.Get<LocationDefinition>(mission->LocationId);
    SetVariationId(); // first what may fail, so that nobody is left between two missions

    _mission = mission;
    _storage->Find(location->Id)->MissionId = mission->Id;
    if (location != _location) {
        _location = location;
        // CCanNotShowOfferInStart holds back the offer for one change of location: it is used up
        // here, and the next change asks for the offer again.
        if (_system.Has<CCanNotShowOfferInStart>())
            _system.Remove<CCanNotShowOfferInStart>();
        else
            _system.SetFlag<CNeedShowOfferInStart>(true);
        SetEventComponents();
        _finance.SetupResources();
    }
    // Comes last, as the number is counted within the new location.
    TellMission();
}

// The id is taken by value, since a caller may pass the one inside a record, which erase_if would
// overwrite or destroy. Both the storage in use and the raw one of the profile are reset; a
// location unknown to the configs is only removed.
void CoreModel::RemoveLocation(DbEntityId locationId) {
    const auto* location = _configs.TryGet<LocationDefinition>(locationId);
    for (const std::shared_ptr<CoreStorage>& storage : {_storage, _profile.GetRaw<CoreStorage>()}) {
        if (!storage) continue;
        std::erase_if(storage->Locations, [&](const LocationStorage& record) { return record.Id == locationId; });
        if (location) storage->Locations.push_back(StartOf(*location));
    }
}

void CoreModel::SetEventComponents() {
    const bool isEvent = _location->LocationType == LocationType::Event;
    // ChangeMission has called SetVariationId before, which throws without a CEventSkin.
    _skin = _configs.Get<SkinDefinition>(isEvent ? _game.GetValue<CEventSkin>() : _location->SkinId);
    TellLocation();
    _resources.SetLocationViewId(_skin->ResourceVariationId);
    _items.InitAllLocationAdaptiveData();
}

void CoreModel::SetVariationId() {
    if (!_game.Has<CEventSkin>()) throw InvalidOperationError("CEventSkin is null");
    _system.Set<CEventItemsVariationId>(_configs.Get<SkinDefinition>(_game.GetValue<CEventSkin>())->ItemsVariationId);
    _system.Set<CCampaignItemsVariantId>(_configs.Get<SkinDefinition>(Campaign().SkinId)->ResourceVariationId);
}

void CoreModel::TellLocation() {
    _system.Set<CCurrentLocationId>(_location->Id);
    _system.Set<CCurrentLocationType>(_location->LocationType);
    _game.Set<CCurrentLocationResourceViewId>(_skin->ResourceVariationId);
}

void CoreModel::TellMission() {
    _system.Set<CCurrentMissionNumber>(CurMissionNumber());
    _system.Set<CCurrentMission>(_mission->Id);
}

// Waits until the event has both a skin and a saved record, then ends its own subscription, so
// that later events do not come here.
void CoreModel::OnEventChanged() {
    const DbEntityId& skinId = _game.GetValue<CEventSkin>();
    if (skinId.IsEmpty() || !FindEventRecord()) return;
    _eventChanged.End();
    _system.Set<CEventItemsVariationId>(_configs.Get<SkinDefinition>(skinId)->ItemsVariationId);
}

// The campaign is the first location in the configs, so their order decides which one it is.
const LocationDefinition& CoreModel::Campaign() const { return **_configs.All<LocationDefinition>().begin(); }

const LocationStorage* CoreModel::FindEventRecord() const {
    const Entity* event = _events.First();
    if (!event) {
        Log::Error("CEvent not found in Game Context or CEventData not found in CEvent");
        return nullptr;
    }
    const DbEntityId& locationId = event->Get<CEventData>()->EventId;
    // An empty id means that no event is chosen yet, which is normal and not logged, unlike a
    // missing entity or record.
    if (locationId.IsEmpty()) return nullptr;
    const LocationStorage* record = _storage->Find(locationId);
    if (!record) Log::Error("Location empty in storage");
    return record;
}

} // namespace Client
