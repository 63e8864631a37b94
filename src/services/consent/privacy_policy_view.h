#pragma once

#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// Asks for consent, over the loading screen: two links, one button, and no cross.
class PrivacyPolicyView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"View - PrivacyPolicy", UIViewLayer::LoadingScreen};

    Event<>& ClickPrivacyPolicy() const { return _btPrivacyPolicy->OnClick; }
    Event<>& ClickLicenseAgreement() const { return _btLicenseAgreement->OnClick; }
    Event<>& AcceptClick() const { return _acceptButton->Click; }

private:
    Engine::Ref<Engine::Button> _btPrivacyPolicy, _btLicenseAgreement;
    Engine::Ref<UIButton> _acceptButton;
};

} // namespace Client
