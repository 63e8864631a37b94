#pragma once

#include "engine/canvas/graphics/image.h"
#include "shop/bank/items/auto_timer_widget.h"
#include "shop/bank/items/bank_item_widget.h"

namespace Client {

// The plain card of an item. Its template may lack any of the parts.
class BankSingleItemWidget : public BankItemWidget {
public:
    static void Describe(TypeRegistry& types);

    Engine::Ref<AutoTimerWidget> AutoTimer() const override { return _autoTimerWidget; }

    void SetTitle(std::string_view title) override;
    void SetAmount(std::string_view amount) override;
    void SetIcon(Engine::Asset<Engine::Sprite> icon) override;
    void SetDescription(std::string_view description) override;

private:
    Engine::Ref<Engine::Image> _imgIcon;
    Engine::Ref<Engine::Label> _txtTitle, _txtAmount, _txtDescription;
    Engine::Ref<AutoTimerWidget> _autoTimerWidget;
};

// One that tells more when its picture or its "i" is tapped.
class BankItemClickableWidget : public BankSingleItemWidget {
public:
    static void Describe(TypeRegistry& types);

    const Engine::Transform& TooltipPos() const { return _tooltipPos ? *_tooltipPos : Tm(); }

private:
    void OnCreate() override;

    Engine::Ref<UIButton> _btContent, _btInfo;
    Engine::Ref<Engine::Transform> _tooltipPos;
};

} // namespace Client
