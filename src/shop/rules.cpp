/*
 * Checks the definitions of the shop and adds a text to faults for each rule that is broken,
 * instead of stopping at the first. CheckShop holds every bank item against the BankView template,
 * then looks at the offline income offer and at the user types. The checks share nothing but the
 * configs, which they read, and the list of faults, which they add to.
 */
#include "data/definitions/db_context.h"
#include "data/definitions/record_visit.h"
#include "engine/scene/template.h"
#include "game/world/settings/global_consts_definition.h"
#include "shop/bank/bank_category_widget.h"
#include "shop/bank/bank_shop_type_widget.h"
#include "shop/bank/items/bank_item_widget.h"
#include "shop/floor.h"
#include "shop/income/income_rewards.h"
#include "shop/payment_groups/user_type_definition.h"

#include <algorithm>

using namespace Engine;

namespace Client {

namespace {

void CheckItemCard(const BankItemDefinition& item, const SceneObject& shop, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(item, {}, text)); };
    // Only items of the type Offers may go without a viewId. Without one the other checks are
    // skipped for either kind.
    if (item.ViewId.empty()) {
        if (item.ShopType != ShopType::Offers) fault("Needs a viewId, or the shop does not show it");
        return;
    }
    // A fault here does not end the check: an item with no section, no tab and the wrong kind of
    // template gets three.
    if (std::ranges::none_of(shop.FindBelow<BankCategoryWidget>(),
            [&](const auto& section) { return section->Category() == item.CategoryId; }))
        fault("BankView has no section for its categoryId");
    if (std::ranges::none_of(
            shop.FindBelow<BankShopTypeWidget>(), [&](const auto& tab) { return tab->Type() == item.ShopType; }))
        fault("BankView has no tab for its shopType");

    try {
        // Two cases are kept apart: a template that loads but has no BankItemWidget is a fault
        // here, while an exception from loading it is left to the catch.
        if (!Assets::Get<Template>(item.ViewId)->Object().Find<BankItemWidget>())
            fault("Its viewId is not a BankItemWidget");
    } catch (const std::exception&) { // CheckCatalogue tells of a template that is missing
    }
}

void CheckOfflineIncomeOffer(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const GlobalConstsDefinition* consts : configs.All<GlobalConstsDefinition>()) {
        // The id may name no item at all, hence TryGet. That gives the same fault as an item
        // without the right reward.
        const auto* offer = configs.TryGet<BankItemDefinition>(consts->OfflineIncomeOfferId);
        const auto isOfflineIncome = [](const RewardPtr& reward) {
            return dynamic_cast<const OfflineIncomeReward*>(reward.get()) != nullptr;
        };
        // One OfflineIncomeReward among several is enough. An empty list of rewards is a fault,
        // since none_of is true for an empty range.
        if (!offer || std::ranges::none_of(offer->Rewards, isOfflineIncome))
            faults.push_back(
                DescribeFault(*consts, {}, "offlineIncomeOfferId must name an item with an OfflineIncomeReward"));
    }
}

void CheckUserTypes(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto rules = configs.All<UserTypeDefinition>();
    // Both conditions must hold in the same row: one that fits a payment of 0 but has another
    // TimeType does not count. An empty table has no such row either, and so is a fault.
    const auto fitsNewPlayer = [](const UserTypeDefinition* rule) {
        return rule->TimeType == TimeType::None && rule->FitsPay(0);
    };
    if (std::none_of(rules.begin(), rules.end(), fitsNewPlayer))
        faults.push_back("UserTypeDefinition: No row fits a player who has never paid");
}

} // namespace

void CheckShop(const IDbContext& configs, std::vector<std::string>& faults) {
    // Fetched once for all items. Unlike the viewId of an item, this is not inside a try: an
    // exception here leaves CheckShop before any check has run.
    const Asset<Template> shop = Assets::Get<Template>("BankView");
    for (const BankItemDefinition* item : configs.All<BankItemDefinition>())
        CheckItemCard(*item, shop->Object(), faults);
    CheckOfflineIncomeOffer(configs, faults);
    CheckUserTypes(configs, faults);
}

} // namespace Client
