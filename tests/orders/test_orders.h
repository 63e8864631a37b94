#pragma once

#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"
#include "orders/logic/order_queries.h"

namespace Client {

// The orders of the real game, in the hands of a test.
class TestOrders {
    using enum TradeOrderSize;
    using enum TradeOrderState;
    using enum TradeOrderType;

public:
    explicit TestOrders(RealGame& game) : _game(game) {}

    // From the next start on, and not only now and then: with each small order comes a chest, for a video.
    static void AlwaysAddChest(RealGame& game) {
        EditTable(game, "TradeOrderDefinition",
            [](auto& rows) { rows.at(0).at("variants").at(0)["additionalRewardChance"] = 100; });
    }

    Entity* Order(TradeOrderType type) { return FindOrder(_game.Mission().AllOf<CTradeOrder>(), type); }
    bool Is(TradeOrderType type, TradeOrderState state) {
        return Order(type) && Order(type)->GetValue<CTradeOrderState>() == state;
    }
    std::int64_t Pearls() { return _game.Amount(GameResourceId::HardCurrency).ToInt64(); }
    void SetPearls(int pearls) { _game.Give(GameResourceId::HardCurrency, pearls - Pearls()); }

    void StockWarehouse(const std::string& good, int units) { _game.Stock("Warehouse@0", good, units); }
    // Both kinds are on offer afterwards, as the game has drawn them.
    void Draw() {
        for (int i = 0; i < 8; ++i) {
            for (const char* good : {"Shredded", "Bales", "Pellets"}) StockWarehouse(good, 1);
        }
        _game.Mission().Add<CSkipOrderTimeout>();
        _game.RunUntil([&] { return Is(Special, NotStarted); });
        _game.Mission().Remove<CSkipOrderTimeout>();
    }
    void SetCoins(TradeOrderType type, TradeOrderSize size, double coins) { // if it pays any
        const auto variants = Order(type)->Change<COrderGeneratedVariants>();
        for (RewardPtr& reward : variants->Value.Find(size)->Rewards) {
            const auto* amount = dynamic_cast<const GameResourceReward*>(reward.get());
            if (amount && amount->Id == GameResourceId::SoftCurrency) reward = GameResourceReward::Soft(coins);
        }
    }

    // The same, but all variants pay alike, and only the big one has a chest.
    void Offer() {
        Draw();
        for (const TradeOrderSize size : {Small, Medium, Big}) SetRewards(Manual, size, size == Big);
        SetRewards(Special, Small, false);
    }
    void SetRewards(TradeOrderType type, TradeOrderSize size, bool hasChest) {
        const auto variants = Order(type)->Change<COrderGeneratedVariants>();
        GeneratedOrderModel& variant = *variants->Value.Find(size);
        variant.Rewards = {GameResourceReward::Soft(234'000), GameResourceReward::Hard(7)};
        variant.RewardHasChest = hasChest;
        if (hasChest) variant.Rewards.push_back(std::make_shared<ChestReward>(DbEntityId("chest_small")));
    }

private:
    RealGame& _game;
};

} // namespace Client
