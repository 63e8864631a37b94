#pragma once

#include "ecs/entities/entity_ref.h"
#include "game/works/manager_definition.h"

namespace Vantor {
class IDbContext;
class ScreenManager;
} // namespace Vantor

namespace Client {

struct BankItemDefinition;

// Offers levels of a manager for a price, without cards. The items with a SpecialManagerLevelOfferViewFilter give the
// prices. The game makes no such offers at present.
class GenerateManagerLevelOfferController {
public:
    GenerateManagerLevelOfferController(const IDbContext& configs, ScreenManager& screens)
        : _configs(configs), _screens(screens) {}

    // The moment for one: the player has lacked something for the manager's next level, and has not gone to the shop.
    // They are left in peace.
    void TryShowOffer(const QEcs::EntityWeakRef& /*manager*/) {}

    // Opens the window, if an item suits.
    void ShowOffer(int lvlCount, QEcs::Entity& manager, const ManagerDefinition& definition);

    // The first in the table, or null. Throws InvalidOperationError at one that names no type of card.
    const BankItemDefinition* GetSuitableOffer(int lvlCount, ManagerCardType cardType) const;

private:
    const IDbContext& _configs;
    ScreenManager& _screens;
};

} // namespace Client
