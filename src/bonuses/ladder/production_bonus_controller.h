#pragma once

#include "base/tasks/task.h"
#include "buildings/model/production_bonus_definition.h"

#include <vector>

namespace QEcs {
class GameContext;
}
namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

class FinanceHelper;
class FinanceModel;
class FinanceProcessor;
class NoticeCollector;
class NoticeController;
class OfflineBonusesController;

// Sells the ladder of income multipliers: each purchase climbs a step and starts its time, at the top it starts that
// anew. When the time runs out, the player is at the foot again.
class ProductionBonusController {
public:
    static constexpr auto ArrowTerm = "arrow";

    ProductionBonusController(FinanceHelper& payments, FinanceProcessor& finance, FinanceModel& purchases,
        NoticeController& notices, OfflineBonusesController& offline, const IDbContext& configs,
        QEcs::GameContext& game, const IGameClock& clock);

    const std::vector<const ProductionBonusDefinition*>& GetDefinitions() const { return _steps; }
    int GetActiveBonusIndex() const; // -1 while no bonus runs
    float GetSecondsLeft() const;    // of the one that runs

    // Ends when the player has seen what it has brought. A payment that fails changes nothing.
    Task<> BuyAsync();

    // Whether the top step comes with a chest: it does once on every UTC day.
    bool CanGetChest() const;

private:
    void ProcessProductionBonus(const ProductionBonusDefinition& step, NoticeCollector& collected);
    void ProcessExtraChest(const ProductionBonusDefinition& step, NoticeCollector& collected);

    FinanceHelper& _payments;
    FinanceProcessor& _finance;
    FinanceModel& _purchases;
    NoticeController& _notices;
    OfflineBonusesController& _offline;
    const IDbContext& _configs;
    QEcs::GameContext& _game;
    const IGameClock& _clock;

    std::vector<const ProductionBonusDefinition*> _steps;
};

} // namespace Client
