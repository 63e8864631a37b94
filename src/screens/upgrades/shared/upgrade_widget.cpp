#include "screens/upgrades/shared/upgrade_widget.h"

#include "framework/helpers/ui_extensions.h"
#include "ui/animation/ui_animator_settings.h"

namespace Client {

using namespace Engine;

static void SetTag(SceneObject& tag, Label& label, std::string_view text) {
    tag.SetActive(!text.empty());
    label.SetText(text);
}

void UpgradeWidget::OnCreate() {
    _pulse = UIAnimatorSettings::Find("Punch");
    _hop = UIAnimatorSettings::Find("Leap");
}

void UpgradeWidget::OnDisable() {
    _iconPlay.Stop();
    _leapPlay.Stop();
}

void UpgradeWidget::SetInfo(const UpgradeViewModel& model) {
    SetTag(*_levelTag, *_currentLevel, model.Level);
    UIExtensions::SetText(*_txFirstInfo, model.FirstInfo);
    UIExtensions::SetText(*_txSecondInfo, model.SecondInfo);
    UIExtensions::SetText(*_txThirdInfo, model.ThirdInfo);

    _leap->SetActive(model.Leap.has_value());
    if (model.Leap) {
        _progressBar->SetValue(model.Leap->Progress, AnimDirection::None);
        _progressBar->SetText(model.Leap->Step);
        _nextLevelInfo->SetText(model.Leap->Multiplier);
    }

    _maxLevel->SetActive(!model.Offer);
    _button->SetActive(model.Offer.has_value());
    const bool isOpen = model.Offer && model.Offer->IsOpen();
    const UpgradeOffer none;
    const UpgradeOffer& offer = model.Offer ? *model.Offer : none;
    const bool leadsOn = offer.LeadOn != nullptr;
    _button->SetInteractable(isOpen || leadsOn, leadsOn);
    _button->SetPrice(offer.Cost);
    SetTag(*_requirementTag, *_requirementText, offer.Requirements);
    SetTag(*_missingTag, *_missingText, offer.Missing);
    SetTag(*_windTag, *_windText, isOpen ? model.Wind : "");
}

void UpgradeWidget::Pulse() {
    if (_pulse && !_iconPlay.IsPlaying()) _iconPlay = _pulse->CreateAnimation(_icon->Tm());
}

void UpgradeWidget::Celebrate() {
    _cardFx->Play(_icon->Tm());
    _leapPlay.Stop();
    if (_hop) _leapPlay = _hop->CreateAnimation(*_leapTag);
}

} // namespace Client
