#pragma once

#include "base/services/service_hooks.h"
#include "base/time/interval.h"
#include "shop/offers/panel/offer_item_widget.h"
#include "shop/offers/panel/offers_panel_view.h"
#include "ui/screens/ui_mediator.h"

namespace Vantor {
class GameTagsModel;
class ScreenManager;
} // namespace Vantor

namespace Client {

class BankItemController;
class OfferItemViewFactory;
struct BankItemDefinition;

// Keeps a button in the side panel for every visible item with a ShowInOfferPanelViewFilter. A tap opens the item's
// window, or buys one that has none.
class OffersPanelMediator : public IUIMediator, public ITickable, public IDisposable {
public:
    static constexpr auto RootWindow = "OffersPanelMediator"; // for the reports

    OffersPanelMediator(
        const OfferItemViewFactory& factory, BankItemController& bank, ScreenManager& screens, GameTagsModel& tags)
        : _factory(factory), _bank(bank), _screens(screens), _tags(tags) {}

    Task<> ShowAsync() override;
    Task<> HideAsync() override;

    void Tick() override;
    void Dispose() override { Clear(); }

private:
    struct OfferItemInstance {
        const BankItemDefinition* Definition;
        Engine::Ref<OfferItemWidget> View;
        Subscription Clicked;
    };

    void UpdateAllItems();
    void AddItem(const BankItemDefinition* item);
    template <class Test> void RemoveItems(Test isGone);
    void UpdateItemsWithDuration();
    void Open(const BankItemDefinition* item);
    void Clear();

    const OfferItemViewFactory& _factory;
    BankItemController& _bank;
    ScreenManager& _screens;
    GameTagsModel& _tags;

    Engine::Ref<OffersPanelView> _view;
    std::vector<OfferItemInstance> _shown; // from the top
    Subscription _itemPurchased, _tagsChanged;
    Interval _everySecond{1};
};

} // namespace Client
