#pragma once

#include "economy/catalogue/bank_screen_window.h"
#include "engine/canvas/graphics/image.h"
#include "ui/buttons/ui_button.h"
#include "ui/screens/ui_window.h"

namespace Client {

class LocationAdaptiveItemsService;

class LastChanceView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"LastChanceView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    void SetImage(Engine::Asset<Engine::Sprite> sprite) { _image->SetSprite(std::move(sprite)); }
    Event<>& ClickExit() const { return _btExit->Click; }
    Event<>& ClickBack() const { return _btBack->Click; }

private:
    Engine::Ref<UIButton> _btExit, _btBack;
    Engine::Ref<Engine::Image> _image;
};

// Asks whether the player lets an offer go for good. The answer is the WindowResult Close, or else Back.
class LastChanceScreen : public UIWindow<LastChanceView, ScreenArgsWithBankItem> {
public:
    static constexpr auto FullName = "Client.Bank.UI.LastChanceScreen"; // for the reports

    explicit LastChanceScreen(const LocationAdaptiveItemsService& items) : _items(items) {}

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
    }

private:
    void OnShow() override;

    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
