/*
 * Moves a channel round its circle of wait, offer, open window and running effect by writing its
 * timer and CChannelState. ChannelStateSystem calls in when a timer is gone, the chooser supplies
 * or clears the bonus, and a choice that fails falls back to another wait.
 */
#include "bonuses/video/channels/channel_state_controller.h"

#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/smart_bonus_controller.h"
#include "ecs/components/timer.h"

namespace Client {

static void EnterChannelState(Entity& channel, ChannelState state, float seconds) {
    AddTimer(channel, seconds);
    channel.Set<CChannelState>(state);
}

void ChannelStateController::SetSkipState(Entity& channel) {
    // Before the new state, so that listeners to the wait no longer find the ended bonus.
    _chooser.RemoveAllComponents(channel);
    SetStateWaitNextOffer(channel);
}

void ChannelStateController::SetStateWaitNextOffer(Entity& channel) {
    EnterChannelState(channel, ChannelState::WaitNextOffer, channel.GetValue<CChannel>()->IntervalToNextOfferAfterSkip);
}

void ChannelStateController::TrySetWaitCurrentOfferState(Entity& channel, bool callInWaitState) {
    if (_chooser.SetNextBonus(channel)) {
        EnterChannelState(channel, ChannelState::WaitCurrentOffer, GetBonusDef(channel).OfferDurationSec);
        channel.Remove<CWaitNextOfferPassed>();
    } else {
        if (callInWaitState) channel.Add<CWaitNextOfferPassed>();
        SetStateWaitNextOffer(channel);
    }
}

void ChannelStateController::AppliedVideoBonusState(Entity& channel, float appliedTime) {
    EnterChannelState(channel, ChannelState::WaitAppliedOffer, appliedTime);
}

void ChannelStateController::SetOpenOfferWindowState(Entity& channel) {
    // No timer is set or removed: ChannelStateSystem passes over this state even when the old one
    // has run out.
    channel.Set<CChannelState>(ChannelState::OpenOfferWindow);
}

// ChannelStateSystem takes a channel without a CTimer as due.
void ChannelStateController::SkipTimer(Entity& channel) { channel.Remove<CTimer>(); }

} // namespace Client
