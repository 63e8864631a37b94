#pragma once

#include "economy/finance/rewards/reward.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/sprite.h"

#include <vector>

namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceProcessor;
class RewardIcons;
struct LocationDefinition;
struct MissionDefinition;

// A reward as the windows of the event show it.
struct EventPrize {
    Engine::Asset<Engine::Sprite> Sprite;
    std::string Label;    // "25"; a chest has none
    std::string CardText; // "x3", for a chest that holds nothing but cards of one kind
    bool IsChest = false; // any other chest
};

class EventPrizes {
public:
    EventPrizes(const IDbContext& configs, const FinanceProcessor& finance, const RewardIcons& icons)
        : _configs(configs), _finance(finance), _icons(icons) {}

    EventPrize Of(const RewardPtr& reward) const; // all empty for no reward

private:
    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    const RewardIcons& _icons;
};

// The missions of an event that have a prize, in their order.
std::vector<const MissionDefinition*> StagesOf(const LocationDefinition& location);

} // namespace Client
