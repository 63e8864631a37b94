#pragma once

#include "economy/finance/prices/price.h"
#include "engine/canvas/graphics/image.h"
#include "shop/buttons/purchase_button_widget.h"
#include "shop/widgets/base_widget.h"

#include <optional>

// The two parts of an offer's window.
namespace Client {

struct VideoBonusViewModel : WidgetViewModel {
    VideoBonusViewModel() : WidgetViewModel(WidgetType::VideoBonus) {}

    Engine::Asset<Engine::Sprite> ActorImage;
    std::string Desc, ShortDecs;
    std::string InfoText; // how much it is
};

// What the bonus is.
class VideoBonusWidget : public BaseWidget<VideoBonusViewModel> {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const VideoBonusViewModel& model) override {
        _imageActor->SetSprite(model.ActorImage);
        _desc->SetText(model.Desc);
        _shortDesc->SetText(model.ShortDecs);
        _improveInfo->SetText(model.InfoText);
    }

private:
    Engine::Ref<Engine::Image> _imageActor;
    Engine::Ref<Engine::Label> _desc, _shortDesc, _improveInfo;
};

struct ButtonsViewModel : WidgetViewModel {
    ButtonsViewModel() : WidgetViewModel(WidgetType::Buttons) {}

    PricePtr Price;
    std::optional<std::string> MultiplierLabel; // how much it is, where paying brings more than a video
};

// The two ways to take it. The screen puts the prices on them.
class ButtonsWidget : public BaseWidget<ButtonsViewModel> {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const ButtonsViewModel& model) override {
        _goMultiplier->SetActive(model.MultiplierLabel.has_value());
        _txtMultiplier->SetText(model.MultiplierLabel.value_or(""));
    }

    Engine::Ref<PurchaseButtonWidget> BtPay() const { return _btPay; }
    Engine::Ref<PurchaseButtonWidget> BtWatch() const { return _btWatch; }

private:
    Engine::Ref<PurchaseButtonWidget> _btPay, _btWatch;
    Engine::Ref<Engine::SceneObject> _goMultiplier;
    Engine::Ref<Engine::Label> _txtMultiplier;
};

} // namespace Client
