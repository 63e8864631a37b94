#pragma once

#include "core/values/db_entity_id.h"
#include "data/save/player_profile_model.h"
#include "ecs/components/component.h"

#include <cstdint>
#include <vector>

namespace QEcs {
class SystemContext;
}

namespace Client {

// Something that the player has paid money for.
struct PurchaseData {
    DbEntityId Id;                 // of the item
    std::int64_t PurchaseTime = 0; // UTC, in the ticks of DateTime
    float InAppPrice = 0;
};

// In the system context, on one entity with CUserPaymentGroup: all such purchases, and what follows from them.
struct CSmartOfferData : ValueComponent<std::vector<PurchaseData>>, IUnique {};
struct CAverageCheck : ValueComponent<float> {};
struct CLastPurchaseTime : ValueComponent<std::int64_t> {}; // 0 is never

struct UserTypeStorage : IProfileStorageSegment {
    std::vector<PurchaseData> AllPurchase;
};

// Keeps the purchases.
class SmartOffersEcsModel : public PlayerProfileModel<UserTypeStorage, LifeTime::Startup> {
public:
    explicit SmartOffersEcsModel(QEcs::SystemContext& system) : _system(system) {}

    std::shared_ptr<UserTypeStorage> Save() override;
    bool Load(std::shared_ptr<UserTypeStorage> saved) override;

private:
    QEcs::SystemContext& _system;
};

} // namespace Client
