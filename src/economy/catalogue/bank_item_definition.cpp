/*
 * Holds the operations of a shop item that do more than look up a filter: finding its main reward,
 * copying it with other rewards, completing an imported row and describing it as text.
 */
#include "economy/catalogue/bank_item_definition.h"

#include "base/text/format.h"
#include "economy/catalogue/filters/marker_filters.h"

namespace Client {

const RewardPtr& BankItemDefinition::MainReward() const {
    if (Rewards.empty()) throw OutOfRangeError(Text::Format("The item '{0}' has no reward", Id));
    return Rewards.front();
}

BankItemDefinition BankItemDefinition::WithRewards(std::vector<RewardPtr> rewards) const {
    // The copy keeps the Id, so views and purchases of it are recorded under the same item. Price
    // and filters are shared, not cloned.
    BankItemDefinition copy = *this;
    copy.Rewards = std::move(rewards);
    copy.FakeDiscount.reset();
    copy.MultiplierFirstPurchase.reset();
    if (ViewFilters.empty()) copy.ViewFilters.push_back(std::make_shared<AlwaysDisplayViewFilter>());
    return copy;
}

void BankItemDefinition::CompleteImport() {
    if (ViewFilters.empty()) ViewFilters.push_back(std::make_shared<AlwaysDisplayViewFilter>());
    if (MultiplierFirstPurchase == 0) MultiplierFirstPurchase.reset();
    // The item's id is appended to that of the common badge tag, which gives each item its own
    // tag.
    BadgeTagId = GameTag(BankGameTags::BankItemBadge.Id() + Id.Id());
}

std::string ToText(const BankItemDefinition& item) {
    std::string rewards;
    for (const RewardPtr& reward : item.Rewards) rewards += (rewards.empty() ? "" : ",") + ToText(*reward);
    return Text::Format("[#{0} {1}: {2}]", item.Id, item.Price ? ToText(*item.Price) : "", rewards);
}

} // namespace Client
