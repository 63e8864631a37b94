#pragma once

#include "ui/buttons/ui_button.h"
#include "ui/screens/ui_window.h"

namespace Client {

class UserProfileRemoteConfirmView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"View - UserProfileRemoteConfirm", UIViewLayer::LoadingScreen};

    Event<>& NegativeClick() const { return _negative->Click; }
    Event<>& PositiveClick() const { return _positive->Click; }

private:
    Engine::Ref<UIButton> _negative, _positive;
};

struct UserProfileRemoteConfirmArgs {
    bool WantsLogin = false; // the answer
};

// Asks whether the player wants to log in for remote save. To close it is to say no.
class UserProfileRemoteConfirmScreen : public UIWindow<UserProfileRemoteConfirmView, UserProfileRemoteConfirmArgs> {
    void OnShow() override {
        Listen(View().NegativeClick(), [this] { GoBack(); });
        Listen(View().PositiveClick(), [this] {
            Arguments().WantsLogin = true;
            GoBack();
        });
    }
};

} // namespace Client
