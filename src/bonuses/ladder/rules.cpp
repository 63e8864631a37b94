/*
 * Checks the ladder's definitions against each other and against the window's layout, and adds a
 * line to faults for whatever does not hold. It goes on after a fault, so one run can report
 * several. The steps are taken in the order the definitions give them, which must be from the
 * lowest up for the doubling rule to work.
 */
#include "base/text/format.h"
#include "bonuses/floor.h"
#include "bonuses/ladder/production_bonus_reward.h"
#include "bonuses/ladder/screen/production_bonus_view.h"
#include "buildings/model/production_bonus_definition.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/chests/chest_definition.h"
#include "engine/scene/template.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

void CheckProductionBonuses(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto steps = configs.All<ProductionBonusDefinition>();
    // No bonus counts as 1, so the steps must run 2, 4, 8 and so on, compared exactly.
    float below = 1;
    for (const ProductionBonusDefinition* step : steps) {
        const auto require = [&](bool holds, const char* fault) {
            if (!holds) faults.push_back(DescribeFault(*step, {}, fault));
        };
        const auto* reward = dynamic_cast<const ProductionBonusReward*>(step->Reward.get());
        // A reward of another type casts to null and is reported here, before BonusId is read.
        require(reward && reward->BonusId == step->Id, "Its reward must be the step itself");
        require(dynamic_cast<const RewardedVideoPrice*>(step->Price.get()), "Its price must be a video");
        require(step->Duration > 0, "The duration must be above 0");
        require(step->Multiplier == 2 * below, "It must double the income");
        // Goes on from the multiplier as it is, not as it should be: of 2, 5, 10 only the 5 is
        // reported.
        below = step->Multiplier;
        // Durations are in seconds and the text is in minutes: 1800 is checked as 30.
        CheckNumbers(*step, "duration", "Reward/HalfAnHour", {step->Duration / 60}, faults);
    }

    const auto layout = Engine::Assets::Get<Engine::Template>(ProductionBonusView::Addressable.Address);
    const auto places = std::ssize(layout->Object().Find<ProductionBonusView>()->BonusWidgets());
    if (places != steps.Count())
        faults.push_back(Text::Format("ProductionBonusView: has {0} places for {1} steps", places, steps.Count()));

    for (const GlobalConstsDefinition* consts : configs.All<GlobalConstsDefinition>()) {
        const std::string& chest = consts->MaxProductionBonusChest;
        // An empty name is accepted and means that no chest is set.
        if (!chest.empty() && !configs.TryGet<ChestDefinition>(DbEntityId(chest)))
            faults.push_back(DescribeFault(*consts, {}, Text::Format("There is no chest '{0}' for the ladder", chest)));
    }
}

} // namespace Client
