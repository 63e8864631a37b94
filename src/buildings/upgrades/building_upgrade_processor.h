#pragma once

#include "base/tasks/task.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "ecs/contexts/game_context.h"

namespace Client {

class FinanceProcessor;

// Where the player's coins go: buildings, their levels, vehicles and traps. What is paid in a resource is the player's
// when the call returns, and what they cannot pay changes nothing. Incomes, speeds and room follow in the next frame.
//
//     _upgrades.BuyUpgrade(BuildingUpgradeType::Income, building);
//
// What holds a building back holds here too: see upgrade_constraints.h.
class BuildingUpgradeProcessor {
public:
    BuildingUpgradeProcessor(GameContext& game, FinanceProcessor& finance) : _game(game), _finance(finance) {}

    // Opening, for the CPurchasePrice. What is open or being paid for is not bought again.
    void OpenBuilding(Entity& building);
    void PurchaseCheapestChild(ChildType childType, Entity& building); // logs an error if it cannot

    // Levels, up to the last one.
    void BuyUpgrade(BuildingUpgradeType type, Entity& building);
    void AddUpgrades(BuildingUpgradeType type, Entity& building, int additionalUpgrades); // as a gift

    // Writes the price of the next level: CBuildingTimeUpgradePrice, or else CBuildingUpgradePrice.
    void UpdateUpgradePrice(BuildingUpgradeType type, Entity& building);

    // How many more levels of room the player could pay for, one after the other.
    int GetAvailableUpgradeCount(const Entity& warehouse) const;

private:
    Task<> OpenAsync(EntityWeakRef closed);
    Task<> BuyUpgradeAsync(BuildingUpgradeType type, EntityWeakRef building, PricePtr price);

    GameContext& _game;
    FinanceProcessor& _finance;
};

// The vehicle or trap that PurchaseCheapestChild would buy: of equal ones the first. Null when this island has no more.
Entity* GetChildToBuy(ChildType childType, const Entity& building);

} // namespace Client
