#pragma once

#include "economy/finance/prices/price_processor.h"
#include "economy/finance/processor_registry.h"
#include "economy/finance/rewards/reward_processor.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

class NoticeController;

// The door that every price and every reward goes through. It hands each to the processor of exactly its class; where
// the loaded mission has none, it throws OutOfRangeError.
//
//     co_await _finance.ProcessAsync(GameResourcePrice::Soft(250));
//     co_await _finance.ProcessAsync(mission->CompleteReward);
class FinanceProcessor {
public:
    FinanceProcessor(NoticeController& notices, const ScreenManager& screens) : _notices(notices), _screens(screens) {}

    // Whether the player can pay. A subscriber hears that at once, and then whenever it changes during this mission.
    bool IsEnough(const PricePtr& price) const;
    Subscription SubscribeEnoughChanged(const PricePtr& price, const std::function<void(bool isEnough)>& changed,
        std::source_location place = std::source_location::current());

    // Pays, or ends in NotEnoughResourceException and takes nothing. What is to be reported as spent is paid through
    // the FinanceHelper.
    Task<> ProcessAsync(PricePtr price, PurchaseAdditionalInfo info = {});

    // Gives at once and in full, then has the reward's notices presented, and ends when the player has seen them.
    Task<> ProcessAsync(RewardPtr reward, bool isPurchased = false, RewardViewOptions options = {});
    // Only gives. The notices are the caller's, to present when all that belongs together has been given. The result is
    // the reward as a window is to show it.
    RewardPtr Give(
        RewardPtr reward, NoticeCollector& notices, bool isPurchased = false, RewardViewOptions options = {});
    Event<const IReward&, bool, const PurchaseAdditionalInfo&> RewardGranted; // with isPurchased; before it is given
    std::int64_t GivenCount() const { return _givenCount; } // of all rewards so far, also those in packs and chests

    // As the player reads them
    std::string GetLabel(const PricePtr& price, LabelOptions options = LabelOptions::None) const;
    std::string GetLabel(const RewardPtr& reward, LabelOptions options = LabelOptions::None) const;

    // Takes the processors that a mission's container has, the project's among them, and ends their work;
    // MissionProcessors sees to that. Of two for one class the first counts.
    void ResolveProcessors(Container& scene);
    void RemoveProcessors(const Container& scene);

    // When the mission begins to run.
    Task<> InitializeAsync(CancellationToken token);

private:
    IPriceProcessor& ProcessorOf(const PricePtr& price) const;
    IRewardProcessor& ProcessorOf(const RewardPtr& reward) const;

    NoticeController& _notices;
    const ScreenManager& _screens;
    ProcessorRegistry<IPriceProcessor> _priceProcessors;
    ProcessorRegistry<IRewardProcessor> _rewardProcessors;
    std::int64_t _givenCount = 0;
};

} // namespace Client
