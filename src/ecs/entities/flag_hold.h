#pragma once

#include "ecs/entities/entity.h"

namespace QEcs {

// Marks an entity with a flag for as long as this lives, however that ends. Without an entity it does nothing.
//
//     const FlagHold<COpening> paying(*building);
template <Component Flag> class [[nodiscard]] FlagHold {
public:
    explicit FlagHold(EntityWeakRef entity) : _entity(entity) {
        if (_entity) _entity->Add<Flag>();
    }
    ~FlagHold() {
        if (_entity && _entity->IsEnabled()) _entity->Remove<Flag>();
    }
    FlagHold(const FlagHold&) = delete;
    FlagHold& operator=(const FlagHold&) = delete;

private:
    const EntityWeakRef _entity;
};

} // namespace QEcs
