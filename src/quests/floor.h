#pragma once

#include "base/namespace.h"

#include <string>
#include <vector>

namespace Vantor {
class Container;
class IDbContext;
class TypeRegistry;
} // namespace Vantor

namespace Client {

void DescribeQuests(TypeRegistry& types); // the kinds of quest, and their saved progress
void DescribeQuestHelper(TypeRegistry& types);
void DescribeQuestScreens(TypeRegistry& types);

void InstallQuests(Container& mission);
void InstallQuestHelper(Container& mission);
void InstallQuestScreens(Container& mission);

// Every quest can be shown, done and paid on its island, and none waits for luck with cards: what it needs for levels
// of managers, or for the gates of machines, other quests bring. And those of the island where a building is new bring
// the cards with which its manager opens the first two gates.
void CheckQuests(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
