/*
 * Goes through the whole catalogue and gathers what is wrong with its offers as texts in faults,
 * without stopping at the first. CheckOffers hands each item to three checks: for its button in
 * the side panel, for its window and for offers of managers. They do not depend on each other, so
 * an early return in one leaves the other two to run.
 */
#include "buildings/managers/manager_cards.h"
#include "core/collections.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/filters/player_filters.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/scene/template.h"
#include "shop/floor.h"
#include "shop/offers/panel/offer_item_widget.h"

using namespace Engine;

namespace Client {

namespace {

void CheckOfferButton(const BankItemDefinition& item, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(item, {}, text)); };
    if (!item.Has<ShowInOfferPanelViewFilter>() || !item.Offer) return;
    // OffersPanelMediator takes a button away for time that is over only if the item has this
    // filter.
    if (item.Has<HasLastChanceViewFilter>() && !item.Has<OneTimePurchaseViewFilter>())
        fault("Needs a OneTimePurchaseViewFilter, or its button stays when its time is over");
    // For an empty name CreateView gives null, and the panel then adds no button. The return also
    // keeps the empty name from being looked up below.
    if (item.Offer->Prefab.empty()) return fault("Needs an offer.prefab, or the side panel does not show it");
    // A template that cannot be had throws, and catching that here lets the checks of the other
    // items go on.
    try {
        if (!Assets::Get<Template>(item.Offer->Prefab)->Object().Find<OfferItemWidget>())
            fault("Its offer.prefab is not an OfferItemWidget");
    } catch (const std::exception&) { // CheckCatalogue tells of a template that is missing
    }
}

void CheckOfferWindow(const BankItemDefinition& item, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(item, {}, text)); };
    // Without rewards nothing below is checked, the window's image included.
    if (item.Rewards.empty()) return;
    // A dynamic_cast of null gives null, so an item without a window passes, while a chest window
    // whose main reward is missing or of another type is reported.
    if (dynamic_cast<const BankChestWindowDefinition*>(item.Window.get()) &&
        !dynamic_cast<const ChestReward*>(item.MainReward().get()))
        fault("A BankChestWindowDefinition needs a chest as the first reward");

    const auto* window = dynamic_cast<const OfferBonusWindowDefinition*>(item.Window.get());
    if (!window) return;
    if (window->Image.empty()) fault("Needs a window.image");
    if (const auto* pack = FirstOrDefaultType<const PackReward>(item.Rewards)) {
        // A pack may hold null entries, which are passed over because ViewId is read through the
        // pointer.
        for (const RewardPtr& reward : pack->Rewards)
            if (reward) CheckAsset(item, "rewards.rewards.viewId", Sprite::Folders, reward->ViewId, faults);
    }
}

void CheckManagerOffer(const BankItemDefinition& item, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(item, {}, text)); };
    // Works one way only: a ManagerCardTypeViewFilter may stand without the other filter.
    if (item.Has<SpecialManagerLevelOfferViewFilter>() && !item.Has<ManagerCardTypeViewFilter>())
        fault("An offer of a manager's levels needs a ManagerCardTypeViewFilter");
    if (const auto* window = dynamic_cast<const OfferPackWindowDefinition*>(item.Window.get())) {
        // The bound itself is refused: 1 is reported, 1.5 passes.
        if (window->FakeMult <= 1) fault("window.fakeMult must be above 1");
        CheckTerm(item, "window.discountTerm", window->DiscountTerm, faults);
    }
}

} // namespace

void CheckOffers(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const BankItemDefinition* item : configs.All<BankItemDefinition>()) {
        CheckOfferButton(*item, faults);
        CheckOfferWindow(*item, faults);
        CheckManagerOffer(*item, faults);
    }
}

} // namespace Client
