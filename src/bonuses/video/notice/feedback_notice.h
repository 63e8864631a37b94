#pragma once

#include "economy/notices/notice.h"
#include "shop/widgets/glow_image_with_text_widget.h"

#include <optional>

namespace Client {

// What a video bonus has brought. Texts are in the player's language; one that is absent takes no room.
struct VideoBonusFeedbackNotice : INotice {
    bool GoldenHeader = false;
    std::optional<std::string> HeaderText;
    GlowImageWithTextViewModel GlowImageModel;
    std::optional<std::string> AdditionalTextFirst;

    // A second line: the text, and a picture beside it
    Engine::Asset<Engine::Sprite> ImageForAdditionalText;
    std::optional<std::string> AdditionalTextWithoutImage;
};

} // namespace Client
