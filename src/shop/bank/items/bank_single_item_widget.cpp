/*
 * Writes an item's texts and icon into the parts the card has and skips those that are null, so
 * callers can set everything without asking first.
 */
#include "shop/bank/items/bank_single_item_widget.h"

#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Client {

void BankSingleItemWidget::SetTitle(std::string_view title) {
    if (_txtTitle) _txtTitle->SetText(title);
}

void BankSingleItemWidget::SetAmount(std::string_view amount) {
    if (_txtAmount) _txtAmount->SetText(amount);
}

void BankSingleItemWidget::SetIcon(Asset<Sprite> icon) {
    if (_imgIcon) UIExtensions::SetSprite(*_imgIcon, std::move(icon));
}

void BankSingleItemWidget::SetDescription(std::string_view description) {
    if (_txtDescription) UIExtensions::SetText(*_txtDescription, description);
}

void BankItemClickableWidget::OnCreate() {
    // Must run too, or the buy button would raise nothing.
    BankSingleItemWidget::OnCreate();
    // Both buttons, where present, ask about the item as a whole.
    for (const Ref<UIButton>& button : {_btContent, _btInfo})
        if (button) Forward(button->Click, [this] { ContentClick.Raise(WholeItem); });
}

} // namespace Client
