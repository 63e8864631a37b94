#pragma once

#include "ecs/entities/entity.h"

namespace Client {

// The scene, as the works know it. It gives them their places: where vehicles stand and stop, the spots of the queues.
class IBuildingsViewFactory {
public:
    virtual ~IBuildingsViewFactory() = default;

    // Once for each building, in the order of the slots, as soon as it and its children exist.
    virtual void CreateBuildingView(Entity& building) = 0;
};

} // namespace Client
