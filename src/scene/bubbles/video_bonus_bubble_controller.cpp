/*
 * Links a building to a bonus channel while the channel's offer waits, and unlinks it when the
 * channel waits for the next one. Each update of a channel's state leads to OnStateChanged, which
 * lets only channels with the bubble view type through; other states change nothing.
 */
#include "scene/bubbles/video_bonus_bubble_controller.h"

#include "buildings/model/bonus_components.h"
#include "buildings/production/building_queries.h"
#include "game/bonuses/channel_components.h"
#include "scene/bubbles/components.h"

namespace Client {

// The bonus type decides which component names the building; without a bonus, or with another
// type, the id is empty.
static DbEntityId SlotOfOffer(const Entity& channel) {
    const BonusBaseDefinition* bonus = channel.GetValue<CBonus>();
    if (bonus && bonus->Type == BonusType::CycleReduction) return channel.GetValue<CLastBubbleCycleAffectedBuilding>();
    if (bonus && bonus->Type == BonusType::ExtraIncome) return channel.GetValue<CBuildingAffected>();
    return {};
}

VideoBonusBubbleController::VideoBonusBubbleController(GameContext& game)
    : _game(game),
      _withBonus(game.AllOf<CManagerBonusChannel>()),
      _stateChanged(game.AllOf<CChannelState>().OnEntityUpdated.Subscribe(
          [this](Entity& channel, AnyComponent) { OnStateChanged(channel); })) {}

void VideoBonusBubbleController::OnStateChanged(Entity& channel) {
    const ChannelDefinition* definition = channel.GetValue<CChannel>();
    if (!definition || definition->ViewType != ViewType::Bubble) return;

    if (channel.GetValue<CChannelState>() == ChannelState::WaitNextOffer) {
        // Searches the links themselves rather than asking the offer, so a building is unlinked
        // whatever the channel's components name by now.
        for (Entity& building : _withBonus) {
            if (const Entity* linked = building.GetValue<CManagerBonusChannel>(); linked == &channel)
                building.Remove<CManagerBonusChannel>();
        }
    } else if (channel.GetValue<CChannelState>() == ChannelState::WaitCurrentOffer) {
        Entity* building = GetSlot(_game, SlotOfOffer(channel));
        // A building with CManagerCardEnough gets no link from this update.
        if (building && !building->Has<CManagerCardEnough>()) building->Set<CManagerBonusChannel>(channel);
    }
}

} // namespace Client
