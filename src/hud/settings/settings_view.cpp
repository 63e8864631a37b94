/*
 * Writes the button titles of the settings window as terms and hides the links that lead nowhere.
 */
#include "hud/settings/settings_view.h"

#include "hud/settings/languages_view.h"

namespace Client {

namespace {

// Two that share a line, which goes with the last of them.
void ShowPair(Engine::Behaviour& left, bool hasLeft, Engine::Behaviour& right, bool hasRight) {
    left.Object().SetActive(hasLeft);
    right.Object().SetActive(hasRight);
    // Only the left one's parent is switched, so both must sit under the same parent. With just
    // Contact set, the line and its right button stay.
    left.Tm().Parent()->Object().SetActive(hasLeft || hasRight);
}

} // namespace

void SettingsView::SetLanguageBtText(const std::string& language) { _btLanguage->SetTitleTerm(LanguageTerm(language)); }

void SettingsView::SetQualityBtText(QualityType quality) {
    _btQuality->SetTitleTerm("Window/Settings/Quality/" + Enums::Name(quality));
}

void SettingsView::ShowLinks(const SettingsLinks& links) {
    ShowPair(*_btRateUs, links.RateUs, *_btContact, links.Contact);
    ShowPair(*_btTermsOfUse, links.TermsOfUse, *_btPrivacyPolicy, links.PrivacyPolicy);
}

} // namespace Client
