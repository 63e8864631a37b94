#pragma once

#include "base/tasks/task.h"
#include "ecs/entities/entity.h"

namespace Client {

// The video bonuses, which stand on a higher floor.
class IVideoBonusController {
public:
    virtual ~IVideoBonusController() = default;

    // That of the channel's present offer.
    virtual Task<> OpenWindowAsync(EntityWeakRef channel) = 0;
};

} // namespace Client
