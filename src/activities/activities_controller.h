#pragma once

#include "activities/activity_definition.h"
#include "base/services/service_hooks.h"

namespace Client {

class CoreModel;
class FinanceModel;
class FinanceProcessor;

// Raises wind for whatever makes the works grow; enough of it opens the way to the next island. Nothing is saved here:
// wind is a resource like coins.
class ActivitiesController : public IDisposable {
public:
    ActivitiesController(GameContext& game, const IDbContext& configs, FinanceProcessor& finance,
        const FinanceModel& amounts, const CoreModel& core)
        : _game(game), _configs(configs), _finance(finance), _amounts(amounts), _core(core) {}

    // Watches from now until the mission ends. What is there already scores nothing.
    void Start();
    void Dispose() override { _watches.clear(); }

    // For saves from before there was wind: grants about as much as the island, as it stands, would have raised.
    void RefundApproximateScoresForLevel();

private:
    std::vector<const IActivityDefinition*> ActivitiesThatAreOn() const;
    void ProcessActivityScore(const IActivityDefinition& activity, int stepIndex);
    void GrantWind(std::int64_t amount);

    GameContext& _game;
    const IDbContext& _configs;
    FinanceProcessor& _finance;
    const FinanceModel& _amounts;
    const CoreModel& _core;
    std::vector<Subscription> _watches;
};

} // namespace Client
