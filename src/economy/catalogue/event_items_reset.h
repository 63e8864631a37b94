#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceModel;

// When the player leaves a timed event for good, the items with a ResetAfterEventViewFilter become as new: not seen,
// not bought, and with their last chance still to come.
class EventItemsReset : public IInitializable, public IDisposable {
public:
    EventItemsReset(const IDbContext& configs, FinanceModel& model, QEcs::GameContext& game)
        : _configs(configs), _model(model), _game(game) {}

    void Initialize() override;
    void Dispose() override { _removing.End(); }

private:
    void Reset();

    const IDbContext& _configs;
    FinanceModel& _model;
    QEcs::GameContext& _game;
    Subscription _removing;
};

} // namespace Client
