#pragma once

#include "bonuses/video/channels/channel_definition.h"
#include "buildings/managers/manager_cards.h"
#include "economy/finance/rewards/basic_rewards.h"

// Every channel of video bonuses is an entity of the game context. Its CTimer runs for the present state: the wait, the
// offer, or the effect.
namespace Client {

struct BankItemDefinition;

enum class ChannelState { WaitNextOffer, WaitCurrentOffer, OpenOfferWindow, WaitAppliedOffer };
struct CChannel : ValueComponent<const ChannelDefinition*> {};
struct CChannelState : ValueComponent<ChannelState> {};
struct CBonus : ValueComponent<const BonusBaseDefinition*> {}; // on offer, or running
struct CBonusSteps : DictionaryComponent<DbEntityId, int> {};  // a counter for each BonusId, kept from save to save
struct CWaitNextOfferPassed : IComponent {};                   // its last wait ended with nothing to offer
struct CPurchaseTakeBonus : IComponent {};                     // its bonus was bought, not had for a video

// What is drawn when an offer is made
struct CGameResReward : ValueComponent<GameResourceReward::Ptr> {}; // coins or pearls
struct CResourcesCount : ValueComponent<int> {};                    // units of drift waste
struct CManagerCardReward : ValueComponent<std::shared_ptr<const ManagersCardReward>> {};
struct CBuildingAffected : ValueComponent<DbEntityId> {};                // the slot that extra income is for
struct CLastBubbleCycleAffectedBuilding : ValueComponent<DbEntityId> {}; // the one whose cycles it shortened last

// What may be attached to an offer. The game attaches nothing.
struct CBankItemBonus : ValueComponent<const BankItemDefinition*> {}; // goes with the bonus
struct CManagerChestReward : ValueComponent<RewardPtr> {};            // its window then promises no factor for paying

} // namespace Client
