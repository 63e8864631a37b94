#pragma once

#include "engine/input/first_sight.h"
#include "engine/input/touch_answer.h"
#include "ui/screens/screen_manager.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Vantor {

// The usual screen: it has one view, and perhaps a record that it is shown with.
//
//     class OrderScreen : public UIWindow<OrderView, OrderArgs> {
//         void OnShow() override {
//             View().SetPrice(Arguments().Price);
//             Listen(View().Accept(), [this] { GoBack(); });
//         }
//     };
//
// It finds the view in the scene, or loads an addressable one for as long as it is open. One that comes up by itself
// takes no finger at first sight.
template <std::derived_from<UIView> ItsView, class Record = void>
class UIWindow : public std::conditional_t<std::is_void_v<Record>, UIScreen, UIScreenOf<Record>> {
protected:
    // Before the view comes in, and before it goes.
    virtual void OnShow() = 0;
    virtual void OnHide() {}

    virtual void OnCloseClick() { this->GoBack(); } // a popup's cross or shade

    // Not in the constructor yet. Throws MissingObjectError when there is none.
    ItsView& View() const {
        if (!_view) _view = Views().template Find<ItsView>();
        return *_view;
    }

    Task<> ShowAsync() override {
        const bool isAskedFor = Engine::TouchAnswer::IsRunning();
        if constexpr (IsAddressable<ItsView>) _view = co_await Views().template LoadViewAsync<ItsView>();
        if constexpr (std::derived_from<ItsView, UIPopupView>)
            this->Listen(View().UIPopupView::CloseClick(), [this] { OnCloseClick(); });
        OnShow();
        if (!isAskedFor) Engine::FirstSight::Begin(View().Object());
        co_await View().ShowAsync();
    }

    Task<> HideAsync() override {
        std::exception_ptr failure;
        try {
            OnHide();
        } catch (...) {
            failure = std::current_exception(); // the window goes all the same, for nobody could close it any more
        }
        co_await View().HideAsync();
        if constexpr (IsAddressable<ItsView>) Views().template UnloadView<ItsView>();
        if (failure) std::rethrow_exception(failure);
    }

private:
    ViewManager& Views() const { return this->Screens().Views(); }

    mutable Engine::Ref<ItsView> _view;
};

} // namespace Vantor
