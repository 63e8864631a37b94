#pragma once

#include "base/event.h"
#include "data/save/player_profile_model.h"
#include "economy/finance/finance_storage.h"
#include "economy/finance/resources/resource_definition.h"

#include <map>

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

struct RewardViewOptions;

using ResourceChangedHandler = std::function<void(const GameResourceId& id, const BigInt& delta, const BigInt& amount)>;
using AnyResourceChangedHandler = std::function<void(const RewardViewOptions* options)>; // null unless it is a reward

// What the player owns, and when they saw and bought the items of the shop. Of the amounts that belong to a location
// only those of the current one are at hand; the others wait in the save.
class FinanceModel : public PlayerProfileModel<PlayerFinanceStorage, LifeTime::Startup> {
public:
    FinanceModel(const IDbContext& configs, const IGameClock& clock, const QEcs::SystemContext& systemContext)
        : _configs(configs), _clock(clock), _systemContext(systemContext) {}

    // Amounts. They have no bounds, not even 0: prices are paid through the FinanceProcessor, which tests them.
    // Changing a resource that the definitions do not have throws KeyNotFoundError.
    BigInt Get(const GameResourceId& id) const;
    void Set(const GameResourceId& id, BigInt amount, const RewardViewOptions* options = nullptr, bool silent = false);
    void Change(
        const GameResourceId& id, const BigInt& delta, const RewardViewOptions* options = nullptr, bool silent = false);

    // Hearing of changes: first those who listen to that resource, then those who listen to all. A handler is called
    // at once as well; a new one of a resource has all of that resource called, with a delta of 0. These last until
    // the next SetupResources, so they are for the loaded mission.
    Subscription AddResourceChanged(const GameResourceId& id, ResourceChangedHandler handler,
        std::source_location place = std::source_location::current());
    Subscription AddResourceChanged(
        AnyResourceChangedHandler handler, std::source_location place = std::source_location::current());

    // Items of the shop. Times are UTC, in the ticks of DateTime; 0 is never.
    std::int64_t GetFirstViewTime(const DbEntityId& itemId) const;
    std::int64_t GetLastPurchaseTime(const DbEntityId& itemId) const; // a day later than now at most
    int GetPurchaseCount(const DbEntityId& itemId) const; // since CheckPurchaseCountConditions found a new day
    void ReportPurchased(const DbEntityId& itemId, std::int64_t time);
    void RevokePurchase(const DbEntityId& itemId, std::int64_t timeBefore); // the last one has come to nothing
    void ReportFirstViewed(const DbEntityId& itemId, std::int64_t time);    // only the first report counts
    void SetFirstViewedToTime(const DbEntityId& itemId, std::int64_t time);
    void ForgetItem(const DbEntityId& itemId); // it counts as neither seen nor bought
    void CheckPurchaseCountConditions();       // items that were last bought before today count from 0 again
    std::int64_t GetNextDayTicks() const;
    bool HasRecordedInAppPurchase() const { return _saved->HasRecordedInAppPurchase; }

    // Takes up the saved amounts of the location that CCurrentLocationId names. Whatever has changed since the last
    // save is lost, so whoever changes the location saves first.
    void SetupResources();

    // The player leaves a location for good: its amounts become 0. Those who hear of it may forget items.
    void RemoveLocation(const DbEntityId& locationId);
    Event<> RemovingLocation;

    // Overwrites an amount that the player has in a location, wherever they are now.
    void SetLocationResourceById(const DbEntityId& locationId, const GameResourceId& id, const BigInt& amount);

    std::shared_ptr<PlayerFinanceStorage> Save() override;
    bool Load(std::shared_ptr<PlayerFinanceStorage> saved) override;

private:
    struct ResourceData {
        ResourceStorageType StorageType = {};
        BigInt Amount;
        Event<const GameResourceId&, const BigInt&, const BigInt&> Changed;
    };
    const ResourceDefinition* FindDefinition(const GameResourceId& id) const;
    ResourceData& DataOf(const GameResourceId& id);

    void Import(const SavedAmounts& amounts);
    SavedAmounts Export(ResourceStorageType type, const SavedAmounts& before) const;
    void ExportItems(PlayerFinanceStorage& record) const;

    const IDbContext& _configs;
    const IGameClock& _clock;
    const QEcs::SystemContext& _systemContext;

    // The record that was loaded or saved last. The save holds the same one, so what changes here changes there.
    std::shared_ptr<PlayerFinanceStorage> _saved = std::make_shared<PlayerFinanceStorage>();
    DbEntityId _currentLocationId;
    std::map<GameResourceId, ResourceData> _resources;
    mutable std::map<DbEntityId, std::int64_t> _purchaseTime; // see GetLastPurchaseTime
    std::map<DbEntityId, std::int64_t> _displayTime;
    std::map<DbEntityId, int> _purchaseCount;
    Event<const RewardViewOptions*> _anyResourceChanged;
};

} // namespace Client
