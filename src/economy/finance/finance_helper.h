#pragma once

#include "base/event.h"
#include "base/tasks/task.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/rewards/reward.h"
#include "economy/finance/rewards/reward_view_options.h"

#include <cstdint>

namespace Vantor {
class ScreenManager;
}

namespace Client {

class FinanceModel;
class FinanceProcessor;

// A payment as the reports want it. Numbers stop at the largest that 64 bits hold.
struct ResourceSpent {
    std::string AnalyticsId; // what it was for
    GameResourceId Resource;
    std::int64_t PrevValue = 0; // what the player had before
    std::int64_t Cost = 0;
};

// How screens buy: it pays one price or several, tells the reports, and grants what they were for.
//
//     co_await _finance.ProcessAsync({order.SkipPrice}, "skip_order");
//     co_await _finance.ProcessAsync({step.Price}, step.Reward);
class FinanceHelper {
public:
    FinanceHelper(const FinanceModel& model, FinanceProcessor& processor, const ScreenManager& screens)
        : _model(model), _processor(processor), _screens(screens) {}

    // Pays in the order given. Unless the player can afford all of them together, it ends in
    // NotEnoughResourceException and takes nothing.
    Task<> ProcessAsync(std::vector<PricePtr> prices, std::string analyticsId, PurchaseAdditionalInfo info = {});

    // The same; then it calls `paid` and grants the reward.
    Task<> ProcessAsync(std::vector<PricePtr> prices, RewardPtr reward, RewardViewOptions options = {},
        std::function<void()> paid = {}, PurchaseAdditionalInfo info = {});

    Event<const std::string&> VideoClicked; // with the placement, before a video is asked for
    Event<const Client::ResourceSpent&, const PurchaseAdditionalInfo&> ResourceSpent;

private:
    bool AreEnough(const std::vector<PricePtr>& prices) const;
    Task<> Pay(PricePtr price, std::string analyticsId, PurchaseAdditionalInfo info);

    const FinanceModel& _model;
    FinanceProcessor& _processor;
    const ScreenManager& _screens;
};

} // namespace Client
