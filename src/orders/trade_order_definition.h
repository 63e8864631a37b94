#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/resources/game_resource_id.h"
#include "economy/finance/rewards/reward.h"

#include <string>
#include <vector>

namespace Client {

enum class TradeOrderType { Manual, Auto, Special }; // the player picks a customer; nobody does; one for a video
enum class TradeOrderSize { Small, Medium, Big };

// Who orders: a portrait and what lies behind it, both sprites.
struct CustomerDefinition : IDbEntity {
    std::string IconName, BgName;
};

// What an order of one size pays on one island, besides coins. A draw stays below the maximum.
struct TradeOrderVariantLevelsDefinition {
    DbEntityId MissionId;
    GameResourceId RewardResourcesTypeFirst;
    int MinRewardFirst = 0, MaxRewardFirst = 0;
    GameResourceId RewardResourcesTypeSecond;
    int MinRewardSecond = 0, MaxRewardSecond = 0;
    RewardPtr AdditionalReward;                  // a chest
    TradeOrderSize Size = TradeOrderSize::Small; // only of rows from a spreadsheet; no file holds it

    // Each call draws anew.
    RewardPtr GetRewardFirst() const;
    RewardPtr GetRewardSecond() const;
};

// One size of an order.
struct TradeOrderVariantDefinition {
    TradeOrderSize Size = TradeOrderSize::Small;
    float Range = 0; // the largest share of the stock that it takes; the smallest is the range of the size before
    std::string VariantProgressTitleTerm;
    int AdditionalRewardChance = 0; // percent
    float IncomeTime = 0;           // it pays the coins of that many seconds
    std::vector<TradeOrderVariantLevelsDefinition> MissionRewardVariants;

    int Index() const { return static_cast<int>(Size); } // among the variants of its order
    const TradeOrderVariantLevelsDefinition* FindRewards(const DbEntityId& mission) const; // null without a row
};

// A kind of order, of which there is always one.
struct TradeOrderDefinition : IDbEntity {
    TradeOrderType OrderType = TradeOrderType::Manual;
    float CooldownSec = 0;
    std::vector<TradeOrderVariantDefinition> Variants; // in the order of their sizes
    std::vector<DbEntityId> CustomerVariants;
    PricePtr SkipAdsPrice, SkipPrice; // of the cooldown; either may be absent

    const TradeOrderVariantDefinition* FindVariant(TradeOrderSize size) const;
};

inline std::string ToText(const TradeOrderDefinition& order) { return "[" + order.Id.Id() + "]"; }

} // namespace Client
