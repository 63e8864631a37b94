#pragma once

#include "buildings/model/order_components.h"
#include "economy/finance/rewards/reward.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/works/production_resource_definition.h"

#include <optional>

// What the panels of the orders screen show. Texts are in the player's language.
namespace Client {

// So many units of one good.
struct ProductionResourceOrderViewModel {
    const ProductionResourceDefinition* ResourceDefinition = nullptr;
    int MaxResValue = 0;
    std::optional<int> NeedResValue = {}; // how many of them are aboard, for an order that has been accepted
};
using GoodsLines = std::vector<ProductionResourceOrderViewModel>;

struct StoragePanelViewModel {
    float StorageFill = 0;
    GoodsLines Resources;
    std::string NotEnoughResources; // says that there is no room left; else empty
    std::string CurrentCapacity;
};

struct WaitOrderPanelViewModel {
    std::string Title, TimeText;
};

// One customer, with what he asks for and pays.
struct ChooseOrderViewModel {
    Engine::Asset<Engine::Sprite> IconSprite, BgSprite;
    std::string TitleText;
    GoodsLines Resources;
    std::string TotalCost; // the rewards
};

struct SelectionOrderPanelViewModel {
    std::vector<ChooseOrderViewModel> ViewModels;
    TradeOrderState State = TradeOrderState::NotStarted;
};

struct SpecialOrderPanelViewModel {
    ChooseOrderViewModel Offer;
    TradeOrderState OrderState = TradeOrderState::NotStarted;
};

struct OrderProgressPanelViewModel {
    ChooseOrderViewModel Offer;
    float ProgressBarValue = 0;
    std::optional<bool> RewardMultiplied; // none where there is a chest, which cannot be doubled
};

} // namespace Client
