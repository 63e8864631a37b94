#pragma once

#include "base/math/big_int.h"

#include <functional>
#include <optional>
#include <string>

// What one line of an upgrade window shows. All texts are in the player's language.
namespace Client {

// What a purchase costs, and what stands in its way.
struct UpgradeOffer {
    BigInt Coins = {};
    std::string Cost = {};
    std::string Requirements = {};     // something that coins do not buy
    std::string Missing = {};          // how many coins the player lacks
    std::function<void()> LeadOn = {}; // to the requirement: what a press does until that is met

    bool IsOpen() const { return Requirements.empty() && Missing.empty(); }
};

// A level further on that brings more than the others.
struct UpgradeLeap {
    int Level = 0;
    std::string Step = {};
    std::string Multiplier = {};
    float Progress = 0; // since the last one
};

struct UpgradeViewModel {
    std::string Level = {};
    std::string FirstInfo = {}, SecondInfo = {}, ThirdInfo = {}; // what the player has, and gets
    std::optional<UpgradeLeap> Leap = {};
    std::optional<UpgradeOffer> Offer = {}; // none at the last level
    std::string Wind = {};                  // what it raises, too. Shown while the offer is open
};

} // namespace Client
