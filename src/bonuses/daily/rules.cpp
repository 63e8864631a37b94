#include "bonuses/daily/rules.h"

#include "base/text/format.h"
#include "bonuses/daily/daily_bonus_definition.h"
#include "bonuses/daily/daily_bonus_view.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/chest_reward.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"

namespace Client {

void CheckDailyBonus(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto gifts = configs.All<DailyBonusDefinition>();
    for (const DailyBonusDefinition* gift : gifts) {
        if (!gift->Reward) faults.push_back(DescribeFault(*gift, {}, "The reward is missing"));
        if (!gift->IconName.empty() || !dynamic_cast<const ChestReward*>(gift->Reward.get()))
            CheckAsset(*gift, "iconName", Engine::Sprite::Folders, gift->IconName, faults);
    }
    const auto layout = Engine::Assets::Get<Engine::Template>(DailyBonusView::Addressable.Address);
    if (const auto places = std::ssize(layout->Object().Find<DailyBonusView>()->Slots()); places < gifts.Count())
        faults.push_back(Text::Format("DailyBonusView: has {0} places for {1} gifts", places, gifts.Count()));
}

} // namespace Client
