#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "shop/widgets/base_widget.h"

namespace Client {

struct CommonTextViewModel : WidgetViewModel {
    // A view may have a second place for a text, BgText.
    CommonTextViewModel(std::string text, bool bgActivateState, WidgetType type = WidgetType::CommonText)
        : WidgetViewModel(type), Text(std::move(text)), BgActivateState(bgActivateState) {}

    std::string Text;
    bool BgActivateState;
};

// A text, with or without a plate behind it.
class TextWithBgWidget : public BaseWidget<CommonTextViewModel> {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const CommonTextViewModel& model) override {
        _text->SetText(model.Text);
        _imgBg->SetEnabled(model.BgActivateState);
    }

private:
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<Engine::Image> _imgBg;
};

} // namespace Client
