#pragma once

#include "ecs/entities/entity_ref.h"

namespace Client {

// What may offer levels of a manager, without cards, when the next one is out of reach.
class IGenerateManagerLevelOfferController {
public:
    virtual ~IGenerateManagerLevelOfferController() = default;

    // The player has lacked something for the manager's next level, and has not gone to the shop.
    virtual void TryShowOffer(const QEcs::EntityWeakRef& manager) = 0;
};

} // namespace Client
