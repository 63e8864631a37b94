#pragma once

#include "base/namespace.h"

namespace Vantor {
class IDbContext;
struct ProfileStorage;
} // namespace Vantor

// How far a save has come, read without loading it into the game. What it lacks counts as not begun; a location or
// mission that the definitions lack throws.
namespace Client {

struct GameResourceId;

int GetCampaignMissionNumber(const ProfileStorage& save, const IDbContext& configs); // from 1

// The quests of that mission that are done, whether or not their reward has been collected.
int GetCampaignQuestCount(const ProfileStorage& save, const IDbContext& configs);

// Of what is kept for each location, the campaign's.
double GetResource(const ProfileStorage& save, const IDbContext& configs, const GameResourceId& id);

} // namespace Client
