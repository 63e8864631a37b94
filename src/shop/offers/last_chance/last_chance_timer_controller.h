#pragma once

#include "base/services/service_hooks.h"

#include <vector>

namespace QEcs {
class GameContext;
class SystemContext;
} // namespace QEcs
namespace Vantor {
class IDbContext;
}

namespace Client {

class BankItemController;
class CoreModel;
struct BankItemDefinition;

// Knows the offers of this mission that have a last chance, and puts one into CLastChanceToShow when its time runs out.
class LastChanceTimerController : public IInitializable, public ITickable {
public:
    LastChanceTimerController(QEcs::GameContext& game, const BankItemController& bank, const IDbContext& configs,
        const CoreModel& core, QEcs::SystemContext& system)
        : _game(game), _bank(bank), _configs(configs), _core(core), _system(system) {}

    // In the order of the table.
    const std::vector<const BankItemDefinition*>& AllLastChanceDef() const { return _allLastChanceDef; }

    // Its time is over, it has not had its last chance, and it is meant for this player.
    bool IsDue(const BankItemDefinition* item) const;

    void Initialize() override;
    void Tick() override;

private:
    bool TakesPart(const BankItemDefinition& item) const;
    bool IsForPaymentGroup(const BankItemDefinition& item) const;

    QEcs::GameContext& _game;
    const BankItemController& _bank;
    const IDbContext& _configs;
    const CoreModel& _core;
    QEcs::SystemContext& _system;

    std::vector<const BankItemDefinition*> _allLastChanceDef;
    std::vector<const BankItemDefinition*> _watched; // those that have not become due
};

} // namespace Client
