#include "screens/managers/cards/manager_item_view.h"

#include "base/text/text.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/localization_helper.h"

namespace Client {

void ManagerItemView::OnCreate() {
    _clicked = _btClick->Click.Subscribe([this] {
        if (const std::function<void()> click = _model.OnClick) click(); // a copy: it may fill the card anew
    });
}

void ManagerItemView::UpdateView(const ManagerItemViewModel& model, std::optional<bool> bottomPanel) {
    _model = model;
    const bool isOpen = model.AlwaysEnabled || model.Level != 0 || model.SlotOpened;

    _btClick->SetInteractable(model.OnClick != nullptr);
    _txtBottom->SetText(BottomLine(isOpen));
    _txtMult->SetText(Text::Format("x{0}", model.CurrentMultiplier));
    _goMult->SetActive(model.Level > 0);
    _goKept->SetActive(!isOpen && model.CurrentCardCount > 0);
    _txtKept->SetText(LocalizationHelper::GetTranslation("Window/ManagerDetail/Kept", model.CurrentCardCount));
    _bottomPanel->SetActive(bottomPanel.value_or(isOpen));
    const bool lacksBuilding = !model.AlwaysEnabled && !model.SlotOpened;
    _sliderWidget->Object().SetActive(!lacksBuilding);
    _txtNoBuilding->Object().SetActive(lacksBuilding && bottomPanel.value_or(true));
    _txtNoBuilding->SetText(model.NoBuilding.empty()
                                ? LocalizationHelper::GetTranslation("Window/ManagerDetail/NoBuilding")
                                : model.NoBuilding);
    SetIsNew(model.IsNew.value_or(false));
    SetCanPay(model.CanPay);

    UIExtensions::SetSprite(*_imgIcon, model.Icon);
    _imgIcon->SetMaterial(isOpen ? Engine::Asset<Engine::Material>() : _closedMaterial);
    _imgCardBg->SetColor(CardColor());

    if (model.NextCardCount)
        _sliderWidget->SetCardsInfo(model.CurrentCardCount, *model.NextCardCount);
    else
        _sliderWidget->SetFull(LocalizationHelper::GetTranslation(MaxLevelManagerTerm));
    ShowCount(model.CurrentCardCount);
}

std::string ManagerItemView::BottomLine(bool isOpen) const {
    if (!isOpen) return LocalizationHelper::GetTranslation(ClosedManagerTerm, _model.Name);
    if (_model.Level < 1) return _model.Name;
    return Text::Format("{0} {1}{2}", _model.Name, LocalizationHelper::GetTranslation(LvlTerm), _model.Level);
}

void ManagerItemView::ShowCount(int count) {
    const std::optional<int> next = _model.NextCardCount;
    const bool isEnough = next && count >= *next;
    if (next)
        _sliderWidget->SetCardsTxt(isEnough ? LocalizationHelper::GetTranslation(NextLevelTerm)
                                            : ManagerSliderWidget::CountText(count, *next));
    SetActive(_enableOnUpgrade, isEnough && _model.SlotOpened);
}

void ManagerItemView::SetIsNew(bool isNew) {
    if (_goNew) _goNew->SetActive(isNew);
}

void ManagerItemView::Check() const {
    if (_backgrounds.size() <= static_cast<std::size_t>(ManagerCardColorType::LightBlue))
        throw FormatError("_backgrounds needs a colour for each ManagerCardColorType");
}

} // namespace Client
