#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "orders/components.h"
#include "orders/panels/panel_view_models.h"

namespace Client {

class FinanceProcessor;
class LocationAdaptiveItemsService;

// Tells how the warehouse and the orders stand at the moment, in the form that their panels show.
//
//     _storagePanel->SetInfo(_panels.CreateStorageViewModel(_panels.DetermineProductionResources()));
class PanelsViewFactory {
public:
    PanelsViewFactory(GameContext& game, const IDbContext& configs, const FinanceProcessor& finance,
        const LocationAdaptiveItemsService& items)
        : _game(game), _configs(configs), _finance(finance), _items(items) {}

    // The warehouse. Goods that are expected there have a line even while none is in stock.
    std::vector<DbEntityId> DetermineProductionResources() const; // those that the carts bring
    StoragePanelViewModel CreateStorageViewModel(const std::vector<DbEntityId>& expected) const;

    // Orders
    WaitOrderPanelViewModel CreateWaitOrderPanelViewModel(const Entity& order) const;
    SelectionOrderPanelViewModel CreateSelectionOrderPanelViewModel(const Entity& order) const;
    SpecialOrderPanelViewModel CreateSpecialOrderPanelViewModel(const Entity& order) const; // it must have a variant
    std::optional<OrderProgressPanelViewModel> CreateOrderProgressPanelViewModel(           // none without variants
        const Entity& order, const Entity& hold) const;

    static GoodsLines GetGroupResources(const Units& units); // in the order in which the goods first appear

private:
    const Entity& Warehouse() const;
    ChooseOrderViewModel CreateOffer(
        const Entity& order, TradeOrderSize size, const GeneratedOrderModel& variant) const;
    std::string RewardsText(const GeneratedOrderModel& variant) const;

    GameContext& _game;
    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
