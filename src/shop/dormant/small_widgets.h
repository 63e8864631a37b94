#pragma once

#include "buildings/managers/manager_item_view_model.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/motion/spline.h"
#include "engine/scene/scene_object.h"
#include "framework/helpers/ui_extensions.h"
#include "shop/widgets/text_timer_widget.h"
#include "ui/controls/ui_sprite_text.h"

#include <optional>

namespace Client {

// One step of a row: ticked when it is reached, else with a text.
class StepWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetSegmentInfo(std::optional<std::string_view> text) { // without a text it is reached
        SetState(!text);
        if (text) _txtStatusIndicator->SetText(*text);
    }
    void SetState(bool isReached) {
        _imgActivate->SetEnabled(isReached);
        _imgStatusIndicator->SetEnabled(isReached);
        _imgUnActivate->SetEnabled(!isReached);
        _txtStatusIndicator->SetEnabled(!isReached);
    }
    void SetStatusIndicatorUnActive() { // neither tick nor text
        _txtStatusIndicator->SetEnabled(false);
        _imgStatusIndicator->SetEnabled(false);
    }

private:
    Engine::Ref<Engine::Image> _imgActivate, _imgUnActivate, _imgStatusIndicator;
    Engine::Ref<Engine::Label> _txtStatusIndicator;
};

class SimpleActivateIconWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetImage(Engine::Asset<Engine::Sprite> sprite) { _image->SetSprite(std::move(sprite)); }

private:
    Engine::Ref<Engine::Image> _image;
};

// A time on a card that makes room for it.
class ItemTimerWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Without a text it is hidden.
    void SetTimerText(std::string_view text) {
        _pTimer->SetActive(!text.empty());
        _txtTimer->SetText(text);
        UIExtensions::RecursiveUpdateLayout(Tm());
    }

private:
    Engine::Ref<Engine::SceneObject> _pTimer;
    Engine::Ref<Engine::Label> _txtTimer;
};

// A countdown as a bar that runs empty.
class ImageTimerWidget : public Engine::Behaviour, public ITimerWidget {
public:
    static void Describe(TypeRegistry& types);

    void UpdateTimer(float currentSec, float maxSec) override;
    void Activate(bool isActive) override { Object().SetActive(isActive); }

private:
    Engine::Ref<Engine::RectTransform> _pProgressBar, _imgFill;
};

// Lets something run along a spline, whose points may have moved while it was hidden.
class TrailBezierComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override;

    Engine::Ref<Engine::SplineWalker> _walker;
};

// One of the looks that a place of the side panel may have: a picture with a text.
enum class RightPanelImageType { State1, State2, State3, State4, None };
struct ImagesWithTextGroupRef {
    RightPanelImageType Type = RightPanelImageType::State1;
    Engine::Ref<Engine::SceneObject> Object;
    Engine::Ref<Engine::Image> Image;
    Engine::Ref<UIMultiSpriteText> Text;

    void SetActive(bool isActive) const { Object->SetActive(isActive); }
    void SetInfo(Engine::Asset<Engine::Sprite> sprite) const { Image->SetSprite(std::move(sprite)); }
    void SetInfo(Engine::Asset<Engine::Sprite> sprite, std::string_view text) const {
        SetInfo(std::move(sprite));
        Text->SetText(text);
    }
};

// So many cards of a manager.
struct ManagerRewardSlotViewModel {
    ManagerItemViewModel Manager;
    int CardQuantity = 0;
};

} // namespace Client
