/*
 * Checks once a second how long the item can still be bought, and hides the countdown at zero.
 */
#include "shop/bank/items/auto_timer_mediator.h"

#include "economy/catalogue/bank_item_controller.h"
#include "framework/text/time_extensions.h"

namespace Client {

void AutoTimerMediator::Tick() {
    if (_everySecond.HasPassed()) UpdateTimer();
}

void AutoTimerMediator::UpdateTimer() {
    // A direct call also restarts the second, so Tick does not repeat it at once.
    _everySecond.Restart();
    const float remainSec = _bank.CanPurchase(_item) ? _bank.GetRemainTimeSec(_item) : 0;
    _view->SetActiveState(remainSec > 0);
    if (remainSec > 0) _view->SetTimer(ToShortLocalizedTime(remainSec));
}

} // namespace Client
