#pragma once

#include "hud/money/currency_panel_widget.h"
#include "scene/effects/money_fx_target.h"
#include "ui/views/ui_view.h"

namespace Client {

// The three counters at the top of the screen, into which currencies fly.
class MoneyPanelView : public UIView, public IMoneyFxTarget {
public:
    static void Describe(TypeRegistry& types);

    CurrencyPanelWidget* CounterOf(const GameResourceId& id) const; // null for one that has none

    Vec2 GetTargetPos(const GameResourceId& id) const override;

private:
    Engine::Ref<CurrencyPanelWidget> _softCurrency, _upgradeCurrency, _hardCurrency;
    Engine::Ref<Engine::Transform> _activityCurrencyTransform; // on the main screen; the scene says where
};

} // namespace Client
