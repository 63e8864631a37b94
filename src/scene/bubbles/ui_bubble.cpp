/*
 * Shows and hides a bubble and reports taps on it, together with the type shown last.
 */
#include "scene/bubbles/ui_bubble.h"

namespace Client {

void UIBubble::OnCreate() {
    // The handler is looked up at the time of the tap, so BubbleClick may be set later or stay
    // empty.
    _clicked = _button->OnClick.Subscribe([this] {
        if (BubbleClick) BubbleClick(_shownType);
    });
    HideBubble();
}

void UIBubble::ShowBubble(BubbleType type, std::string_view content, BubbleColor bubbleColor) {
    _pbRoot->SetActive(true);
    SetContent(content, bubbleColor);
    _shownType = type;
}

void UIBubble::SetContent(std::string_view content, BubbleColor bubbleColor) {
    const Color green = Color::FromBytes({0, 163, 27, 255}), red = Color::FromBytes({233, 0, 0, 255});
    _text->SetColor(bubbleColor == BubbleColor::Red ? red : green);
    _text->SetText(content);
}

} // namespace Client
