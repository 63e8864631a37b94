/*
 * Ties the HUD's behaviour classes to full type names and their members to field names, all in one
 * TypeRegistry. DescribeHud is the way in: it calls the eight Describe functions defined here,
 * then passes the same registry to two further functions for event windows and the dormant HUD. A
 * behaviour added here needs both its own Describe and a line in DescribeHud, or nothing in this
 * code registers it. The functions keep no state between calls, so the registry is the only thing
 * they share.
 */
#include "engine/scene/behaviour_type.h"
#include "hud/dormant/floor.h"
#include "hud/floor.h"
#include "hud/main/main_view.h"
#include "hud/money/money_panel_view.h"
#include "hud/settings/copy_text_to_buffer_component.h"
#include "hud/settings/languages_view.h"
#include "hud/settings/settings_view.h"

using namespace Engine;

namespace Client {

// The compiler checks the member pointers but not the strings. In each entry here the string
// repeats the member's name, so renaming a member means changing both by hand.
void MainView::Describe(TypeRegistry& types) {
    BehaviourType<MainView, UIView>(types, "Client.Mission.UI.Main.MainView")
        .Field("_txtLevel", &MainView::_txtLevel)
        .Field("_txtTitle", &MainView::_txtTitle)
        .Field("_missionProgressWidget", &MainView::_missionProgressWidget)
        .Field("_btSettings", &MainView::_btSettings)
        .Field("_bottomButtons", &MainView::_bottomButtons)
        .Field("_orderButtonWidget", &MainView::_orderButtonWidget)
        .Field("_txtX2", &MainView::_txtX2)
        .Field("_txtTimerX2", &MainView::_txtTimerX2)
        .Field("_timerGo", &MainView::_timerGo)
        .Check(&MainView::Check);
}

void MainMissionProgressWidget::Describe(TypeRegistry& types) {
    // No base is named as a second template argument, unlike in the views, which pass UIView or
    // UIPopupView.
    BehaviourType<MainMissionProgressWidget>(types, "Client.Mission.UI.Widgets.MainMissionProgressWidget")
        .Field("_progressBar", &MainMissionProgressWidget::_progressBar)
        .Field("_text", &MainMissionProgressWidget::_text)
        .Field("_sail", &MainMissionProgressWidget::_sail)
        .Field("_mapButton", &MainMissionProgressWidget::_mapButton);
}

// Optional() takes no field name, so its place in the chain may matter. Put new fields before
// _activityCurrencyTransform, to keep the two together.
void MoneyPanelView::Describe(TypeRegistry& types) {
    BehaviourType<MoneyPanelView, UIView>(types, "Client.Mission.UI.MoneyPanel.MoneyPanelView")
        .Field("_softCurrency", &MoneyPanelView::_softCurrency)
        .Field("_upgradeCurrency", &MoneyPanelView::_upgradeCurrency)
        .Field("_hardCurrency", &MoneyPanelView::_hardCurrency)
        .Field("_activityCurrencyTransform", &MoneyPanelView::_activityCurrencyTransform)
        .Optional();
}

void CurrencyPanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<CurrencyPanelWidget>(types, "Client.Mission.UI.MoneyPanel.Items.CurrencyPanelWidget")
        .Field("_currencyAmount", &CurrencyPanelWidget::_currencyAmount)
        .Field("_icon", &CurrencyPanelWidget::_icon)
        .Field("_fxTargetPosition", &CurrencyPanelWidget::_fxTargetPosition)
        .Field("_btsShop", &CurrencyPanelWidget::_btsShop)
        .Field("_btsToHide", &CurrencyPanelWidget::_btsToHide)
        .Field("_amountMaxSec", &CurrencyPanelWidget::_amountMaxSec);
}

// All ten references of the view are listed. Its own methods only read them, so one that is
// missing here would have nothing in the view to fill it.
void SettingsView::Describe(TypeRegistry& types) {
    BehaviourType<SettingsView, UIPopupView>(types, "Client.Mission.UI.Settings.SettingsView")
        .Field("_btMusic", &SettingsView::_btMusic)
        .Field("_btSound", &SettingsView::_btSound)
        .Field("_btVibration", &SettingsView::_btVibration)
        .Field("_btQuality", &SettingsView::_btQuality)
        .Field("_btLanguage", &SettingsView::_btLanguage)
        .Field("_btRateUs", &SettingsView::_btRateUs)
        .Field("_btContact", &SettingsView::_btContact)
        .Field("_btTermsOfUse", &SettingsView::_btTermsOfUse)
        .Field("_btPrivacyPolicy", &SettingsView::_btPrivacyPolicy)
        .Field("_txtInfo", &SettingsView::_txtInfo);
}

void LanguagesView::Describe(TypeRegistry& types) {
    BehaviourType<LanguagesView, UIPopupView>(types, "Client.Mission.UI.Settings.LanguagesView")
        .Field("_template", &LanguagesView::_template)
        .Check(&LanguagesView::Check);
}

// Only the four references are described. Click and the two subscriptions belong to the running
// widget, and OnCreate makes the subscriptions once the buttons are there to subscribe to.
void TwoStatesButtonWidget::Describe(TypeRegistry& types) {
    BehaviourType<TwoStatesButtonWidget>(types, "Client.Mission.UI.Settings.Widgets.TwoStatesButtonWidget")
        .Field("_btActive", &TwoStatesButtonWidget::_btActive)
        .Field("_btUnActive", &TwoStatesButtonWidget::_btUnActive)
        .Field("_objActive", &TwoStatesButtonWidget::_objActive)
        .Field("_objUnActive", &TwoStatesButtonWidget::_objUnActive);
}

void CopyTextToBufferComponent::Describe(TypeRegistry& types) {
    BehaviourType<CopyTextToBufferComponent>(types, "Client.Mission.UI.Settings.Components.CopyTextToBufferComponent")
        .Field("_button", &CopyTextToBufferComponent::_button)
        .Field("_text", &CopyTextToBufferComponent::_text);
}

// The first eight calls follow the order of the definitions above, which makes a forgotten one
// easy to spot.
void DescribeHud(TypeRegistry& types) {
    MainView::Describe(types);
    MainMissionProgressWidget::Describe(types);
    MoneyPanelView::Describe(types);
    CurrencyPanelWidget::Describe(types);
    SettingsView::Describe(types);
    LanguagesView::Describe(types);
    TwoStatesButtonWidget::Describe(types);
    CopyTextToBufferComponent::Describe(types);
    DescribeEventWindows(types);
    DescribeDormantHud(types);
}

} // namespace Client
