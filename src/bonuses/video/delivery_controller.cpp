/*
 * Hands out the bonus on a channel and then chooses its next state. The notice is made first, the
 * bonus given next, and the notice passed on only when that has succeeded, so a Give that throws
 * leaves no feedback notice, event or change of state.
 */
#include "bonuses/video/delivery_controller.h"

#include "base/log.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/channel_state_controller.h"
#include "bonuses/video/notice/feedback_notice.h"
#include "game/adaptive/location_adaptive_items_service.h"

namespace Client {

void VideoBonusRewardDeliveryController::TakeBonus(Entity& channel, bool isPurchase, NoticeCollector& told) {
    channel.SetFlag<CPurchaseTakeBonus>(isPurchase);
    // Outside the try: a channel without a bonus throws to the caller.
    const BonusBaseDefinition& bonus = GetBonusDef(channel);
    try {
        const NoticePtr notice = bonus.HasNotice() ? MakeNotice(bonus, channel) : nullptr; // with the income as it was
        bonus.Give(_setting, channel, told);
        if (notice) told.AddNotice(notice);
    } catch (...) {
        return Log::Exception("Giving a video bonus"); // its offer stands
    }

    // Raised before the state changes, so listeners still find the bonus on the channel.
    RewardReceived.Raise(bonus.Type);
    // A timed bonus stays on the channel until its timer ends; the others are taken off at once.
    if (const auto* timed = dynamic_cast<const TimedBonusDefinition*>(&bonus))
        _states.AppliedVideoBonusState(channel, timed->AppliedDurationSec);
    else
        _states.SetSkipState(channel);
}

NoticePtr VideoBonusRewardDeliveryController::MakeNotice(
    const BonusBaseDefinition& bonus, const Entity& channel) const {
    BonusNotice words = bonus.Notice(_setting, channel);
    const auto notice = std::make_shared<VideoBonusFeedbackNotice>();
    notice->GoldenHeader = words.IsGolden;
    notice->HeaderText = std::move(words.Header);
    notice->GlowImageModel.Image = _items.GetSprite(bonus.Info->NoticeIcon, LocationItemsType::Current);
    notice->GlowImageModel.GlowType = bonus.Info->NoticeGlow;
    notice->AdditionalTextFirst = std::move(words.Text);
    return notice;
}

} // namespace Client
