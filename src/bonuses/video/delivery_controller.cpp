#include "bonuses/video/delivery_controller.h"

#include "bonuses/video/bonus_effects.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/channel_state_controller.h"
#include "bonuses/video/notice/feedback_notices.h"
#include "buildings/model/child_components.h"
#include "buildings/model/storage_components.h"
#include "data/definitions/db_context.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "game/world/core_model.h"
#include "game/world/settings/global_consts.h"

namespace Client {

void VideoBonusRewardDeliveryController::TakeBonus(Entity& channel, bool isPurchase) {
    switch (GetBonusDef(channel).Type) {
    case BonusType::GetSoft:
    case BonusType::BonusGold: return GiveCurrency(channel, isPurchase);
    case BonusType::ManagerCards: return GiveCards(channel, isPurchase);
    case BonusType::AddRes: return GiveWaste(channel);
    default: return StartEffect(channel, isPurchase);
    }
}

void VideoBonusRewardDeliveryController::StartEffect(Entity& channel, bool isPurchase) {
    const auto& bonus = GetBonusDef<TimedBonusDefinition>(channel);
    const float factor = GetBonusFactor(bonus, isPurchase);
    BeginBonusEffect(_game, channel, factor);
    _states.AppliedVideoBonusState(channel, bonus.AppliedDurationSec);

    if (bonus.Type == BonusType::ExtraIncome || bonus.Type == BonusType::CycleReduction) return;
    _feedback.TellOfEffect(bonus, factor);
    RewardReceived.Raise(bonus.Type);
}

void VideoBonusRewardDeliveryController::GiveCurrency(Entity& channel, bool isPurchase) {
    const GameResourceReward::Ptr reward = channel.GetValue<CGameResReward>();
    _feedback.TellOfCurrency(GetBonusDef(channel), *reward);
    GrantAsync(channel, reward, isPurchase, {.NotifyEnabled = false}).Forget();
}

void VideoBonusRewardDeliveryController::GiveCards(Entity& channel, bool isPurchase) {
    const auto chest = std::make_shared<ChestReward>(_core.CurrentLocationDef()->ChestId);
    chest->AdditionalRewards = {channel.GetValue<CManagerCardReward>()};
    GrantAsync(channel, chest, isPurchase, {}).Forget();
}

// What cannot be shared evenly goes to the first stores.
void VideoBonusRewardDeliveryController::GiveWaste(Entity& channel) {
    const auto* waste = _configs.Get<ProductionResourceDefinition>(GlobalConsts::Unsorted);
    const EntityList& stores = GetPier(_game)->GetValue<CChildStorages>();
    const int count = channel.GetInt<CResourcesCount>();
    for (int i = 0; i < stores.Count(); ++i) {
        const int share = count / stores.Count() + (i < count % stores.Count());
        const auto stored = stores[i]->Change<CStoredResources>();
        stored->Value.insert(stored->Value.end(), share, waste);
    }
    _feedback.TellOfWaste(GetBonusDef(channel), *waste, count);
    RewardReceived.Raise(BonusType::AddRes);
    _states.SetSkipState(channel);
}

// It counts as received before its chest is opened, for the player may quit there.
Task<> VideoBonusRewardDeliveryController::GrantAsync(
    EntityWeakRef channel, RewardPtr reward, bool isPurchase, RewardViewOptions options) {
    const BonusType type = GetBonusDef(*channel).Type;
    NoticeCollector collected;
    co_await _finance.ProcessAsync(reward, isPurchase, options, &collected);
    if (!channel) co_return; // its mission has ended
    RewardReceived.Raise(type);
    _states.SetSkipState(*channel);
    for (const NoticePtr& notice : collected.Notices()) co_await _notices.NotifyAsync(notice);
}

} // namespace Client
