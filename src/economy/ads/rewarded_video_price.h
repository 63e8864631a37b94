#pragma once

#include "economy/finance/prices/price.h"

namespace Client {

// The player watches a video.
struct RewardedVideoPrice : IPrice {
    RewardedVideoPrice() = default;
    explicit RewardedVideoPrice(std::string placementId) : PlacementId(std::move(placementId)) {}

    std::string PlacementId; // what reports call the place where it was offered; may be empty

    bool IsFree() const override { return true; }

    // Those of the welcome-back screen and of the orders
    static constexpr auto WelcomeBackPlacement = "welcome_back";
    static constexpr auto OrdersPlacement = "orders";
    static const PricePtr WelcomeBack;
    static const PricePtr Orders;
};

inline const PricePtr RewardedVideoPrice::WelcomeBack = std::make_shared<RewardedVideoPrice>(WelcomeBackPlacement);
inline const PricePtr RewardedVideoPrice::Orders = std::make_shared<RewardedVideoPrice>(OrdersPlacement);

} // namespace Client
