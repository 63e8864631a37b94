#pragma once

#include "game/events/event_state.h"
#include "harness/real_game.h"

#include <nlohmann/json_fwd.hpp>

#include <map>

namespace QEcs {
class Entity;
}

// Wakes the timed event in a game that has not started yet, with a small one of the tests' own. It runs from Wednesday
// 10:00 to Friday 22:00, and a RealGame begins on Wednesday at noon.
//
//     mission   stars of its quests   prize             place   takes   prize
//     r1        10, none, 20          20 pearls         1       100     the large chest
//     r2        30                    3 cards           2       75      3 cards
//     r3        40                    the large chest   3       30      30 pearls
//                                                       4       10      25 cogs
//                                                       5       0       5 cogs
class Regatta {
public:
    explicit Regatta(RealGame& game);

    // At the end of a table, as people write them.
    void AddRows(const std::string& table, const std::string& rows);

    // Starts the game for a player who has come far enough, and runs until the event's window is there.
    void StartAndAwaitAnnouncement();
    void Enter(); // from that window
    void AwaitMission(const std::string& id);
    void Await(const std::string& view); // until it has come in

    void FinishQuests(); // all of this mission
    void SailOn();       // to the next one
    void PassTo(const std::string& utc);

    QEcs::Entity& Event();
    Client::EventState State();

private:
    void Edit(const std::string& table, const std::function<void(nlohmann::ordered_json& rows)>& change);
    void AddMissions();
    void AddTexts(const std::string& language, const std::string& terms);

    RealGame& _game;
    const std::filesystem::path _source; // the content as people write it
    std::map<std::string, std::string> _tables;
};
