#pragma once

#include "economy/catalogue/bank_category.h"
#include "guides/base_action.h"
#include "ui/screens/screen_args.h"

// Actions that open, close and scroll the game's windows.
namespace Client {

// Opens a screen, `ShowViewAction(typeid(OrdersScreen))`, and ends a frame after everything has come to rest. A screen
// that takes a record needs one.
class ShowViewAction : public BaseAction {
public:
    explicit ShowViewAction(const std::type_info& screen, ScreenArgs args = {})
        : _screen(screen), _args(std::move(args)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::type_info& _screen;
    const ScreenArgs _args;
};

// Closes the window that is open, if there is one, as the back key does.
class CloseViewAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

// Scrolls the map to a mission's island.
class ScrollMapViewAction : public BaseAction {
public:
    explicit ScrollMapViewAction(int buildingNumber) : _buildingNumber(buildingNumber) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const int _buildingNumber;
};

// Lets the shop scroll to a category, and does not wait for it.
class ScrollBankViewAction : public BaseAction {
public:
    explicit ScrollBankViewAction(BankCategory category) : _category(std::move(category)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const BankCategory _category;
};

// Offers the daily gift where one is due, also while the tutorial still hides it.
class ForceShowDailyBonusAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

// Lets the queued notices, and whoever is to be welcomed back, go first in the middle of a step. Afterwards all wait
// for a step's end again. Under a lock it would never end.
class ForceShowNoticeAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

// From now on notices do not wait for a step's end.
class NoticeIgnoreTutorialStepAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
