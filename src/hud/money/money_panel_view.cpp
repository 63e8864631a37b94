/*
 * Finds the counter of a currency and the point its effects fly to; the activity currency has such
 * a point but no counter.
 */
#include "hud/money/money_panel_view.h"

#include "base/log.h"

namespace Client {

CurrencyPanelWidget* MoneyPanelView::CounterOf(const GameResourceId& id) const {
    if (id == GameResourceId::SoftCurrency) return _softCurrency.Get();
    if (id == GameResourceId::UpgradeCurrency) return _upgradeCurrency.Get();
    return id == GameResourceId::HardCurrency ? _hardCurrency.Get() : nullptr;
}

// An id without a target is logged and gets a default position instead of an exception.
Vec2 MoneyPanelView::GetTargetPos(const GameResourceId& id) const {
    if (const CurrencyPanelWidget* counter = CounterOf(id)) return counter->FxTargetPos();
    if (id == GameResourceId::ActivityCurrency && _activityCurrencyTransform)
        return Vec2(_activityCurrencyTransform->Position());
    Log::Error("Can not find game resource fx target for this id: {0}", id);
    return {};
}

} // namespace Client
