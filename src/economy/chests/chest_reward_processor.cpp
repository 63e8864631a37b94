/*
 * Opens a chest that is granted: rolls its contents, gives them one by one through the finance
 * processor, and passes on the notices with that of the chest first.
 */
#include "economy/chests/chest_reward_processor.h"

#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"

namespace Client {

void ChestRewardProcessor::Give(const ChestReward& reward, const Grant& grant) {
    const auto* chest = _ctx.GameConfigs.Get<ChestDefinition>(reward.ChestId);
    std::vector<RewardPtr> contents = chest->GetRewards(_ctx);
    contents.insert(contents.end(), reward.AdditionalRewards.begin(), reward.AdditionalRewards.end());

    NoticeCollector inner; // some rewards tell of themselves even out of a chest; they come after it
    // Each entry is replaced by what Give returns, and that is what the notice of the chest shows.
    for (RewardPtr& content : contents)
        content = _finance.Give(content, inner, grant.IsPurchased, grant.Options.FromChest());

    // Without NotifyEnabled the chest's own notice is left out, but the inner ones still go on.
    if (grant.Options.NotifyEnabled) {
        const auto opened = std::static_pointer_cast<const ChestReward>(grant.Reward);
        grant.Notices.AddNotice(std::make_shared<ChestOpenNotice>(opened, chest, std::move(contents)));
    }
    grant.Notices.AddNotice(std::move(inner));
}

} // namespace Client
