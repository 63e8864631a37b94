#pragma once

#include "shop/rewards/card_fx.h"
#include "shop/widgets/glow_image_with_text_widget.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

#include <optional>

namespace Client {

// Tells what the player has got for a video: a picture in a glow, with a line above and below.
class VideoBonusFeedbackNoticeView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"VideoBonusFeedbackNoticeView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    void SetGlowView(const GlowImageWithTextViewModel& model) { _glowsViews->SetInfo(model); }

    // Without a text, each is hidden.
    void SetHeader(const std::optional<std::string>& text, bool goldenHeader);
    void SetBottomText(const std::optional<std::string>& text);
    void SetBottomTextWithImage(const std::optional<std::string>& text, Engine::Asset<Engine::Sprite> sprite);

    Event<>& ContinueClick() const { return _btContinue->Click; }

private:
    Task<> AfterShowAsync(UIShowFlags flags) override;

    Engine::Ref<UIButton> _btContinue;
    Engine::Ref<Engine::Label> _txtHeader, _goldenHeader;
    Engine::Ref<GlowImageWithTextWidget> _glowsViews;
    Engine::Ref<Engine::SceneObject> _goBottomText, _goBottomTextWithImg;
    Engine::Ref<Engine::Label> _txtBottomText, _txtBottomTextWithImage;
    Engine::Ref<Engine::Image> _imgBottom;
    Engine::Ref<CardFx> _cardFx;
};

} // namespace Client
