#pragma once

#include "data/definitions/db_context.h"
#include "data/save/player_profile_model.h"
#include "economy/finance/key_value_item.h"
#include "ecs/contexts/game_context.h"
#include "orders/components.h"

namespace Client {

class CoreModel;

struct GeneratedOrderStorageModel {
    DbEntityId CustomerId = {};
    std::vector<DbEntityId> Resources = {};
    std::vector<RewardPtr> Rewards = {};
    bool ChestReward = false;
};
using SavedOrderVariant = KeyValueItem<TradeOrderSize, GeneratedOrderStorageModel>;

struct TradeOrderStorage {
    DbEntityId Id = {};
    TradeOrderState State = TradeOrderState::Cooldown;
    float TimerCurrent = 0, TimerMax = 0;
    bool RewardMultiplied = false;
    std::optional<std::vector<DbEntityId>> Resources = {};
    std::optional<std::vector<SavedOrderVariant>> GeneratedVariants = {};
    std::optional<TradeOrderSize> ChosenVariant = {}; // in the frame between the choice and the queue
};

struct TradeOrdersStorage : IMissionStorageSegment {
    std::vector<TradeOrderStorage> Orders;
    std::optional<std::vector<DbEntityId>> OrdersQueue;
};

// Keeps the orders of a mission in the save, each until it has paid. One that no longer fits the definitions is logged
// and dropped; its kind then begins anew.
class TradeOrdersEcsModel : public PlayerProfileModel<TradeOrdersStorage, LifeTime::AfterSceneLoaded> {
public:
    TradeOrdersEcsModel(const CoreModel& core, GameContext& game, const IDbContext& configs)
        : _core(core), _game(game), _configs(configs), _orders(game.AllOf<CTradeOrder, CTradeOrderState>()) {}

    std::shared_ptr<TradeOrdersStorage> Save() override;
    bool Load(std::shared_ptr<TradeOrdersStorage> saved) override;

private:
    bool Restore(const TradeOrderStorage& saved);
    void RestoreQueue(const std::optional<std::vector<DbEntityId>>& saved);

    const CoreModel& _core;
    GameContext& _game;
    const IDbContext& _configs;
    const Group& _orders;
};

} // namespace Client
