#pragma once

#include "base/event.h"
#include "base/tasks/task.h"
#include "economy/finance/rewards/reward.h"
#include "economy/finance/rewards/reward_view_options.h"
#include "ecs/contexts/game_context.h"
#include "game/bonuses/channel_definition.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class ChannelStateController;
class CoreModel;
class FeedbackNotices;
class FinanceProcessor;
class NoticeCollector;

// Gives the player the bonus that has been paid for, and moves its channel on.
class VideoBonusRewardDeliveryController {
public:
    VideoBonusRewardDeliveryController(GameContext& game, const IDbContext& configs, const CoreModel& core,
        FinanceProcessor& finance, ChannelStateController& states, FeedbackNotices& feedback)
        : _game(game), _configs(configs), _core(core), _finance(finance), _states(states), _feedback(feedback) {}

    // The channel's present bonus. One that was bought, and not had for a video, may be stronger. What there is
    // to say of it is left in `told`, for the caller to present.
    void TakeBonus(Entity& channel, bool isPurchase, NoticeCollector& told);

    Event<BonusType> RewardReceived; // not for the two that are offered in a bubble

private:
    void StartEffect(Entity& channel, bool isPurchase, NoticeCollector& told);
    void GiveCurrency(Entity& channel, bool isPurchase, NoticeCollector& told);
    void GiveCards(Entity& channel, bool isPurchase, NoticeCollector& told);
    void GiveWaste(Entity& channel, NoticeCollector& told);
    Task<> GrantAsync(
        EntityWeakRef channel, RewardPtr reward, bool isPurchase, RewardViewOptions options, NoticeCollector* told);

    GameContext& _game;
    const IDbContext& _configs;
    const CoreModel& _core;
    FinanceProcessor& _finance;
    ChannelStateController& _states;
    FeedbackNotices& _feedback;
};

} // namespace Client
