/*
 * Offers the window's buttons as events and its texts as setters, so that a screen can work it
 * without touching the scene. Both reach through the private references with no null test, so
 * these must be filled before the first call.
 */
#pragma once

#include "game/quality/quality_service.h"
#include "hud/settings/two_states_button_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// Which ways out of the game have an address.
struct SettingsLinks {
    // The flags have no defaults: in a braced list those left out are false, but without an
    // initialiser they are indeterminate.
    bool RateUs, Contact, TermsOfUse, PrivacyPolicy;
};

// The settings window.
class SettingsView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    TwoStatesButtonWidget& BtMusic() const { return *_btMusic; }
    TwoStatesButtonWidget& BtSound() const { return *_btSound; }
    TwoStatesButtonWidget& BtVibration() const { return *_btVibration; }

    Event<>& QualityClick() const { return _btQuality->Click; }
    Event<>& LanguageClick() const { return _btLanguage->Click; }
    Event<>& RateUsClick() const { return _btRateUs->Click; }
    Event<>& ContactClick() const { return _btContact->Click; }
    // These two are plain engine buttons, whose event is called OnClick, where UIButton has Click.
    Event<>& TermsOfUseClick() const { return _btTermsOfUse->OnClick; }
    Event<>& PrivacyPolicyClick() const { return _btPrivacyPolicy->OnClick; }

    void SetLanguageBtText(const std::string& language);
    void SetQualityBtText(QualityType quality);
    void SetUserInfo(std::string_view text) { _txtInfo->SetText(text); }
    void ShowLinks(const SettingsLinks& links); // the others take no room

private:
    Engine::Ref<TwoStatesButtonWidget> _btMusic, _btSound, _btVibration;
    Engine::Ref<UIButton> _btQuality, _btLanguage, _btRateUs, _btContact;
    Engine::Ref<Engine::Button> _btTermsOfUse, _btPrivacyPolicy;
    Engine::Ref<Engine::Label> _txtInfo;
};

} // namespace Client
