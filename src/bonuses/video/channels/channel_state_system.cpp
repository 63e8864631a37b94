/*
 * On each run looks for channels that have lost their timer, and asks ChannelStateController for
 * the step that follows their present state.
 */
#include "bonuses/video/channels/channel_state_system.h"

#include "bonuses/video/channels/channel_state_controller.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"

namespace Client {

ChannelStateSystem::ChannelStateSystem(GameContext& game, const GameTagsModel& tags, ChannelStateController& states)
    : _channels(game.AllOf<CChannelState, CChannel>()), _tags(tags), _states(states) {}

void ChannelStateSystem::Execute() {
    if (!_tags.Has(GameTags::Visibility::VideoBonuses)) return;
    for (Entity& channel : _channels) {
        if (channel.Has<CTimer>()) continue;
        switch (_states.GetChannelState(channel)) {
        case ChannelState::WaitNextOffer: _states.TrySetWaitCurrentOfferState(channel, true); break;
        // The lapsed offer keeps its CBonus, which a window may still show; SetNextBonus replaces
        // it later.
        case ChannelState::WaitCurrentOffer: _states.SetStateWaitNextOffer(channel); break;
        case ChannelState::OpenOfferWindow: break;
        // Here the effect must end too, so the bonus is cleared before the wait begins.
        case ChannelState::WaitAppliedOffer: _states.SetSkipState(channel); break;
        }
    }
}

} // namespace Client
