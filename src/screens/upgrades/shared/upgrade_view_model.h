#pragma once

#include <string>

namespace Client {

// What one line of an upgrade window shows, in the player's language. Texts may be empty.
struct UpgradeViewModel {
    std::string Level = {};
    std::string FirstInfo = {}, SecondInfo = {}, AdditionalInfo = {};
    std::string Step = {}; // where the next bonus comes
    float Progress = 0;    // to there, since the last one

    std::string Requirements = {}; // what coins do not buy
    std::string Cost = {};         // empty when there is nothing more to buy
    bool ActiveButton = false;     // a press buys
};

} // namespace Client
