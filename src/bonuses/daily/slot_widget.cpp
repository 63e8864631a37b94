/*
 * Fills the place of one day with its picture, texts and state.
 */
#include "bonuses/daily/slot_widget.h"

#include "framework/helpers/game_object_extensions.h"

namespace Client {

void SlotWidget::SetupSlot(const SlotViewModel& model) {
    _image->SetSprite(model.Icon);
    // A day without a picture has its image turned off.
    _image->Object().SetActive(static_cast<bool>(model.Icon));
    _txtDay->SetText(model.TxtDay);
    _txtRewardValue->SetText(model.TxtRewardValue);
    // All three groups are set on each call, so nothing remains of an earlier state; None turns
    // them all off.
    SetActive(_goCurrentStateGo, model.Type == SlotActiveType::Current);
    SetActive(_goReceivedStateGo, model.Type == SlotActiveType::Received);
    SetActive(_goNotReceivedStateGo, model.Type == SlotActiveType::NotReceived);
}

} // namespace Client
