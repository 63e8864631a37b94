#pragma once

#include <nlohmann/json.hpp>

#include <string>
#include <vector>

class RealGame;

// A quest that a test brings along, so that no change of the game's quests concerns it. Task and Reward say what stands
// under these names in the game's table of quests.
struct OwnQuest {
    std::string Id;                                                 // "2-01" is on the second island
    std::string Kind;                                               // "OpenTraps"; also its quest type
    nlohmann::ordered_json Task = nlohmann::ordered_json::object(); // without its $type: {{"targetValue", 3}}
    nlohmann::ordered_json Reward = {{"$type", "GameResourceReward"}, {"id", "UpgradeCurrency"}, {"amount", 10}};
};

// The game has these quests and no others, for every start from now on:
//
//     SetQuests(game, {{"1-01", "OpenTraps", {{"targetValue", 3}}}, {"1-02", "OpenBuilding", {{"id", "Press_01"}}}});
void SetQuests(RealGame& game, const std::vector<OwnQuest>& quests);
