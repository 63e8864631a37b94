/*
 * Turns an item of the bank's table into an offer of levels for one manager and opens the window
 * for it. GetSuitableOffer picks the item by level count and card type. ShowOffer then takes a
 * version of it with the levels as reward and hands that on with the manager; if no item suits,
 * nothing opens.
 */
#include "screens/dormant/special_offer/generate_manager_level_offer_controller.h"

#include "buildings/managers/manager_cards.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "screens/dormant/special_offer/manager_special_offer_screen.h"

namespace Client {

namespace {

// The item that is sold is in no table, so it lives with the arguments.
struct ManagerOfferArgs : ScreenArgsWithBankItem {
    BankItemDefinition Item;
};

} // namespace

void GenerateManagerLevelOfferController::ShowOffer(
    int lvlCount, Entity& manager, const ManagerDefinition& definition) {
    const BankItemDefinition* offer = GetSuitableOffer(lvlCount, definition.CardType);
    if (!offer) return;
    const auto levels = std::make_shared<ManagersLevelReward>();
    levels->Id = definition.Id;
    levels->LvlCount = lvlCount;

    const auto args = std::make_shared<ManagerOfferArgs>();
    args->Item = offer->WithRewards({levels});
    // Points into the very object that holds the item, so it stays valid as long as the arguments
    // do. A copy of the arguments would still point at the first one's Item.
    args->Definition = &args->Item;
    args->IsAdaptive = true;
    args->Manager = &manager;
    _screens.ShowAsync<ManagerSpecialOfferScreen>(args).Forget();
}

const BankItemDefinition* GenerateManagerLevelOfferController::GetSuitableOffer(
    int lvlCount, ManagerCardType cardType) const {
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        const auto* levels = item->Get<SpecialManagerLevelOfferViewFilter>();
        if (!levels) continue;
        const auto* cards = item->Get<ManagerCardTypeViewFilter>();
        // Thrown only if the loop gets this far: a suitable item earlier in the table returns
        // first, and items without the level filter are passed over before this check.
        if (!cards) throw InvalidOperationError(ToText(*item) + " has no ManagerCardTypeViewFilter");
        // Both ends count, and they are held against the number of levels: with 2 and 5, offers of
        // 2 and of 5 levels suit, 6 does not.
        if (levels->MinMission <= lvlCount && lvlCount <= levels->MaxMission && cards->CardType == cardType)
            return item;
    }
    return nullptr;
}

} // namespace Client
