#pragma once

namespace Client {

struct BankItemDefinition;

// Whether an item is what quests and their hints call a free chest of the shop: it costs a video, and gives a chest
// first.
bool IsFreeChest(const BankItemDefinition& item);

} // namespace Client
