#pragma once

#include "base/event.h"
#include "economy/finance/prices/price.h"
#include "screens/upgrades/shared/upgrade_view_model.h"

namespace Engine {
class Transform;
}

namespace Client {

class FinanceModel;
class FinanceProcessor;
class SceneFxController;

// Knows for the upgrade windows what the player can pay, and hands out the wind for what they have bought.
class UpgradeCashier {
public:
    UpgradeCashier(FinanceModel& wallet, const FinanceProcessor& finance, SceneFxController& effects)
        : _wallet(wallet), _finance(finance), _effects(effects) {}

    // A requirement that is not met, where there is one, is the only reason given. Without a price there is no offer.
    std::optional<UpgradeOffer> Quote(const PricePtr& price, std::string requirements = {}) const;
    Subscription OnCoinsChanged(std::function<void()> changed);

    void FlyWindFrom(Engine::Transform& button);

private:
    FinanceModel& _wallet;
    const FinanceProcessor& _finance;
    SceneFxController& _effects;
};

} // namespace Client
