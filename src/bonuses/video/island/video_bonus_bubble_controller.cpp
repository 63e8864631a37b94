#include "bonuses/video/island/video_bonus_bubble_controller.h"

#include "bonuses/video/channels/channel_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_queries.h"
#include "scene/bubbles/components.h"

namespace Client {

VideoBonusBubbleController::VideoBonusBubbleController(GameContext& game)
    : _game(game),
      _withBonus(game.AllOf<CManagerBonusChannel>()),
      _stateChanged(game.AllOf<CChannelState>().OnEntityUpdated.Subscribe(
          [this](Entity& channel, AnyComponent) { OnStateChanged(channel); })),
      _othersChanged(SubscribeAll(
          game.AnyOf<CProductionBonus, CDoubleProductionIncreaseTotal>(), [this] { OnOtherBonusesChanged(); })) {}

void VideoBonusBubbleController::OnStateChanged(Entity& channel) {
    const ChannelDefinition* definition = channel.GetValue<CChannel>();
    if (!definition || definition->ViewType != ViewType::Bubble) return;

    if (channel.GetValue<CChannelState>() == ChannelState::WaitNextOffer) {
        for (Entity& building : _withBonus) {
            if (const Entity* linked = building.GetValue<CManagerBonusChannel>(); linked == &channel)
                building.Remove<CManagerBonusChannel>();
        }
    } else if (channel.GetValue<CChannelState>() == ChannelState::WaitCurrentOffer) {
        Entity* building = GetSlot(_game, GetBonusDef<BuildingBonusDefinition>(channel).SlotId(channel));
        if (building && !building->Has<CManagerCardEnough>()) ShowOffer(channel, *building);
    }
}

void VideoBonusBubbleController::OnOtherBonusesChanged() {
    for (Entity& building : _withBonus) {
        Entity* channel = building.GetValue<CManagerBonusChannel>();
        if (channel && channel->GetValue<CChannelState>() == ChannelState::WaitCurrentOffer)
            ShowOffer(*channel, building);
    }
}

void VideoBonusBubbleController::ShowOffer(Entity& channel, Entity& building) {
    const auto& bonus = GetBonusDef<BuildingBonusDefinition>(channel);
    if (bonus.Factor() * bonus.ShareNow(_game, channel) <= 1) return building.Remove<CManagerBonusChannel>();
    channel.Set<COfferBubble>(bonus.Bubble(_game, channel));
    building.Set<CManagerBonusChannel>(channel);
}

} // namespace Client
