#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

#include <map>

namespace Client {

// Why a building finds no room for its product.
enum class StandstillCause {
    WarehouseFull,
    CartsLate,   // though the warehouse has room
    NextIsSlower // the building that takes these goods by itself
};

// On a production building that keeps standing still.
struct CStandstill : ValueComponent<StandstillCause> {};

// Marks a building that has stood for some seconds. Short waits are part of the work. The mark stays through the work
// between two long waits, and goes once the building runs for good, or when the cause is another.
class StandstillSystem : public System {
public:
    explicit StandstillSystem(GameContext& game);

    void Execute() override;

private:
    struct Record {
        StandstillCause Cause = {};
        float Waited = 0; // seconds, in the present wait
        float Worked = 0; // and since the last long one
    };

    void Update(Entity& building, StandstillCause cause);

    Group& _producers;
    Group& _warehouses;
    std::map<const Entity*, Record> _records;
};

} // namespace Client
