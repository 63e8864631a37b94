#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "ui/buttons/ui_button.h"
#include "ui/screens/ui_window.h"

namespace Client {

class CoreModel;
class LocationAdaptiveItemsService;

class EventFinishedView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"EventFinishedView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    Event<>& ButtonClick() const { return _button->Click; }
    void SetDescription(Engine::Asset<Engine::Sprite> picture, std::string_view text) {
        _finishImage->SetSprite(std::move(picture));
        _finishTxt->SetText(text);
    }

private:
    Engine::Ref<UIButton> _button;
    Engine::Ref<Engine::Image> _finishImage;
    Engine::Ref<Engine::Label> _finishTxt;
};

// Tells the player that the event in which they are has ended.
class EventFinishedScreen : public UIWindow<EventFinishedView> {
public:
    // Items that follow the location
    static constexpr auto FinishDescriptionTerm = "Event-Finished-Term";
    static constexpr auto FinishDescriptionIcon = "Event-Finished";

    EventFinishedScreen(const CoreModel& core, const LocationAdaptiveItemsService& items)
        : _core(core), _items(items) {}

    // The island stays in sight: after a long sleep it opens under the loading screen, and a still would show that.
    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::DisableWorldCamera, false);
    }

private:
    void OnShow() override;

    const CoreModel& _core;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
