/*
 * Holds the player's amounts and the shop items' times and counts in maps, and carries them to and
 * from the save record. Load takes a record and SetupResources fills the maps from it; Save writes
 * them onto a copy, which then becomes the record in use. Set is where amounts change in play and
 * listeners are told, while Import writes them without a word. Purchase counts last for one UTC
 * day, and CheckPurchaseCountConditions is what ends them.
 */
#include "economy/finance/finance_model.h"

#include "base/log.h"
#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/location_components.h"

#include <algorithm>

namespace Client {

namespace {

template <class K, class V> std::map<K, V> SavedItemsToMap(const std::vector<KeyValueItem<K, V>>& items) {
    std::map<K, V> map;
    for (const auto& [key, value] : items) {
        if (!map.insert_or_assign(key, value).second)
            Log::Warning("[FinanceModel] The save has '{0}' twice; the last one counts", key);
    }
    return map;
}

// The items come out in the order of their keys, since the map is sorted.
template <class K, class V> std::vector<KeyValueItem<K, V>> MapToSavedItems(const std::map<K, V>& map) {
    std::vector<KeyValueItem<K, V>> items;
    for (const auto& [key, value] : map) items.push_back({key, value});
    return items;
}

// Uses find, so that asking about an unknown item does not add an entry that would then be saved.
template <class V> V EntryOfItem(const std::map<DbEntityId, V>& map, const DbEntityId& itemId) {
    const auto found = map.find(itemId);
    return found == map.end() ? 0 : found->second;
}

// The pointer leads into the record's own list. Adding or removing locations there can make it
// invalid, so it is for use at once.
SavedAmounts* FindSavedAmounts(PlayerFinanceStorage& record, const DbEntityId& locationId) {
    const auto found = std::ranges::find(record.LocationResources, locationId, &LocationResourcesStorage::LocationId);
    return found == record.LocationResources.end() ? nullptr : &found->Resources;
}

} // namespace

// Amounts

BigInt FinanceModel::Get(const GameResourceId& id) const {
    // An id without an entry reads as 0, even one that has no definition; only writing and
    // subscribing throw for those.
    const auto found = _resources.find(id);
    return found == _resources.end() ? BigInt() : found->second.Amount;
}

void FinanceModel::Set(const GameResourceId& id, BigInt amount, const RewardViewOptions* options, bool silent) {
    // Comes before the comparison, so an unknown resource throws even when it is set to 0.
    ResourceData& resource = DataOf(id);
    if (resource.Amount == amount) return;
    // Must be taken before the amount is overwritten: going from 10 to 4 gives a delta of -6.
    const BigInt delta = amount - resource.Amount;
    resource.Amount = amount;
    // The amount has changed by now; silent only keeps the listeners from hearing of it.
    if (silent) return;
    resource.Changed.Raise(id, delta, amount);
    _anyResourceChanged.Raise(options);
}

void FinanceModel::Change(
    const GameResourceId& id, const BigInt& delta, const RewardViewOptions* options, bool silent) {
    Set(id, Get(id) + delta, options, silent);
}

Subscription FinanceModel::AddResourceChanged(
    const GameResourceId& id, ResourceChangedHandler handler, std::source_location place) {
    ResourceData& resource = DataOf(id);
    Subscription subscription = resource.Changed.Subscribe(std::move(handler), place);
    // Raised after subscribing, so that the new handler hears the present amount too.
    resource.Changed.Raise(id, 0, Get(id));
    return subscription;
}

Subscription FinanceModel::AddResourceChanged(AnyResourceChangedHandler handler, std::source_location place) {
    Subscription subscription = _anyResourceChanged.Subscribe(handler, place);
    // Calls only the new handler, unlike the form for one resource, which raises its event for all
    // who listen.
    handler(nullptr);
    return subscription;
}

const ResourceDefinition* FinanceModel::FindDefinition(const GameResourceId& id) const {
    // An empty id is answered here, without a look into the definitions.
    return id.IsEmpty() ? nullptr : _configs.TryGet<ResourceDefinition>(id.ToDbEntity());
}

// Finds the entry or creates it with an amount of 0, taking its storage type from the definition.
// The reference survives later additions, as a std::map does not move its entries, but not the
// clearing in SetupResources.
FinanceModel::ResourceData& FinanceModel::DataOf(const GameResourceId& id) {
    if (const auto found = _resources.find(id); found != _resources.end()) return found->second;
    const ResourceDefinition* definition = FindDefinition(id);
    if (!definition) throw KeyNotFoundError(Text::Format("Unknown resource '{0}' storage type", id));
    ResourceData& resource = _resources[id];
    resource.StorageType = definition->StorageType;
    return resource;
}

// Items of the shop

std::int64_t FinanceModel::GetFirstViewTime(const DbEntityId& itemId) const {
    return EntryOfItem(_displayTime, itemId);
}

// A purchase from a time when the clock ran far ahead counts as made now, and stays at that. Else whatever has to wait
// after it would do so until the wrong date. One that lies less than a day ahead is left alone, since it may be today's
// clock that is wrong.
std::int64_t FinanceModel::GetLastPurchaseTime(const DbEntityId& itemId) const {
    const auto found = _purchaseTime.find(itemId);
    if (found == _purchaseTime.end()) return 0;
    const std::int64_t now = _clock.GetDateTimeUTC().Ticks();
    // The correction goes into the map itself, so the next Save writes it too. With a time two
    // days ahead the item now counts as bought today.
    if (found->second > now + DateTime::TicksPerDay) found->second = now;
    return found->second;
}

int FinanceModel::GetPurchaseCount(const DbEntityId& itemId) const { return EntryOfItem(_purchaseCount, itemId); }

void FinanceModel::ReportPurchased(const DbEntityId& itemId, std::int64_t time) {
    // Has to run before the new time is stored. An item bought 3 times yesterday is first set back
    // to 0 and then counts 1; with the time written first it would look like one of today and
    // count 4.
    CheckPurchaseCountConditions();
    _purchaseTime[itemId] = time;
    ++_purchaseCount[itemId];
}

void FinanceModel::RevokePurchase(const DbEntityId& itemId, std::int64_t timeBefore) {
    // With a time before today, the next CheckPurchaseCountConditions sets the count to 0 as well.
    _purchaseTime[itemId] = timeBefore;
    // Stops at 0, so revoking an item that has no count does not make it negative.
    _purchaseCount[itemId] = std::max(0, GetPurchaseCount(itemId) - 1);
}

void FinanceModel::ReportFirstViewed(const DbEntityId& itemId, std::int64_t time) {
    // try_emplace leaves an existing time as it is; SetFirstViewedToTime is the one that
    // overwrites.
    _displayTime.try_emplace(itemId, time);
}

void FinanceModel::SetFirstViewedToTime(const DbEntityId& itemId, std::int64_t time) { _displayTime[itemId] = time; }

void FinanceModel::ForgetItem(const DbEntityId& itemId) {
    _purchaseTime.erase(itemId);
    _purchaseCount.erase(itemId);
    _displayTime.erase(itemId);
}

void FinanceModel::CheckPurchaseCountConditions() {
    // Midnight at the start of the current UTC day. A purchase at exactly that moment still counts
    // as today's, and an item without a purchase time reads as 0 and so loses its count.
    const std::int64_t today = _clock.GetDateTimeUTC().Date().Ticks();
    for (auto& [itemId, count] : _purchaseCount)
        if (GetLastPurchaseTime(itemId) < today) count = 0;
}

std::int64_t FinanceModel::GetNextDayTicks() const { return _clock.GetDateTimeUTC().NextMidnight().Ticks(); }

// Locations

void FinanceModel::SetupResources() {
    // Drops the entries with their listeners, so amounts that the new location has not saved start
    // from 0 and do not carry over from the old one.
    _resources.clear();
    // Set before the import, which needs it to find the right location in the record.
    _currentLocationId = _systemContext.GetValue<CCurrentLocationId>();
    Import(_saved->GlobalResources);
    if (const SavedAmounts* amounts = FindSavedAmounts(*_saved, _currentLocationId)) Import(*amounts);

    _purchaseTime = SavedItemsToMap(_saved->PurchaseTime);
    _displayTime = SavedItemsToMap(_saved->DisplayTime);
    _purchaseCount = SavedItemsToMap(_saved->PurchaseCount);
    // Needs both the times and the counts, so it follows the loading of the maps. A save from
    // yesterday thus starts with counts of 0.
    CheckPurchaseCountConditions();
}

void FinanceModel::RemoveLocation(const DbEntityId& locationId) {
    const bool isInCampaign = _systemContext.GetValue<CCurrentLocationType>() == LocationType::Campaign;
    if (locationId == _currentLocationId && !isInCampaign) { // or the next save would bring them back
        // Goes through Set, so listeners hear of each amount that was not 0 already.
        for (const ResourceDefinition* resource : _configs.All<ResourceDefinition>())
            if (resource->StorageType == ResourceStorageType::Location) Set(resource->ResourceId(), 0);
    }
    // Raised before ExportItems, so that what the listeners forget is already gone from the maps
    // when they are written to the record.
    RemovingLocation.Raise();
    // Changes the record in place, so the amounts are 0 there without a call of Save.
    if (SavedAmounts* amounts = FindSavedAmounts(*_saved, locationId))
        for (auto& amount : *amounts) amount.Value = 0;
    ExportItems(*_saved);
}

void FinanceModel::SetLocationResourceById(
    const DbEntityId& locationId, const GameResourceId& id, const BigInt& amount) {
    // The current location needs both steps: Save exports the amount at hand over the record, so
    // changing the record alone would be undone.
    if (locationId == _currentLocationId) Set(id, amount);
    if (SavedAmounts* amounts = FindSavedAmounts(*_saved, locationId)) {
        for (auto& saved : *amounts)
            if (saved.Key == id) saved.Value = amount;
    }
}

// The save

std::shared_ptr<PlayerFinanceStorage> FinanceModel::Save() {
    // Starts from a copy, so that whatever is not rewritten below, such as the amounts of other
    // locations, is kept, and the record handed out earlier stays as it was.
    auto record = std::make_shared<PlayerFinanceStorage>(*_saved);
    record->GlobalResources = Export(ResourceStorageType::Global, record->GlobalResources);
    // A location that is in the record has its amounts replaced; one that is saved for the first
    // time gets a new entry. Without a current location there is nothing to add.
    if (SavedAmounts* amounts = FindSavedAmounts(*record, _currentLocationId))
        *amounts = Export(ResourceStorageType::Location, *amounts);
    else if (!_currentLocationId.IsEmpty())
        record->LocationResources.push_back({_currentLocationId, Export(ResourceStorageType::Location, {})});
    ExportItems(*record);
    // The model and the caller share this record from now on, which is how RemoveLocation and
    // SetLocationResourceById reach what was saved.
    return _saved = std::move(record);
}

bool FinanceModel::Load(std::shared_ptr<PlayerFinanceStorage> saved) {
    // Without a save the player starts from an empty record, so _saved is not null afterwards.
    _saved = saved ? std::move(saved) : std::make_shared<PlayerFinanceStorage>();
    SetupResources();
    return true;
}

// Writes Amount directly and not through Set, so loading raises no events.
void FinanceModel::Import(const SavedAmounts& amounts) {
    for (const auto& [id, amount] : SavedItemsToMap(amounts)) {
        if (FindDefinition(id))
            DataOf(id).Amount = amount;
        else
            Log::Warning("[FinanceModel] The save has the unknown resource '{0}'; it stays there as it is", id);
    }
}

// Builds a new list from the entries of one storage type. Amounts of 0 are left out, since a
// missing entry reads as 0 anyway.
SavedAmounts FinanceModel::Export(ResourceStorageType type, const SavedAmounts& before) const {
    SavedAmounts amounts;
    for (const auto& [id, resource] : _resources)
        if (resource.StorageType == type && resource.Amount != 0) amounts.push_back({id, resource.Amount});
    // Import skipped these, so they are not in _resources and would be lost if they were not
    // copied from the old list.
    for (const auto& amount : before)
        if (!FindDefinition(amount.Key)) amounts.push_back(amount); // another build may know it again
    return amounts;
}

// Replaces the three lists as a whole, so an item that was forgotten disappears from the record
// too.
void FinanceModel::ExportItems(PlayerFinanceStorage& record) const {
    record.PurchaseTime = MapToSavedItems(_purchaseTime);
    record.DisplayTime = MapToSavedItems(_displayTime);
    record.PurchaseCount = MapToSavedItems(_purchaseCount);
}

} // namespace Client
