#pragma once

#include "base/math/big_int.h"
#include "data/save/profile_storage.h"
#include "economy/finance/key_value_item.h"
#include "economy/finance/resources/game_resource_id.h"

namespace Client {

// A resource that is not listed counts as 0.
using SavedAmounts = std::vector<KeyValueItem<GameResourceId, BigInt>>;

struct LocationResourcesStorage {
    DbEntityId LocationId;
    SavedAmounts Resources;
};

// What the save keeps of the finance model.
struct PlayerFinanceStorage : IProfileStorageSegment {
    SavedAmounts GlobalResources;
    std::vector<LocationResourcesStorage> LocationResources;

    // By shop item; times are UTC, in the ticks of DateTime
    std::vector<KeyValueItem<DbEntityId, std::int64_t>> PurchaseTime;
    std::vector<KeyValueItem<DbEntityId, std::int64_t>> DisplayTime;
    std::vector<KeyValueItem<DbEntityId, int>> PurchaseCount;

    bool HasRecordedInAppPurchase = false;
};

} // namespace Client
