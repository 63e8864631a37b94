#pragma once

#include "core/values/db_entity_id.h"

// What several features have to agree on, and no designer changes.
namespace Client::GlobalConsts {

// Sprites inside texts
inline constexpr auto SoftSpriteName = "soft";
inline constexpr auto TrapSpriteName = "trap";
inline constexpr auto ChestSpriteName = "chest";
inline constexpr int ChestSize = 150; // percent
inline constexpr float ChestOffset = -10;

inline constexpr auto CardImage = "Icon-Cards-Mini"; // the sprite of a manager's card, an adaptive item
inline constexpr float OrderRewardMultiply = 2;      // when the player doubles the reward of an order

inline const DbEntityId Campaign{"Campaign"};         // the first location
inline const DbEntityId Unsorted{"Unsorted"};         // the good that the sea brings
inline const DbEntityId FirstBuilding{"Shredder_01"}; // the one that the tutorial has the player buy

} // namespace Client::GlobalConsts
