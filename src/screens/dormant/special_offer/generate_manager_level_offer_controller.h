#pragma once

#include "game/works/manager_definition.h"
#include "screens/managers/detail/manager_level_offers.h"

namespace Vantor {
class IDbContext;
class ScreenManager;
} // namespace Vantor

namespace Client {

struct BankItemDefinition;

// Offers levels of a manager for a price, without cards. The items with a SpecialManagerLevelOfferViewFilter give the
// prices. The game makes no such offers.
class GenerateManagerLevelOfferController : public IGenerateManagerLevelOfferController {
public:
    GenerateManagerLevelOfferController(const IDbContext& configs, ScreenManager& screens)
        : _configs(configs), _screens(screens) {}

    void TryShowOffer(const QEcs::EntityWeakRef&) override {} // the player is left in peace

    // Opens the window, if an item suits.
    void ShowOffer(int lvlCount, QEcs::Entity& manager, const ManagerDefinition& definition);

    // The first in the table, or null. Throws InvalidOperationError at one that names no type of card.
    const BankItemDefinition* GetSuitableOffer(int lvlCount, ManagerCardType cardType) const;

private:
    const IDbContext& _configs;
    ScreenManager& _screens;
};

} // namespace Client
