/*
 * Moves the shown number of one counter towards a new amount. SetMainValueAnimation() records a
 * Count, Update() advances the number along it, and SetMainValueInstant() drops the Count and
 * shows the goal. While paused, Update() leaves a waiting Count untouched.
 */
#include "hud/money/currency_panel_widget.h"

#include "base/time/clock.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/text/scientific_notation.h"

#include <algorithm>
#include <cmath>

namespace Client {

void CurrencyPanelWidget::OnCreate() {
    for (const Engine::Ref<UIButton>& button : _btsShop)
        _clicked.push_back(button->Click.Subscribe([this] { Click.Raise(); }));
}

void CurrencyPanelWidget::SetInteractable(bool interactable) {
    for (const Engine::Ref<UIButton>& button : _btsShop)
        if (button->Interactable() != interactable) button->SetInteractable(interactable);
    SetActive(_btsToHide, interactable);
}

// Counting

void CurrencyPanelWidget::SetMainValueInstant(const BigInt& amount) {
    SetMainValue(amount);
    _count.reset();
}

void CurrencyPanelWidget::SetMainValueAnimation(const BigInt& amount) {
    // While a count runs, the amount before this change is its goal, not the number shown on the
    // way.
    const BigInt former = _count ? _count->To : _currentAmount;
    if (amount == former) return; // begun again and again, a count would never arrive
    if (!IsActive()) return SetMainValueInstant(amount);
    // At 80 per second, 40 more take half a second; 1000 would take 12.5 and are cut to
    // _amountMaxSec.
    const double seconds = std::abs((amount - _currentAmount).ToDouble()) / AmountPerSec;
    // A count replaced before its first step hands on its Former: held at 100 with a goal of 150,
    // then given 180, it still has 100 to rest on.
    const bool hasYetToBegin = _count && _count->Passed == 0;
    _count = Count{_currentAmount, amount, hasYetToBegin ? _count->Former : former,
        static_cast<float>(std::min<double>(seconds, _amountMaxSec))};
}

void CurrencyPanelWidget::SetCountPaused(bool isPaused) {
    _isPaused = isPaused;
    if (!_count || !isPaused) return;
    if (_count->Passed > 0) return SetMainValueInstant(_count->To);
    // From may lie between two amounts: if a count from 100 to 150 is replaced at 130, From is 130
    // and Former 150, so the counter rests on 150.
    _count->From = _count->Former;
    SetMainValue(_count->From);
}

void CurrencyPanelWidget::Update() {
    if (!_count || _isPaused) return;
    _count->Passed += Clock::RealDelta();
    // Seconds is 0 if the new goal equals the number just shown; such a count ends here, before
    // the division below.
    if (_count->Passed >= _count->Seconds) return SetMainValueInstant(_count->To);

    constexpr int steps = 1 << 16; // in whole numbers, since the amounts may be beyond any double
    const auto step = static_cast<int>(_count->Passed / _count->Seconds * steps);
    // Multiplied first, as step / steps alone would be 0 in whole numbers.
    SetMainValue(_count->From + (_count->To - _count->From) * step / steps);
}

void CurrencyPanelWidget::OnDisable() {
    if (_count && _currencyAmount) SetMainValueInstant(_count->To);
}

void CurrencyPanelWidget::SetMainValue(BigInt amount) {
    _currentAmount = std::move(amount);
    _currencyAmount->SetText(ScientificNotation::ToShortString(_currentAmount));
}

} // namespace Client
