#pragma once

#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "guides/base_action.h"

#include <variant>

namespace QEcs {
class GameContext;
}

namespace Client {

// Keeps the camera on a boat or a vehicle, and the screen locked, until it is in the wanted state or gone, but only for
// seconds: it may have to wait for others. The kind of the state says what is followed.
class FollowObjectAction : public BaseAction {
public:
    using State = std::variant<PlanterState, GathererState, TransporterState>;

    FollowObjectAction(DbEntityId entityId, State wanted) : _entityId(std::move(entityId)), _wanted(wanted) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
    Entity* Find(GameContext& game) const;

    const DbEntityId _entityId;
    const State _wanted;
};

} // namespace Client
