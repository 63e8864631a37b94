#pragma once

#include "ecs/components/component.h"
#include "scene/bubbles/ui_bubble.h"

namespace Client {

struct OfferBubble {
    UIBubble::BubbleType Type = UIBubble::BubbleType::Multiplier;
    std::string Text;
};

// On a channel whose offer is shown above a building.
struct COfferBubble : ValueComponent<OfferBubble> {};

} // namespace Client
