#pragma once

#include "base/math/big_int.h"
#include "economy/finance/resources/game_resource_id.h"
#include "economy/finance/rewards/reward.h"

#include <vector>

namespace Client {

// Stands where a reward has to, and gives nothing.
struct EmptyReward : IReward {
    static const RewardPtr& Instance();
};

// Coins, pearls or another resource.
struct IResourceReward : IReward {
    GameResourceId Id;

    // What the player gets.
    virtual BigInt Gain() const = 0;
};

// An amount that was reckoned with fractions. They are not given: 10.7 gives 10.
struct GameResourceReward : IResourceReward, IMultiplicable {
    using Ptr = std::shared_ptr<const GameResourceReward>;

    GameResourceReward() = default;
    GameResourceReward(GameResourceId id, double amount, std::string viewId = {}, std::string analyticsId = {});
    static Ptr Soft(double amount, std::string viewId = {}, std::string analyticsId = {});
    static Ptr Hard(double amount, std::string viewId = {}, std::string analyticsId = {});
    static Ptr Upgrade(double amount, std::string viewId = {}, std::string analyticsId = {});

    double Amount = 0;

    BigInt Gain() const override;
    RewardPtr GetMultiplied(float multiplier) const override;
    std::string LogText() const override;
};

// An amount that is exact however large it is.
struct GameResourceBigReward : IResourceReward, IMultiplicable {
    GameResourceBigReward() = default;
    GameResourceBigReward(GameResourceId id, BigInt amount, std::string viewId = {}, std::string analyticsId = {});

    BigInt Amount;

    BigInt Gain() const override { return Amount; }
    RewardPtr GetMultiplied(float multiplier) const override; // by the whole part: 1.5 changes nothing
    std::string LogText() const override;
};

// The coins that the works earn in that time.
struct IdleTimeReward : IReward, IMultiplicable {
    IdleTimeReward() = default;
    explicit IdleTimeReward(float timeSec) : TimeSec(timeSec) {}

    float TimeSec = 0;

    RewardPtr GetMultiplied(float multiplier) const override;
    std::string LogText() const override;
};

// Several rewards as one. The player sees them come out of a chest.
struct PackReward : IReward {
    PackReward() = default;
    explicit PackReward(std::vector<RewardPtr> rewards) : Rewards(std::move(rewards)) {}

    std::vector<RewardPtr> Rewards;

    std::string LogText() const override;
};

} // namespace Client
