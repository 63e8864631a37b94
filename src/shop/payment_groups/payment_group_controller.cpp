/*
 * Keeps the list of money purchases and derives the payer's group from it. Each recalculation goes
 * through the whole list for the average and the latest time, stores both on the payer, and then
 * looks for a rule that fits them.
 */
#include "shop/payment_groups/payment_group_controller.h"

#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "ecs/contexts/system_context.h"
#include "engine/app.h"
#include "shop/payment_groups/money_price.h"
#include "shop/payment_groups/smart_offers_ecs_model.h"

#include <algorithm>

namespace Client {

// The purchase list must be loaded by now, as Payer throws without it. Calling Init again replaces
// both subscriptions.
void PaymentGroupController::Init() {
    Recalculate();
    _itemPaid = _bank.ItemPaid.Subscribe([this](const BankItemDefinition& item) { OnItemPaid(item); });
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) {
        if (!isPaused) Recalculate();
    });
}

QEcs::Entity& PaymentGroupController::Payer() const {
    QEcs::Entity* payer = _system.GetSingleEntity<CSmartOfferData>();
    if (!payer) throw InvalidOperationError("Unique entity with CSmartOfferData not found");
    return *payer;
}

void PaymentGroupController::OnItemPaid(const BankItemDefinition& item) {
    const auto* money = dynamic_cast<const IMoneyPrice*>(item.Price.get());
    if (money && money->Amount > 0)
        Payer().Change<CSmartOfferData>()->Value.push_back({item.Id, _clock.GetDateTimeUTC().Ticks(), money->Amount});
    // Runs even if nothing was recorded, because time alone can move the payer from Before to
    // After.
    Recalculate();
}

void PaymentGroupController::Recalculate() {
    // Must come first: the group is chosen from the two values stored here.
    CalcAvgCheckAndLastPurchaseTime(Payer());
    CalcCurrentUserGroup(Payer());
}

void PaymentGroupController::CalcAvgCheckAndLastPurchaseTime(QEcs::Entity& payer) {
    const std::vector<PurchaseData>& purchases = payer.GetExisting<CSmartOfferData>().Value;
    float sum = 0;
    std::int64_t latest = 0;
    for (const PurchaseData& purchase : purchases) {
        sum += purchase.InAppPrice;
        latest = std::max(latest, purchase.PurchaseTime);
    }
    // Payments of 5 and 15 give 10; an empty list gives 0 instead of a division by zero.
    payer.Set<CAverageCheck>(purchases.empty() ? 0 : sum / static_cast<float>(purchases.size()));
    payer.Set<CLastPurchaseTime>(latest);
}

// Where no rule fits, the group stays.
void PaymentGroupController::CalcCurrentUserGroup(QEcs::Entity& payer) {
    const float average = payer.GetValue<CAverageCheck>();
    const TimeType state = GetTimeType(average, payer.GetValue<CLastPurchaseTime>());
    for (const UserTypeDefinition* rule : _configs.All<UserTypeDefinition>()) {
        // Time and average must both fit. A payer without purchases has None and 0, which a None
        // row with MinPay and MaxPay 0 accepts.
        if (rule->TimeType != state || !rule->FitsPay(average)) continue;
        payer.Set<CUserPaymentGroup>(rule->PaymentGroup);
        return;
    }
}

// With a limit of 60 seconds, a purchase exactly 60 seconds old is still Before, and an older one
// is After.
TimeType PaymentGroupController::GetTimeType(float average, std::int64_t lastPurchase) const {
    if (average <= 0 || lastPurchase == 0) return TimeType::None;
    std::int64_t limit = 0;
    for (const UserTypeDefinition* rule : _configs.All<UserTypeDefinition>())
        limit = rule->TimeValue * DateTime::TicksPerSecond;
    return _clock.GetDateTimeUTC().Ticks() - lastPurchase > limit ? TimeType::After : TimeType::Before;
}

} // namespace Client
