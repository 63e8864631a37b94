#pragma once

#include "base/time/interval.h"
#include "shop/bank/items/auto_timer_widget.h"

namespace Client {

class BankItemController;
struct BankItemDefinition;

// Counts down on an item's card for as long as the item can be bought and has a time left. The time until it can be
// bought again is the purchase button's.
class AutoTimerMediator {
public:
    AutoTimerMediator(const BankItemController& bank, Engine::Ref<AutoTimerWidget> view, const BankItemDefinition* item)
        : _bank(bank), _view(view), _item(item) {}

    void Tick(); // in every frame; it looks at the item once a second
    void UpdateTimer();

private:
    const BankItemController& _bank;
    Engine::Ref<AutoTimerWidget> _view;
    const BankItemDefinition* _item;
    Interval _everySecond{1};
};

} // namespace Client
