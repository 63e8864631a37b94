/*
 * Checks the texts that quote offline hours or skip minutes against the configs, handing each term
 * and its expected numbers to CheckNumbers along with the list of faults.
 */
#include "bonuses/floor.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

void CheckOfflineBonuses(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const GlobalConstsDefinition* consts : configs.All<GlobalConstsDefinition>()) {
        // The texts speak of hours and the configs of seconds, so a cap of 7200 is looked for as
        // 2.
        const std::vector<double> hours{
            consts->StandardOfflineIdleTimeSec / 3600, consts->OfferOfflineIdleTimeSec / 3600};
        for (const char* term :
            {"Shop/OfflineIncome/Description", "Reward/OfflineIncome", "Window/WelcomeBack/Possible"})
            CheckNumbers(*consts, "standardOfflineIdleTimeSec and offerOfflineIdleTimeSec", term, hours, faults);
    }
    for (const BankItemDefinition* item : configs.All<BankItemDefinition>()) {
        for (const RewardPtr& reward : item->Rewards) {
            if (const auto* skip = dynamic_cast<const IdleTimeReward*>(reward.get())) {
                // The skip is first cut to the share of income that counts while away: with a
                // share of 0.5, 7200 seconds are 60 minutes.
                const double minutes = skip->TimeSec * BuildingsParamController::ShareOfIncomeWhileAway / 60;
                CheckNumbers(*item, "titleTerm", item->TitleTerm, {minutes}, faults);
            }
        }
    }
}

} // namespace Client
