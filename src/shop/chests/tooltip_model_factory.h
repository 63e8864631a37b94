#pragma once

#include "economy/chests/chest_conditional.h"
#include "shop/chests/chest_description_tooltip.h"

namespace Client {

class FinanceProcessor;
class GameResourceService;
class LocationAdaptiveItemsService;
class RewardIcons;
struct ChestReward;
struct PackReward;

// Tells what a reward holds before the player has it. For one that holds nothing it throws InvalidOperationError.
//
//     _tooltips.ShowTooltip(_tooltipModels.CreateChestDescTooltip(chest), icon->Tm());
class TooltipModelFactory {
public:
    TooltipModelFactory(const IDbContext& configs, QEcs::SystemContext& system, QEcs::GameContext& game,
        const FinanceProcessor& finance, const GameResourceService& resources,
        const LocationAdaptiveItemsService& items, const RewardIcons& icons)
        : _ctx{system, game, configs}, _finance(finance), _resources(resources), _items(items), _icons(icons) {}

    ChestDescriptionTooltipModel CreateChestDescTooltip(const ChestReward& reward) const; // its least cogs and cards
    ChestDescriptionTooltipModel CreateChestDescTooltip(const PackReward& reward) const;  // each thing in it

private:
    const ChestConditionalCtx _ctx;
    const FinanceProcessor& _finance;
    const GameResourceService& _resources;
    const LocationAdaptiveItemsService& _items;
    const RewardIcons& _icons;
};

} // namespace Client
