#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "orders/screen/orders_view.h"
#include "shop/buttons/purchase_button_mediator.h"

#include <deque>

namespace Client {

class PanelsViewFactory;

// Keeps one chapter of the open window in step with the order of its kind: the right panel, filled, with its prices.
class OrderChapterMediator {
public:
    struct Services {
        GameContext& Game;
        const IDbContext& Configs;
        const PanelsViewFactory& Panels;
        FinanceProcessor& Finance;
    };
    OrderChapterMediator(TradeOrderType type, OrderChapterWidget& view, const Services& services);

    // Changes are gathered, since an order is seldom whole in the middle of one. Update shows them, and the time left.
    void OrderChanged() { _hasOrderChanged = true; }
    void GoodsChanged() { _haveGoodsChanged = true; }
    void Update();

private:
    void ShowState(const Entity* order);
    void ShowWait(const Entity& order);
    void ShowTimeLeft(const Entity& order);
    void ShowWaitResources(bool hasOrder);
    void ShowOffers(const Entity& order);
    void ShowProgress(const Entity& order);
    const Entity& Hold() const;

    const TradeOrderType _type;
    const Engine::Ref<OrderChapterWidget> _view;
    const Services _services;
    const Group& _orders;

    PurchaseButtonMediator _skipByVideo, _skipByPrice, _multiply;
    std::deque<PurchaseButtonMediator> _accept; // one for each card

    bool _hasOrderChanged = true, _haveGoodsChanged = false;
    float _shownSeconds = 0;
};

} // namespace Client
