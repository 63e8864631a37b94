/*
 * Puts an upgrade model on screen and plays the animations that answer a purchase. Empty texts in
 * the model decide which parts are visible, so SetInfo can be called again with any model and
 * leaves nothing of the last one.
 */
#include "screens/upgrades/shared/upgrade_widget.h"

#include "framework/helpers/ui_extensions.h"
#include "ui/animation/ui_animator_settings.h"

namespace Client {

using namespace Engine;

void UpgradeWidget::OnCreate() {
    _pulse = UIAnimatorSettings::Find("Punch");
    _swell = UIAnimatorSettings::Find("Swell");
}

void UpgradeWidget::OnDisable() {
    _iconPlay.Stop();
    _multiplierPlay.Stop();
}

void UpgradeWidget::SetInfo(const UpgradeViewModel& model) {
    UIExtensions::SetText(*_currentLevel, model.Level);
    UIExtensions::SetText(*_txFirstInfo, model.FirstInfo);
    UIExtensions::SetText(*_txSecondInfo, model.SecondInfo);
    if (_txAdditionalInfo) UIExtensions::SetText(*_txAdditionalInfo, model.AdditionalInfo);
    _progressBar->Object().SetActive(!model.Step.empty());
    _progressBar->SetText(model.Step);
    _progressBar->SetValue(model.Progress, AnimDirection::None);

    _requirement->SetActive(!model.Requirements.empty());
    _requirementText->SetText(model.Requirements);
    // An empty cost swaps the button for the last-level mark; a requirement does not hide the
    // button.
    _button->SetActive(!model.Cost.empty());
    _button->SetPrice(model.Cost);
    _button->SetInteractable(model.ActiveButton);
    _maxLevel->SetActive(model.Cost.empty());
}

void UpgradeWidget::Pulse() {
    // A held button buys repeatedly, so a running pulse is left to finish.
    if (_pulse && !_iconPlay.IsPlaying()) _iconPlay = _pulse->CreateAnimation(_icon->Tm());
}

void UpgradeWidget::AnimateMultiplier() {
    // Unlike the pulse, this one starts afresh each time.
    _multiplierPlay.Stop();
    if (_swell) _multiplierPlay = _swell->CreateAnimation(_txSecondInfo->Tm());
}

} // namespace Client
