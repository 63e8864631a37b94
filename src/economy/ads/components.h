#pragma once

#include "ecs/components/component.h"

// What is known of the player and the videos; in the game context. The first two are saved.
namespace Client {

struct CNoAdsPurchased : IComponent, IUnique {};          // the player owns the NoAdsReward, for good
struct CShowedAdsCount : ValueComponent<int>, IUnique {}; // video prices paid so far, with a video or without
struct CRewardedVideoActive : IComponent, IUnique {};     // one is being paid
struct CUserCanceledAdsWatch : IComponent, IUnique {};    // the last video was closed, or could not be shown

} // namespace Client
