#pragma once

#include "game/missions/tutorial_object.h"
#include "orders/panels/order_progress_panel_widget.h"
#include "orders/panels/selection_orders_panel_widget.h"
#include "orders/panels/storage_panel_widget.h"
#include "orders/panels/waiting_panels.h"
#include "orders/trade_order_definition.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// The place of one kind of order in the window. It has a panel for each state, and shows one at a time.
class OrderChapterWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void ShowOnly(const Engine::Behaviour* panel); // null: none

    WaitOrderPanelWidget& Wait() const { return *_waitPanel; }
    WaitResourcesPanelWidget& WaitResources() const { return *_waitResourcesPanel; }
    OrderProgressPanelWidget& Progress() const { return *_progressPanel; }

    // For offers it has one of these two.
    Engine::Ref<SelectionOrdersPanelWidget> Selection() const { return _selectionPanel; }
    Engine::Ref<SpecialOrderPanelWidget> Special() const { return _specialPanel; }
    std::vector<Engine::Ref<ChoiceOrderVariantWidget>> Cards() const; // of either, by size

private:
    Engine::Ref<WaitOrderPanelWidget> _waitPanel;
    Engine::Ref<WaitResourcesPanelWidget> _waitResourcesPanel;
    Engine::Ref<OrderProgressPanelWidget> _progressPanel;
    Engine::Ref<SelectionOrdersPanelWidget> _selectionPanel;
    Engine::Ref<SpecialOrderPanelWidget> _specialPanel;
};

// The window of the orders: the warehouse, the manual order, the special one.
class OrdersView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void UpdateStoragePanel(const StoragePanelViewModel& model) { _storagePanelWidget->SetInfo(model); }
    void SetSpecialOrdersVisibility(bool isVisible) { _specialChapter->Object().SetActive(isVisible); }

    OrderChapterWidget& Chapter(TradeOrderType type) const {
        return type == TradeOrderType::Special ? *_specialChapter : *_manualChapter;
    }
    Engine::Ref<Engine::Transform> GetButtonTransform(TutorialObject anchor) const; // null while its panel is hidden

private:
    Engine::Ref<StoragePanelWidget> _storagePanelWidget;
    Engine::Ref<OrderChapterWidget> _manualChapter, _specialChapter;
};

} // namespace Client
