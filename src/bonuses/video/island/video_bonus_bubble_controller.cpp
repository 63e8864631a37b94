/*
 * Ties a bubble channel to the building its offer is for, by following changes of CChannelState:
 * an offer sets the link, the next wait takes it away, and the other two states leave it as it is.
 */
#include "bonuses/video/island/video_bonus_bubble_controller.h"

#include "bonuses/video/channels/channel_queries.h"
#include "buildings/model/building_queries.h"
#include "scene/bubbles/components.h"

namespace Client {

VideoBonusBubbleController::VideoBonusBubbleController(GameContext& game)
    : _game(game),
      _withBonus(game.AllOf<CManagerBonusChannel>()),
      _stateChanged(game.AllOf<CChannelState>().OnEntityUpdated.Subscribe(
          [this](Entity& channel, AnyComponent) { OnStateChanged(channel); })) {}

void VideoBonusBubbleController::OnStateChanged(Entity& channel) {
    const ChannelDefinition* definition = channel.GetValue<CChannel>();
    if (!definition || definition->ViewType != ViewType::Bubble) return;

    if (channel.GetValue<CChannelState>() == ChannelState::WaitNextOffer) {
        for (Entity& building : _withBonus) {
            if (const Entity* linked = building.GetValue<CManagerBonusChannel>(); linked == &channel)
                building.Remove<CManagerBonusChannel>();
        }
    } else if (channel.GetValue<CChannelState>() == ChannelState::WaitCurrentOffer) {
        // Relies on the bonus being set before the state; throws if it is not a
        // BuildingBonusDefinition.
        const auto& bonus = GetBonusDef<BuildingBonusDefinition>(channel);
        Entity* building = GetSlot(_game, bonus.SlotId(channel));
        // Without a bubble the offer still runs until its time is up.
        if (!building || building->Has<CManagerCardEnough>()) return;
        // Set before the link, so whoever hears of the link finds the bubble in place.
        channel.Set<COfferBubble>(bonus.Bubble());
        building->Set<CManagerBonusChannel>(channel);
    }
}

} // namespace Client
