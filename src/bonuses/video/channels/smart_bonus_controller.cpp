/*
 * Picks a channel's next bonus in steps: the video price must be affordable, each bonus must fit
 * the place and report itself available, and one of the rest is drawn by weight. The result lives
 * on the channel entity as CBonus and what PrepareOffer adds, until RemoveAllComponents or a later
 * choice. Refusals are gathered in the logger along the way.
 */
#include "bonuses/video/channels/smart_bonus_controller.h"

#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/video_bonus_logger.h"
#include "core/random_choice.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/system_context.h"

#include <algorithm>

namespace Client {

SmartBonusController::SmartBonusController(
    const BonusSetting& setting, const SystemContext& system, VideoBonusLogger& logger)
    : _setting(setting), _system(system), _logger(logger), _anyVideo(std::make_shared<RewardedVideoPrice>("Empty")) {}

bool SmartBonusController::SetNextBonus(Entity& channel) {
    if (!_setting.Finance.IsEnough(_anyVideo)) return false;

    std::vector<BonusBaseData> candidates;
    for (const auto& bonus : channel.GetValue<CChannel>()->VideoBonuses) {
        if (IsForThisPlace(*bonus) && bonus->IsAvailable(_setting)) candidates.emplace_back(*bonus);
    }
    // Before the check for an empty list, so that the refusals are written even when nothing is
    // left to draw.
    _logger.PrintLog();
    if (candidates.empty()) return false;

    _logger.PrintAllAvailableBonusesWeight(candidates);
    const BonusBaseDefinition* chosen = GetWeightedRandom(candidates, &BonusBaseData::Weight, true).Bonus;
    _logger.LogCurrentBonus(*chosen);
    channel.Set<CBonus>(chosen);
    // The mark belongs to the bonus before this one.
    channel.Remove<CPurchaseTakeBonus>();
    chosen->PrepareOffer(_setting, channel);
    return true;
}

void SmartBonusController::RemoveAllComponents(Entity& channel) {
    if (!channel.Has<CBonus>()) return;
    // End gets the channel with its bonus still on it, so this must come before the removals.
    if (const auto* timed = dynamic_cast<const TimedBonusDefinition*>(channel.GetValue<CBonus>()))
        timed->End(_setting, channel);
    channel.Remove<CGameResReward>();
    channel.Remove<CResourcesCount>();
    channel.Remove<CManagerCardReward>();
    channel.Remove<CBonus>();
    channel.Remove<CBankItemBonus>();
}

bool SmartBonusController::IsForThisPlace(const BonusBaseDefinition& bonus) {
    const auto refuse = [&](ReasonNonAvailabilityBonusTypes reason) {
        _logger.AddNonAvailabilityBonusLog(reason, bonus.BonusId);
        return false;
    };
    if (bonus.Location != LocationType::None && bonus.Location != _system.GetValue<CCurrentLocationType>())
        return refuse(ReasonNonAvailabilityBonusTypes::IncorrectLocation);
    // An empty list admits any mission; with 3 and 5 in it, mission 4 is refused.
    if (!bonus.OnlyOnLevels.empty() && !std::ranges::count(bonus.OnlyOnLevels, _system.GetValue<CCurrentMission>()))
        return refuse(ReasonNonAvailabilityBonusTypes::Level);
    return true;
}

} // namespace Client
