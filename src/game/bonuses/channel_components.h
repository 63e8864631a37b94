#pragma once

#include "ecs/components/component.h"
#include "game/bonuses/channel_definition.h"

namespace Client {

// Every channel of video bonuses is an entity of the game context.
enum class ChannelState { WaitNextOffer, WaitCurrentOffer, OpenOfferWindow, WaitAppliedOffer };
struct CChannel : ValueComponent<const ChannelDefinition*> {};
struct CChannelState : ValueComponent<ChannelState> {};
struct CBonus : ValueComponent<const BonusBaseDefinition*> {}; // on offer, or running
struct CBuildingAffected : ValueComponent<DbEntityId> {};      // the slot that extra income is for

} // namespace Client
