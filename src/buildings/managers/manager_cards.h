#pragma once

#include "core/values/db_entity_id.h"
#include "economy/catalogue/filters/view_filter.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/rewards/reward.h"
#include "game/works/manager_definition.h"

#include <optional>

// Cards and levels of managers as prices and rewards. Each Id is that of a ManagerDefinition.
namespace Client {

struct ManagersCardPrice : IPrice {
    ManagersCardPrice() = default;
    ManagersCardPrice(DbEntityId id, int amount) : Id(std::move(id)), Amount(amount) {}

    DbEntityId Id;
    int Amount = 0;

    std::string LogText() const override;
};

struct ManagersCardReward : IReward, IMultiplicable {
    ManagersCardReward() = default;
    ManagersCardReward(DbEntityId id, int amount) : Id(std::move(id)), Amount(amount) {}

    DbEntityId Id;
    int Amount = 0;
    std::optional<int> LevelThen, CardsThen; // what the manager had when these had come; no file holds it

    RewardPtr GetMultiplied(float multiplier) const override; // fractions are not given
    std::string LogText() const override;
};

// Cards of a manager who has yet to be chosen. Whoever grants it makes a ManagersCardReward of it first.
struct ManagersCardAmountReward : IReward {
    int Amount = 0;

    std::string LogText() const override;
};

// Levels that cost no cards.
struct ManagersLevelReward : IReward {
    DbEntityId Id;
    int LvlCount = 0;

    std::string LogText() const override;
};

// Marks an item of the shop as an offer for managers with such cards.
struct ManagerCardTypeViewFilter : IViewFilter {
    ManagerCardType CardType = ManagerCardType::Low;
};

} // namespace Client
