#pragma once

#include "base/event.h"
#include "buildings/model/building_components.h"
#include "economy/finance/prices/price.h"
#include "screens/upgrades/shared/upgrade_view_model.h"

namespace Engine {
class Transform;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceModel;
class FinanceProcessor;
class SceneFxController;
class WindTags;

// Knows for the upgrade windows what the player can pay, and what wind a purchase raises.
class UpgradeCashier {
public:
    UpgradeCashier(FinanceModel& wallet, const FinanceProcessor& finance, SceneFxController& effects,
        const WindTags& windTags, const IDbContext& configs)
        : _wallet(wallet), _finance(finance), _effects(effects), _windTags(windTags), _configs(configs) {}

    // A requirement that is not met, where there is one, is the only reason given. Without a price there is no offer.
    std::optional<UpgradeOffer> Quote(const PricePtr& price, std::string requirements = {}) const;
    // Before each purchase. The press itself always buys; its repeats leave half of the purse that it began with.
    bool MayGoOn(bool isRepeating, const BigInt& coins);
    Subscription OnCoinsChanged(std::function<void()> changed);

    // For the tag
    std::string WindForNextLevel(BuildingUpgradeType type, const Entity& building) const;
    std::string WindForTrap() const;
    void FlyWindFrom(Engine::Transform& button);

private:
    FinanceModel& _wallet;
    const FinanceProcessor& _finance;
    SceneFxController& _effects;
    const WindTags& _windTags;
    const IDbContext& _configs;
    BigInt _leftForHold;
};

} // namespace Client
