#pragma once

#include "economy/catalogue/bank_category.h"
#include "economy/catalogue/filters/view_filter.h"
#include "economy/catalogue/offer_definitions.h"
#include "economy/finance/rewards/reward.h"
#include "framework/state/game_tag.h"

#include <vector>

namespace Client {

enum class ShopType { Resources = 0, Packs = 1, Offers = 2 }; // the pages of the shop

namespace BankGameTags {
inline const GameTag BankItemBadge{"Badge.BankItem", true}; // some item has its badge
}

// Something that the shop sells. The BankItemController knows whether it is to be had now.
struct BankItemDefinition : IDbEntity {
    // The deal
    PricePtr Price;
    std::vector<RewardPtr> Rewards;
    std::optional<int> MultiplierFirstPurchase; // of the rewards, until the player has bought something with money
    std::vector<ViewFilterPtr> ViewFilters;     // all must agree

    // Where it is listed
    Client::ShopType ShopType = ShopType::Resources;
    BankCategory CategoryId;

    // How it looks; any of this may be missing
    std::string ViewId; // template of its widget
    std::string TitleTerm, DescriptionTerm;
    std::shared_ptr<const IOfferDefinition> Offer;
    std::shared_ptr<const IOfferWindowDefinition> Window;
    std::optional<FakeDiscountDefinition> FakeDiscount;
    GameTag BadgeTagId; // set while it has a badge

    const RewardPtr& MainReward() const; // the first; throws OutOfRangeError without one

    // Its filters of a class, or of one derived from that.
    template <class TFilter> bool Has() const { return Get<TFilter>() != nullptr; }
    template <class TFilter> const TFilter* Get() const; // the first, or null
    template <class TFilter> std::vector<const TFilter*> GetAll() const;

    // The same item with other rewards, and with neither a discount nor a multiplier.
    BankItemDefinition WithRewards(std::vector<RewardPtr> rewards) const;

    // For one that is made from the row of a spreadsheet: it gets its badge's tag and at least one filter, and a
    // multiplier of 0 is none.
    void CompleteImport();
};

std::string ToText(const BankItemDefinition& item); // "[#201 HardCurrency=20: UpgradeCurrency=50]"

template <class TFilter> const TFilter* BankItemDefinition::Get() const {
    for (const ViewFilterPtr& filter : ViewFilters)
        if (const auto* found = dynamic_cast<const TFilter*>(filter.get())) return found;
    return nullptr;
}

template <class TFilter> std::vector<const TFilter*> BankItemDefinition::GetAll() const {
    std::vector<const TFilter*> all;
    for (const ViewFilterPtr& filter : ViewFilters)
        if (const auto* found = dynamic_cast<const TFilter*>(filter.get())) all.push_back(found);
    return all;
}

} // namespace Client
