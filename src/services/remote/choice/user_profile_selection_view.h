#pragma once

#include "base/time/date_time.h"
#include "engine/canvas/graphics/label.h"
#include "framework/text/scientific_notation.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// What the player tells a save by.
struct SelectProfileViewModel {
    double UpgradeCount = 0, HardCount = 0; // cogs and pearls
    DateTime LoginTimeLocal;                // when it was saved
    std::string Lvl;                        // "Island 2"
};

// One save, and the button that takes it.
class UserProfileWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetProfile(const SelectProfileViewModel& profile) {
        _goldCountTxt->SetText(ScientificNotation::ToShortString(profile.HardCount));
        _ribbonsTxt->SetText(ScientificNotation::ToShortString(profile.UpgradeCount));
        _lvlTxt->SetText(profile.Lvl);
    }
    Event<>& SelectClick() const { return _selectBtn->Click; }

private:
    Engine::Ref<Engine::Label> _goldCountTxt, _ribbonsTxt, _lvlTxt;
    Engine::Ref<UIButton> _selectBtn;
};

// The two saves side by side.
class UserProfileSelectionView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"View - UserProfileSelection", UIViewLayer::LoadingScreen};

    UserProfileWidget& LocalProfile() const { return *_localProfile; }
    UserProfileWidget& RemoteProfile() const { return *_remoteProfile; }

private:
    Engine::Ref<UserProfileWidget> _localProfile, _remoteProfile;
};

} // namespace Client
