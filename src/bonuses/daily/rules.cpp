/*
 * Checks the definitions of the daily gifts and the layout of their window, and adds a text to the
 * list for each mismatch instead of stopping at the first. Each gift is checked for its reward,
 * its picture and the number in its label; then the places in the layout are counted against the
 * gifts.
 */
#include "base/text/format.h"
#include "bonuses/daily/daily_bonus_definition.h"
#include "bonuses/daily/daily_bonus_view.h"
#include "bonuses/floor.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"

namespace Client {

namespace {

// The last amount stands at its end: "+ <sprite name=pearl>25".
void CheckRewardLabel(const DailyBonusDefinition& gift, std::vector<std::string>& faults) {
    // A missing reward is harmless here: the casts of null give null, so the amount stays empty
    // and the label is not compared.
    const auto* pack = dynamic_cast<const PackReward*>(gift.Reward.get());
    std::string amount;
    // A pack is searched part by part, any other reward as a list of one. A later resource
    // overwrites an earlier one, so the last counts.
    for (const RewardPtr& reward : pack ? pack->Rewards : std::vector{gift.Reward})
        if (const auto* resource = dynamic_cast<const IResourceReward*>(reward.get()))
            amount = Text::Format("{0}", resource->Gain());
    // In the example above the last character that is no digit is ">", which leaves "25". A label
    // of digits alone finds none, and npos + 1 wraps to 0, so the whole label is taken.
    const std::string number = gift.RewardLabel.substr(gift.RewardLabel.find_last_not_of("0123456789") + 1);
    if (!amount.empty() && number != amount)
        faults.push_back(DescribeFault(gift, {}, "The rewardLabel must end with " + amount));
}

} // namespace

void CheckDailyBonus(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto gifts = configs.All<DailyBonusDefinition>();
    for (const DailyBonusDefinition* gift : gifts) {
        if (!gift->Reward) faults.push_back(DescribeFault(*gift, {}, "The reward is missing"));
        // Only a chest may go without an icon name; a name that is given is checked for chests
        // too.
        if (!gift->IconName.empty() || !dynamic_cast<const ChestReward*>(gift->Reward.get()))
            CheckAsset(*gift, "iconName", Engine::Sprite::Folders, gift->IconName, faults);
        CheckRewardLabel(*gift, faults);
    }
    const auto layout = Engine::Assets::Get<Engine::Template>(DailyBonusView::Addressable.Address);
    // Spare places are no fault, since SetSlotsView hides them, but a gift without a place would
    // not be shown.
    if (const auto places = std::ssize(layout->Object().Find<DailyBonusView>()->Slots()); places < gifts.Count())
        faults.push_back(Text::Format("DailyBonusView: has {0} places for {1} gifts", places, gifts.Count()));
}

} // namespace Client
