#pragma once

#include "base/namespace.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class BankItemController;
struct BankItemDefinition;

// Whether an item is what quests and their hints call a free chest of the shop: it costs a video, and gives a chest
// first.
bool IsFreeChest(const BankItemDefinition& item);

// The one on display, or null. Not by the shop's own list: what is listed there counts as seen, which would start the
// time of offers.
const BankItemDefinition* FindFreeChest(const IDbContext& configs, const BankItemController& bank);

} // namespace Client
