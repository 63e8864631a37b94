#pragma once

#include "base/math/vector.h"
#include "economy/finance/resources/game_resource_id.h"

namespace Client {

// Where the counters of the currencies are. The money panel, on a higher floor, is bound as this.
class IMoneyFxTarget {
public:
    virtual ~IMoneyFxTarget() = default;

    // In the world of the UI's camera.
    virtual Vec2 GetTargetPos(const GameResourceId& id) const = 0;
};

} // namespace Client
