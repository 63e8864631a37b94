/*
 * Declares a processor for each kind of price and reward in cards or levels, bound to its type
 * through the PriceProcessor or RewardProcessor base. Those that have to reach a manager keep a
 * reference to the game context, which must therefore outlive them. The price processor also
 * listens for changes in card counts, from InitializeAsync until Shutdown.
 */
#pragma once

#include "buildings/managers/manager_cards.h"
#include "economy/finance/prices/price_processor.h"
#include "economy/finance/rewards/reward_processor.h"
#include "ecs/contexts/game_context.h"

// Paying with cards, and granting cards and levels. A manager of another location has no cards, and what is granted to
// one is logged and passed over.
namespace Client {

class ManagersCardPriceProcessor : public PriceProcessor<ManagersCardPrice> {
public:
    explicit ManagersCardPriceProcessor(GameContext& game) : _game(game) {}

    bool IsEnough(const ManagersCardPrice& price) const override;
    std::string GetLabel(const ManagersCardPrice& price, LabelOptions options) const override;
    // Expects that IsEnough holds for the same price, since it looks the manager up again without
    // a test for null.
    Task<> ProcessAsync(const ManagersCardPrice& price, const PurchaseAdditionalInfo& info) override;
    Task<> InitializeAsync(CancellationToken token) override;

private:
    // The callback uses this processor, so it must not be called after the processor has gone.
    void Shutdown() override { _cardsChanged.End(); }

    GameContext& _game;
    Subscription _cardsChanged;
};

class ManagersCardRewardProcessor : public RewardProcessor<ManagersCardReward> {
public:
    explicit ManagersCardRewardProcessor(GameContext& game) : _game(game) {}

    // Leaves in the grant a copy of the reward that also tells the manager's level and cards after
    // the giving.
    void Give(const ManagersCardReward& reward, const Grant& grant) override;
    std::string GetLabel(const ManagersCardReward& reward, LabelOptions options) const override;

private:
    GameContext& _game;
};

// Only labels it: granting throws InvalidOperationError.
class ManagersCardAmountRewardProcessor : public RewardProcessor<ManagersCardAmountReward> {
public:
    void Give(const ManagersCardAmountReward& reward, const Grant& grant) override;
    std::string GetLabel(const ManagersCardAmountReward& reward, LabelOptions options) const override;
};

class ManagerLevelRewardProcessor : public RewardProcessor<ManagersLevelReward> {
public:
    explicit ManagerLevelRewardProcessor(GameContext& game) : _game(game) {}

    // Adds a notice to the grant only if the grant's options ask for one.
    void Give(const ManagersLevelReward& reward, const Grant& grant) override;
    std::string GetLabel(const ManagersLevelReward& reward, LabelOptions options) const override;

private:
    GameContext& _game;
};

} // namespace Client
