#pragma once

#include "base/namespace.h"

#include <string>

namespace Client {

class IQuestTask;
class LocationAdaptiveItemsService;

// What a quest asks for, in the player's language: "Upgrade Shredder 1".
std::string QuestTitle(const IQuestTask& quest, const LocationAdaptiveItemsService& items);

} // namespace Client
