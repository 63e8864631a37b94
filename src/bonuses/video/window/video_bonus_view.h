#pragma once

#include "bonuses/video/window/offer_widgets.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The window of an offer: what it brings, and the buttons that take it.
class VideoBonusView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"VideoBonusView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    // Shows the widgets of these, and no others. One that it does not have is logged.
    void UpdateView(const WidgetViewModels& models);

    ButtonsWidget& WgButtons() const { return *_wgButtons; }

private:
    std::vector<WidgetRef> _widgets;
    Engine::Ref<ButtonsWidget> _wgButtons;
};

} // namespace Client
