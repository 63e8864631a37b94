#pragma once

#include "buildings/model/building_components.h"
#include "ecs/contexts/game_context.h"
#include "game/works/slot_numbers.h"
#include "screens/upgrades/shared/upgrade_view_model.h"

#include <functional>
#include <string_view>

// The phrases that all upgrade windows use.
namespace Client::UpgradeTexts {

std::string Level(int level);
std::string Number(double value, int decimals = 2); // no more of them than needed: "3", "2.65"
std::string CoinsPerMinute(double amount);
std::string CoinsPerMinute(double now, double next); // "98 → 99/min"
std::string Gain(std::string_view text);             // in the colour of what the player gets

// "6 → 8". Only the first where the purchase changes nothing about it, or where there is no next one.
std::string Change(std::string_view now, std::string_view next);
// Both with at most so many decimals, or one more where the gain would not show.
std::string Change(double now, double next, int decimals);
int DecimalsToTellApart(double now, double next, int decimals); // for who shows one of them elsewhere, too

// "Needs Wren at level 2", while the next level waits for a manager.
std::string Requirement(GameContext& game, BuildingUpgradeType type, const Entity& building);

// The way to the first step above the level, whose value `reward` puts into words. Nothing from the last step on.
std::optional<UpgradeLeap> NextLeap(
    const SlotMultiplierDefinition& ladder, int level, const std::function<std::string(float value)>& reward);

} // namespace Client::UpgradeTexts
