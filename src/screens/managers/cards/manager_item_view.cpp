/*
 * Draws a manager's card from a view model and keeps a copy, which the click, the bottom line and
 * later counting read. UpdateView first settles whether the card is open, then fills portrait,
 * texts and bar. It ends in ShowCount, which can also be called alone to write another count
 * against the same model.
 */
#include "screens/managers/cards/manager_item_view.h"

#include "base/text/text.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/localization_helper.h"

namespace Client {

void ManagerItemView::OnCreate() {
    // Subscribed once; the handler is looked up at the click, so the latest model decides what
    // happens.
    _clicked = _btClick->Click.Subscribe([this] {
        if (const std::function<void()> click = _model.OnClick) click(); // a copy: it may fill the card anew
    });
}

void ManagerItemView::UpdateView(const ManagerItemViewModel& model, std::optional<bool> bottomPanel) {
    // Has to come first: BottomLine, CardColor and ShowCount read _model and not the parameter.
    _model = model;
    // One of the three is enough. At level 0 with an opened slot the card is open, and its bottom
    // line is the name without a level.
    const bool isOpen = model.AlwaysEnabled || model.Level != 0 || model.SlotOpened;

    _btClick->SetInteractable(model.OnClick != nullptr);
    _txtBottom->SetText(BottomLine(isOpen));
    _txtMult->SetText(Text::Format("x{0}", model.CurrentMultiplier));
    _bottomPanel->SetActive(bottomPanel.value_or(isOpen));
    if (_goNew) _goNew->SetActive(model.IsNew);

    UIExtensions::SetSprite(*_imgIcon, model.Icon);
    // The empty asset takes _closedMaterial off again when the card showed a closed manager
    // before.
    _imgIcon->SetMaterial(isOpen ? Engine::Asset<Engine::Material>() : _closedMaterial);
    _imgCardBg->SetColor(CardColor());

    // No next count stands for the highest level: the bar is full, and ShowCount then leaves its
    // text alone.
    if (model.NextCardCount)
        SetSlider(model.CurrentCardCount, *model.NextCardCount, 0, AnimDirection::None);
    else
        _sliderWidget->SetFull(LocalizationHelper::GetTranslation(MaxLevelManagerTerm));
    ShowCount(model.CurrentCardCount);
}

std::string ManagerItemView::BottomLine(bool isOpen) const {
    if (!isOpen) return LocalizationHelper::GetTranslation(ClosedManagerTerm);
    if (_model.Level < 1) return _model.Name;
    return Text::Format("{0} {1}{2}", _model.Name, LocalizationHelper::GetTranslation(LvlTerm), _model.Level);
}

void ManagerItemView::ShowCount(int count) {
    const std::optional<int> next = _model.NextCardCount;
    // With 10 needed, a count of 7 is written as a count, while 10 or more brings the next-level
    // term. The marks also need an opened slot.
    const bool isEnough = next && count >= *next;
    if (next)
        _sliderWidget->SetCardsTxt(isEnough ? LocalizationHelper::GetTranslation(NextLevelTerm)
                                            : ManagerSliderWidget::CountText(count, *next));
    SetActive(_enableOnUpgrade, isEnough && _model.SlotOpened);
}

void ManagerItemView::Check() const {
    // CardColor uses the enum's number as index, so the list needs one colour for each value.
    if (_backgrounds.size() != Enums::Values<ManagerCardColorType>().size())
        throw FormatError("_backgrounds needs a colour for each ManagerCardColorType");
}

} // namespace Client
