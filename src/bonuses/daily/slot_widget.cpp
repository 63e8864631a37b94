#include "bonuses/daily/slot_widget.h"

namespace Client {

void SlotWidget::SetupSlot(const SlotViewModel& model) {
    _image->SetSprite(model.Icon);
    _image->Object().SetActive(static_cast<bool>(model.Icon));
    _txtDay->SetText(model.TxtDay);
    _txtRewardValue->SetText(model.TxtRewardValue);
    for (const auto& object : _goCurrentStateGo) object->SetActive(model.Type == SlotActiveType::Current);
    for (const auto& object : _goReceivedStateGo) object->SetActive(model.Type == SlotActiveType::Received);
    for (const auto& object : _goNotReceivedStateGo) object->SetActive(model.Type == SlotActiveType::NotReceived);
}

void UISetTextAndColor::SetUpTextColor(SlotActiveType type, std::string_view text) {
    _text->SetText(text);
    switch (type) {
    case SlotActiveType::NotReceived: return _text->SetColor(_defaultColor);
    case SlotActiveType::Current: return _text->SetColor(_activeColor);
    case SlotActiveType::Received: return _text->SetColor(_unActiveColor);
    default: throw OutOfRangeError("type");
    }
}

} // namespace Client
