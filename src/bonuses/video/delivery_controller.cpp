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
#include "game/world/core_model.h"
#include "game/world/settings/global_consts.h"

namespace Client {

void VideoBonusRewardDeliveryController::TakeBonus(Entity& channel, bool isPurchase, NoticeCollector& told) {
    channel.SetFlag<CPurchaseTakeBonus>(isPurchase);
    switch (GetBonusDef(channel).Type) {
    case BonusType::GetSoft:
    case BonusType::BonusGold: return GiveCurrency(channel, isPurchase, told);
    case BonusType::ManagerCards: return GiveCards(channel, isPurchase, told);
    case BonusType::AddRes: return GiveWaste(channel, told);
    default: return StartEffect(channel, isPurchase, told);
    }
}

void VideoBonusRewardDeliveryController::StartEffect(Entity& channel, bool isPurchase, NoticeCollector& told) {
    const auto& bonus = GetBonusDef<TimedBonusDefinition>(channel);
    const float factor = GetBonusFactor(bonus, isPurchase);
    BeginBonusEffect(_game, channel, factor);
    _states.AppliedVideoBonusState(channel, bonus.AppliedDurationSec);

    if (bonus.Type == BonusType::ExtraIncome || bonus.Type == BonusType::CycleReduction) return;
    told.AddNotice(_feedback.OfEffect(bonus, factor));
    RewardReceived.Raise(bonus.Type);
}

void VideoBonusRewardDeliveryController::GiveCurrency(Entity& channel, bool isPurchase, NoticeCollector& told) {
    const GameResourceReward::Ptr reward = channel.GetValue<CGameResReward>();
    told.AddNotice(_feedback.OfCurrency(GetBonusDef(channel), *reward));
    GrantAsync(channel, reward, isPurchase, {.NotifyEnabled = false}, &told).Forget();
}

void VideoBonusRewardDeliveryController::GiveCards(Entity& channel, bool isPurchase, NoticeCollector& told) {
    const auto chest = std::make_shared<ChestReward>(_core.CurrentLocationDef()->ChestId);
    chest->AdditionalRewards = {channel.GetValue<CManagerCardReward>()};
    GrantAsync(channel, chest, isPurchase, {}, &told).Forget();
}

// What cannot be shared evenly goes to the first stores.
void VideoBonusRewardDeliveryController::GiveWaste(Entity& channel, NoticeCollector& told) {
    const auto* waste = _configs.Get<ProductionResourceDefinition>(GlobalConsts::Unsorted);
    const EntityList& stores = GetPier(_game)->GetValue<CChildStorages>();
    const int count = channel.GetInt<CResourcesCount>();
    for (int i = 0; i < stores.Count(); ++i) {
        const int share = count / stores.Count() + (i < count % stores.Count());
        const auto stored = stores[i]->Change<CStoredResources>();
        stored->Value.insert(stored->Value.end(), share, waste);
    }
    told.AddNotice(_feedback.OfWaste(GetBonusDef(channel), *waste, count));
    RewardReceived.Raise(BonusType::AddRes);
    _states.SetSkipState(channel);
}

Task<> VideoBonusRewardDeliveryController::GrantAsync(
    EntityWeakRef channel, RewardPtr reward, bool isPurchase, RewardViewOptions options, NoticeCollector* told) {
    const BonusType type = GetBonusDef(*channel).Type;
    co_await _finance.ProcessAsync(reward, isPurchase, options, told);
    if (!channel) co_return; // its mission has ended
    RewardReceived.Raise(type);
    _states.SetSkipState(*channel);
}

} // namespace Client
