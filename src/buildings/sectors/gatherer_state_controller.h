#pragma once

#include "ecs/entities/entity.h"

namespace Client {

// Sends the skiffs of a sector about: into a queue, and out of it to a trap or to the storage.
class GathererStateController {
public:
    // It joins the end of the queue at once, and sails to the spot at which the fewest wait. It lies there as the spot
    // is turned.
    static void EnqueueForDock(Entity& skiff);
    static void EnqueueForUnloading(Entity& skiff);

    // It leaves its queue and its spot.
    static void StartSailingToGPoint(Entity& skiff, Entity& trap); // no other will get that trap
    static void StartSailingToStorage(Entity& skiff, Entity& storage);
};

} // namespace Client
