#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "shop/payment_groups/user_type_definition.h"

namespace QEcs {
class Entity;
class SystemContext;
} // namespace QEcs
namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

class BankItemController;
struct BankItemDefinition;

// Records what the player pays money for, and keeps CUserPaymentGroup by it. The group is chosen when the profile has
// loaded, after every purchase, and when the player comes back to the program.
class PaymentGroupController : public IDisposable {
public:
    PaymentGroupController(
        const IDbContext& configs, const IGameClock& clock, QEcs::SystemContext& system, BankItemController& bank)
        : _configs(configs), _clock(clock), _system(system), _bank(bank) {}

    void Init(); // after every load of the profile
    void Dispose() override { _paused = {}, _itemPaid = {}; }

private:
    QEcs::Entity& Payer() const;
    void OnItemPaid(const BankItemDefinition& item);
    void Recalculate();
    void CalcAvgCheckAndLastPurchaseTime(QEcs::Entity& payer);
    void CalcCurrentUserGroup(QEcs::Entity& payer);
    TimeType GetTimeType(float average, std::int64_t lastPurchase) const;

    const IDbContext& _configs;
    const IGameClock& _clock;
    QEcs::SystemContext& _system;
    BankItemController& _bank;
    Subscription _paused, _itemPaid;
};

} // namespace Client
