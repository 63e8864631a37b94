#pragma once

#include "services/rating/stars_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// Five stars and two buttons. It is loaded anew for every prompt, so the stars begin dark.
class RateUsView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"RateUsView", UIViewLayer::Main};

    Event<int>& StarNumber() const { return _starsWidget->StarNumber; }
    Event<>& BtCancelClick() const { return _btCancel->Click; }
    Event<>& BtRateUsClick() const { return _btRateUs->Click; }

private:
    Engine::Ref<StarsWidget> _starsWidget;
    Engine::Ref<UIButton> _btCancel, _btRateUs;
};

} // namespace Client
