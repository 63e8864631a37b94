/*
 * Fills the labels and pictures of the notice, hides what was not given, and plays the card effect
 * on the glow when the popup's show step ends.
 */
#include "bonuses/video/notice/feedback_notice_view.h"

namespace Client {

void VideoBonusFeedbackNoticeView::SetHeader(const std::optional<std::string>& text, bool goldenHeader) {
    // At most one of the two header labels is active, whatever the flag; without a text both are
    // off.
    _txtHeader->Object().SetActive(text && !goldenHeader);
    _goldenHeader->Object().SetActive(text && goldenHeader);
    _txtHeader->SetText(text.value_or(""));
    _goldenHeader->SetText(text.value_or(""));
}

void VideoBonusFeedbackNoticeView::SetBottomText(const std::optional<std::string>& text) {
    _goBottomText->SetActive(text.has_value());
    _txtBottomText->SetText(text.value_or(""));
}

void VideoBonusFeedbackNoticeView::SetBottomTextWithImage(
    const std::optional<std::string>& text, Engine::Asset<Engine::Sprite> sprite) {
    _goBottomTextWithImg->SetActive(text.has_value());
    _txtBottomTextWithImage->SetText(text.value_or(""));
    // The sprite is tested before the next line moves it away, since a moved asset may read as
    // empty.
    _imgBottom->Object().SetActive(static_cast<bool>(sprite));
    _imgBottom->SetSprite(std::move(sprite));
}

Task<> VideoBonusFeedbackNoticeView::AfterShowAsync(UIShowFlags) {
    _cardFx->Play(_glowsViews->Tm());
    return {};
}

} // namespace Client
