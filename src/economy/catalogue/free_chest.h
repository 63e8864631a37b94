#pragma once

namespace Client {

struct BankItemDefinition;

// Whether an item is what quests, their hints and reminders call the shop's free chest: it costs a video, and gives a
// chest first.
bool IsFreeChest(const BankItemDefinition& item);

} // namespace Client
