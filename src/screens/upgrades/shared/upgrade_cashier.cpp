#include "screens/upgrades/shared/upgrade_cashier.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/missing_text.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/scene/scene_object.h"
#include "framework/text/localization_helper.h"
#include "scene/effects/scene_fx_controller.h"

namespace Client {

std::optional<UpgradeOffer> UpgradeCashier::Quote(const PricePtr& price, std::string requirements) const {
    using LocalizationHelper::GetTranslation;
    const auto* amount = dynamic_cast<const IResourcePrice*>(price.get());
    if (!amount) return {};

    const BigInt cost = amount->Cost();
    UpgradeOffer offer{.Cost = cost == 0 ? GetTranslation("Finance/Free") : _finance.GetLabel(price),
        .Requirements = std::move(requirements)};
    if (offer.Requirements.empty()) offer.Missing = MissingText(price, _finance);
    return offer;
}

Subscription UpgradeCashier::OnCoinsChanged(std::function<void()> changed) {
    return _wallet.AddResourceChanged(GameResourceId::SoftCurrency,
        [changed = std::move(changed)](const GameResourceId&, const BigInt&, const BigInt&) { changed(); });
}

void UpgradeCashier::FlyWindFrom(Engine::Transform& button) {
    _effects.PlayFxAsync(GameResourceId::ActivityCurrency, {}, button).Forget();
}

} // namespace Client
