#pragma once

#include "base/event.h"
#include "buildings/model/bonus_type.h"
#include "economy/notices/notice.h"
#include "ecs/entities/entity.h"

namespace Client {

class ChannelStateController;
class LocationAdaptiveItemsService;
struct BonusBaseDefinition;
struct BonusSetting;

// Gives the player the bonus that has been paid for, and moves its channel on.
class VideoBonusRewardDeliveryController {
public:
    VideoBonusRewardDeliveryController(
        const BonusSetting& setting, const LocationAdaptiveItemsService& items, ChannelStateController& states)
        : _setting(setting), _items(items), _states(states) {}

    // The channel's present bonus. One that was bought, and not had for a video, may be stronger. What there is
    // to say of it is left in `told`, for the caller to present.
    void TakeBonus(Entity& channel, bool isPurchase, NoticeCollector& told);

    Event<BonusType> RewardReceived;

private:
    NoticePtr MakeNotice(const BonusBaseDefinition& bonus, const Entity& channel) const;

    const BonusSetting& _setting;
    const LocationAdaptiveItemsService& _items;
    ChannelStateController& _states;
};

} // namespace Client
