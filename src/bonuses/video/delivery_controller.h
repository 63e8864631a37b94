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
class NoticeController;

// Gives the player the bonus that has been paid for, says so, and moves its channel on.
class VideoBonusRewardDeliveryController {
public:
    VideoBonusRewardDeliveryController(GameContext& game, const IDbContext& configs, const CoreModel& core,
        FinanceProcessor& finance, ChannelStateController& states, FeedbackNotices& feedback, NoticeController& notices)
        : _game(game),
          _configs(configs),
          _core(core),
          _finance(finance),
          _states(states),
          _feedback(feedback),
          _notices(notices) {}

    // The channel's present bonus. One that was bought, and not had for a video, may be stronger.
    void TakeBonus(Entity& channel, bool isPurchase);

    Event<BonusType> RewardReceived; // not for the two that are offered in a bubble

private:
    void StartEffect(Entity& channel, bool isPurchase);
    void GiveCurrency(Entity& channel, bool isPurchase);
    void GiveCards(Entity& channel, bool isPurchase);
    void GiveWaste(Entity& channel);
    Task<> GrantAsync(EntityWeakRef channel, RewardPtr reward, bool isPurchase, RewardViewOptions options);

    GameContext& _game;
    const IDbContext& _configs;
    const CoreModel& _core;
    FinanceProcessor& _finance;
    ChannelStateController& _states;
    FeedbackNotices& _feedback;
    NoticeController& _notices;
};

} // namespace Client
