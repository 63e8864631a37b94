/*
 * Turns a reward of time into soft currency and, where the grant wants it, a notice. The two
 * processors differ in where the coins come from: one prices the span through
 * BuildingsParamController at each call, the other takes the sum already stored in the reward.
 * Both end in PayIdleTime, so payment and notice work alike.
 */
#include "bonuses/offline/time_skip/idle_time_reward_processors.h"

#include "bonuses/offline/time_skip/idle_time_notice.h"
#include "buildings/production/buildings_param_controller.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/resources/game_resource_service.h"

namespace Client {

namespace {

void PayIdleTime(FinanceModel& finance, float seconds, const BigInt& coins, const Grant& grant) {
    // The balance changes before the notice is considered, so a grant with notices switched off
    // still pays in full.
    finance.Change(GameResourceId::SoftCurrency, coins, &grant.Options);
    if (!grant.Options.NotifyEnabled) return;
    const auto notice = std::make_shared<IdleTimeNotice>();
    notice->Seconds = seconds;
    notice->Amount = coins;
    notice->ViewId = grant.Reward->ViewId;
    notice->RewardScreenType = grant.Options.RewardScreenType;
    grant.Notices.AddNotice(notice);
}

} // namespace

void IdleTimeRewardProcessor::Give(const IdleTimeReward& reward, const Grant& grant) {
    PayIdleTime(_finance, reward.TimeSec, CoinsOf(reward), grant);
}

std::string IdleTimeRewardProcessor::GetLabel(const IdleTimeReward& reward, LabelOptions options) const {
    return _resources.FormatLabel(GameResourceId::SoftCurrency, CoinsOf(reward), options);
}

BigInt IdleTimeRewardProcessor::CoinsOf(const IdleTimeReward& reward) const {
    return _parameters.CalculateTimeRewindIncome(reward.TimeSec, false).SoftIncome;
}

// InitialTime goes only into the notice; the sum does not depend on it here.
void IdleTimeCalculatedRewardProcessor::Give(const IdleTimeCalculatedReward& reward, const Grant& grant) {
    PayIdleTime(_finance, reward.InitialTime, reward.CalculatedInfo.SoftIncome, grant);
}

std::string IdleTimeCalculatedRewardProcessor::GetLabel(
    const IdleTimeCalculatedReward& reward, LabelOptions options) const {
    return _resources.FormatLabel(GameResourceId::SoftCurrency, reward.CalculatedInfo.SoftIncome, options);
}

} // namespace Client
