#pragma once

#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "guides/base_action.h"

// Actions that arrange the works, so that what is to be shown happens now.
namespace Client {

// Puts 1 to 1000 units into one of a building's storages.
class AddResourceToStorageAction : public BaseAction {
public:
    AddResourceToStorageAction(DbEntityId warehouseId, int storageIndex, DbEntityId resourceId, int amount)
        : _warehouseId(std::move(warehouseId)),
          _storageIndex(storageIndex),
          _resourceId(std::move(resourceId)),
          _amount(amount) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _warehouseId;
    const int _storageIndex;
    const DbEntityId _resourceId;
    const int _amount;
};

// Sets the running timer of a skiff or a trap, in seconds. For a planter it fails.
class ChangeTimerAction : public BaseAction {
public:
    enum class TargetObjectTypes { Planter, Gatherer, GPoint };

    ChangeTimerAction(TargetObjectTypes type, int index, float maxValue, float currentValue)
        : _type(type), _index(index), _maxValue(maxValue), _currentValue(currentValue) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TargetObjectTypes _type;
    const int _index;
    const float _maxValue;
    const float _currentValue;
};

// Makes a trap Full, Gathering or Fishing, with a frame before and after. For other states it fails.
class ChangeTrapStateAction : public BaseAction {
public:
    ChangeTrapStateAction(GPointState state, int globalIndex) : _state(state), _globalIndex(globalIndex) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const GPointState _state;
    const int _globalIndex;
};

// Holds a vehicle where it is, or lets it go on in `nextState`.
class PauseTransporterAction : public BaseAction {
public:
    PauseTransporterAction(DbEntityId entityId, bool isPause, TransporterState nextState)
        : _entityId(std::move(entityId)), _isPause(isPause), _nextState(nextState) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _entityId;
    const bool _isPause;
    const TransporterState _nextState;
};

} // namespace Client
