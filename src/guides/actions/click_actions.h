#pragma once

#include "core/values/db_entity_id.h"
#include "guides/base_action.h"

// Taps in the player's stead. They end when the window that opens has come in.
namespace Client {

// Opens a building's window.
class ExecuteSlotClickAction : public BaseAction {
public:
    explicit ExecuteSlotClickAction(DbEntityId slotId) : _slotId(std::move(slotId)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _slotId;
};

// Opens a vehicle's window.
class ExecuteTransporterClickAction : public BaseAction {
public:
    explicit ExecuteTransporterClickAction(DbEntityId transporterId) : _transporterId(std::move(transporterId)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _transporterId;
};

} // namespace Client
