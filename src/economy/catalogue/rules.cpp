/*
 * Checks the items of the shop and collects what is wrong as texts, so that one run tells of many
 * faults and not just the first. CheckCatalogue takes each item through three checks, for its
 * deal, its filters and its look, then asks two things of the catalogue as a whole: free pearls
 * that stay in sight, and a free chest under the id '101'. The checks share nothing but the list
 * of faults, which they only add to.
 */
#include "core/collections.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/filters/place_filters.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/catalogue/free_chest.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/floor.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"

#include <algorithm>

namespace Client {

namespace {

// A pack of four rewards passes, one of five is a fault.
constexpr std::size_t PlacesInPackWidget = 4;

void CheckItemDeal(const IDbContext& configs, const BankItemDefinition& item, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(item, {}, text)); };
    if (!item.Price) fault("Needs a price");
    // An empty RewardPtr as the thing to look for finds a null entry. An item with no rewards at
    // all has no such entry, so it is tested apart.
    if (item.Rewards.empty() || IndexOf(item.Rewards, RewardPtr()) >= 0) fault("A reward is missing");
    // An item without a multiplier counts as 1 and passes; 0.5 is a fault.
    if (item.MultiplierFirstPurchase.value_or(1) < 1) fault("multiplierFirstPurchase must be 1 or more");
    for (const RewardPtr& reward : item.Rewards) {
        // The cast gives null for a null entry as well, so one that was reported above does no
        // harm here.
        const auto* pack = dynamic_cast<const PackReward*>(reward.get());
        if (pack && pack->Rewards.size() > PlacesInPackWidget) fault("A pack holds four things at most");
    }

    // Only the Offers may go without a category. An id that is given must be found for them too.
    const bool needsCategory = item.ShopType != ShopType::Offers;
    if (item.CategoryId.IsEmpty() ? needsCategory
                                  : !configs.TryGet<BankCategoryDefinition>(DbEntityId(item.CategoryId.Id())))
        fault("Needs the categoryId of a BankCategoryDefinition");
}

void CheckItemFilters(const BankItemDefinition& item, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(item, {}, text)); };
    if (IndexOf(item.ViewFilters, ViewFilterPtr()) >= 0) fault("A filter is missing");
    for (const auto* filter : item.GetAll<IViewFilterHasDuration>()) {
        // What is asked depends on the kind of filter: a count of purchases needs its Count,
        // NextDayTimeoutViewFilter needs no number, and the others need a DurationSec above 0.
        const auto* counted = dynamic_cast<const OneDayPurchaseCountViewFilter*>(filter);
        if (counted && counted->Count < 1) fault("The count of a day's purchases must be 1 or more");
        if (!counted && !dynamic_cast<const NextDayTimeoutViewFilter*>(filter) && filter->DurationSec <= 0)
            fault("durationSec must be above 0");
    }
    if (item.Has<IViewFilterHasDuration>() && item.BadgeTagId.IsEmpty())
        fault("An item with a time needs a badgeTagId");
    if (item.Has<ShowInOfferPanelViewFilter>() && !item.Offer) fault("An item of the side panel needs an offer");

    // What follows is for items with a last chance only; a rule for all items has to stand above
    // this line.
    if (!item.Has<HasLastChanceViewFilter>()) return;
    if (!item.Has<LocationTypeViewFilter>() || !(item.Has<FromLevelViewFilter>() || item.Has<OnLevelViewFilter>()))
        fault("A last chance needs filters for its type of location and its mission");
    // An item with no window at all fails here too, as the cast then gives null.
    if (!dynamic_cast<const OfferBonusWindowDefinition*>(item.Window.get()))
        fault("A last chance needs an OfferBonusWindowDefinition");
}

void CheckItemLook(const BankItemDefinition& item, std::vector<std::string>& faults) {
    // A name that is left empty is passed over: these checks ask whether a given name is right,
    // not whether there is one.
    const auto term = [&](std::string_view member, const std::string& name) {
        if (!name.empty()) CheckTerm(item, member, name, faults);
    };
    const auto asset = [&](std::string_view member, std::string_view folders, const std::string& address) {
        if (!address.empty()) CheckAsset(item, member, folders, address, faults);
    };
    // Takes either type of window, as the two have these members in common but no base that
    // declares them. A cast that fails arrives as null, so of the two calls below one at most does
    // anything.
    const auto window = [&](const auto* described) {
        if (!described) return;
        asset("window.image", Engine::Sprite::Folders, described->Image);
        term("window.descTerm", described->DescTerm);
        term("window.infoTerm", described->InfoTerm);
    };

    term("titleTerm", item.TitleTerm);
    term("descriptionTerm", item.DescriptionTerm);
    asset("viewId", Engine::Template::Folders, item.ViewId);
    if (item.Offer) {
        asset("offer.image", Engine::Sprite::Folders, item.Offer->Image);
        asset("offer.prefab", Engine::Template::Folders, item.Offer->Prefab);
    }
    if (item.FakeDiscount) term("fakeDiscount.discountTerm", item.FakeDiscount->DiscountTerm);
    window(dynamic_cast<const GenericOfferWindowDefinition*>(item.Window.get()));
    window(dynamic_cast<const OfferBonusWindowDefinition*>(item.Window.get()));
}

// No filter ever takes it from the shop's first page.
bool IsStapleOfShop(const BankItemDefinition* item) {
    // Compares the number of filters of these four kinds with the number of all. Three filters
    // with two of these kinds give 3 against 2, so the item is no staple; an item without filters
    // gives 0 against 0 and is one.
    const std::size_t harmless =
        item->GetAll<AlwaysDisplayViewFilter>().size() + item->GetAll<TimeoutAfterBuyViewFilter>().size() +
        item->GetAll<NextDayTimeoutViewFilter>().size() + item->GetAll<OneDayPurchaseCountViewFilter>().size();
    return item->ShopType == ShopType::Resources && item->ViewFilters.size() == harmless;
}

bool GivesFreePearls(const BankItemDefinition* item) {
    const auto isPearls = [](const RewardPtr& reward) {
        const auto* resource = dynamic_cast<const IResourceReward*>(reward.get());
        return resource && resource->Id == GameResourceId::HardCurrency;
    };
    // One reward in pearls is enough, whatever else the item gives. The price is tested for null
    // first, since an item without one is reported but still gets here.
    return IsStapleOfShop(item) && item->Price && item->Price->IsFree() && std::ranges::any_of(item->Rewards, isPearls);
}

// Takes null, so that a catalogue without the item gets the same fault as one where the item is
// wrong.
bool IsFreeChestWithWait(const BankItemDefinition* item) {
    return item && IsFreeChest(*item) && item->Has<TimeoutAfterBuyViewFilter>();
}

} // namespace

void CheckCatalogue(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto items = configs.All<BankItemDefinition>();
    for (const BankItemDefinition* item : items) {
        CheckItemDeal(configs, *item, faults);
        CheckItemFilters(*item, faults);
        CheckItemLook(*item, faults);
    }
    // This holds for a catalogue without items as well, so an empty one is reported and does not
    // slip through the loop above.
    if (std::none_of(items.begin(), items.end(), GivesFreePearls))
        faults.push_back("BankItemDefinition: One of the Resources must always be in sight and give pearls for free");
    if (!IsFreeChestWithWait(items.TryFind(DbEntityId("101"))))
        faults.push_back("BankItemDefinition: '101' must cost a video, give a chest first and have a waiting time");
}

} // namespace Client
