/*
 * Turns prices into offers, limits how far a held button may spend, and supplies the wind texts
 * and effect for purchases. Quotes and wind texts change nothing here; the one state kept between
 * calls is the budget of the current hold, which MayGoOn resets at a press and lowers with each
 * purchase it allows.
 */
#include "screens/upgrades/shared/upgrade_cashier.h"

#include "activities/activity_kinds.h"
#include "activities/wind_tags.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/missing_text.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/scene/scene_object.h"
#include "framework/text/localization_helper.h"
#include "scene/effects/scene_fx_controller.h"

#include <algorithm>

namespace Client {

std::optional<UpgradeOffer> UpgradeCashier::Quote(const PricePtr& price, std::string requirements) const {
    using LocalizationHelper::GetTranslation;
    // A null price and one that is not a resource price both end here without an offer.
    const auto* amount = dynamic_cast<const IResourcePrice*>(price.get());
    if (!amount) return {};

    const BigInt cost = amount->Cost();
    UpgradeOffer offer{.Coins = cost,
        .Cost = cost == 0 ? GetTranslation("Finance/Free") : _finance.GetLabel(price),
        .Requirements = std::move(requirements)};
    if (offer.Requirements.empty()) offer.Missing = MissingText(price, _finance);
    return offer;
}

// With 1000 coins a press sets the budget to 500, and buying at 100 leaves 400. Four repeats at
// 100 use that up and the fifth is refused. A press for 700 would leave -200; the max with 0 still
// lets free repeats through.
bool UpgradeCashier::MayGoOn(bool isRepeating, const BigInt& coins) {
    if (!isRepeating) _leftForHold = _wallet.Get(GameResourceId::SoftCurrency) / 2;
    const bool mayGoOn = !isRepeating || coins <= std::max<BigInt>(_leftForHold, 0);
    if (mayGoOn) _leftForHold -= coins;
    return mayGoOn;
}

Subscription UpgradeCashier::OnCoinsChanged(std::function<void()> changed) {
    return _wallet.AddResourceChanged(GameResourceId::SoftCurrency,
        [changed = std::move(changed)](const GameResourceId&, const BigInt&, const BigInt&) { changed(); });
}

std::string UpgradeCashier::WindForNextLevel(BuildingUpgradeType type, const Entity& building) const {
    const int level = GetUpgradeLevel(type, building);
    return _windTags.ToText(WindForLevels(_configs, type, building, level, level + 1));
}

std::string UpgradeCashier::WindForTrap() const {
    return _windTags.ToText(WindFor<OpenTrapsActivityDefinition>(_configs));
}

void UpgradeCashier::FlyWindFrom(Engine::Transform& button) {
    _effects.PlayFxAsync(GameResourceId::ActivityCurrency, {}, button).Forget();
}

} // namespace Client
