#pragma once

#include "bonuses/video/components.h"

namespace Client {

class SmartBonusController;

// Takes a channel from one state to the next: it waits, offers, and perhaps runs a bonus. The state is written last, so
// whoever hears of it finds the timer and the bonus in place.
class ChannelStateController {
public:
    explicit ChannelStateController(SmartBonusController& chooser) : _chooser(chooser) {}

    ChannelState GetChannelState(const Entity& channel) const { return channel.GetValue<CChannelState>(); }

    // To the next wait: with the end of its bonus, or leaving that for a window which is still open.
    void SetSkipState(Entity& channel);
    void SetStateWaitNextOffer(Entity& channel);

    // To an offer. With nothing to offer, another wait begins.
    void TrySetWaitCurrentOfferState(Entity& channel, bool callInWaitState);

    void AppliedVideoBonusState(Entity& channel, float appliedTime);
    void SetOpenOfferWindowState(Entity& channel); // in which it stays until somebody moves it on

    void SkipTimer(Entity& channel); // the present state ends in the next frame

private:
    SmartBonusController& _chooser;
};

} // namespace Client
