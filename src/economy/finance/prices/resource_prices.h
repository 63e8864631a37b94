#pragma once

#include "base/math/big_int.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/resources/game_resource_id.h"

namespace Client {

// A price in coins, pearls or another resource. Two of a kind are ordered by their amounts alone.
struct IResourcePrice : IPrice {
    GameResourceId Id;

    // What the player needs, and pays.
    virtual BigInt Cost() const = 0;
};

// 0 for none, and for whatever is not paid with a resource.
BigInt CostOf(const PricePtr& price);

// One that was reckoned with fractions. They are not paid: 10.7 costs 10.
struct GameResourcePrice : IResourcePrice {
    GameResourcePrice() = default;
    GameResourcePrice(GameResourceId id, double amount);
    static std::shared_ptr<const GameResourcePrice> Soft(double amount);
    static std::shared_ptr<const GameResourcePrice> Hard(double amount);

    double Amount = 0;

    BigInt Cost() const override;
    std::string LogText() const override;
    auto operator<=>(const GameResourcePrice& other) const { return Amount <=> other.Amount; }
};

// One that is exact however large it is.
struct GameResourceBigPrice : IResourcePrice {
    GameResourceBigPrice() = default;
    GameResourceBigPrice(GameResourceId id, BigInt amount);
    static std::shared_ptr<const GameResourceBigPrice> Soft(BigInt amount);
    static std::shared_ptr<const GameResourceBigPrice> Hard(BigInt amount);

    BigInt Amount;

    BigInt Cost() const override { return Amount; }
    std::string LogText() const override;
    auto operator<=>(const GameResourceBigPrice& other) const { return Amount <=> other.Amount; }
};

} // namespace Client
