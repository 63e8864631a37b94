#pragma once

#include "bonuses/daily/slot_view_model.h"
#include "bonuses/offline/welcome_back/max_offline_income_widget.h"
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/layout/rect_transform.h"

namespace Client {

// A text of the daily gift, in the colour of its day's state.
class UISetTextAndColor : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetUpTextColor(SlotActiveType type, std::string_view text);

private:
    Engine::Ref<Engine::Label> _text;
    Color _unActiveColor, _activeColor, _defaultColor; // taken, today's, still to come
};

enum class ProductionBonusWidgetState { Active = 0, Blocked = 1, Inactive = 2 };

// A step of the ladder that has a look of its own for each state. An inactive one shows no time.
class ProductionBonusesViewStepWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetItemState(ProductionBonusWidgetState state);
    void SetTimeActive(bool isShown);
    void SetTime(std::string_view text);

private:
    Engine::Ref<Engine::SceneObject> _active, _blocked, _inactive;
    Engine::Ref<Engine::Label> _txtTimeActive, _txtTimeInactive;
    Engine::Ref<Engine::Label> _txtTimerCurr; // the one of those two that goes with the state
};

// Has one height with the longer time away, and another without it.
class HeightSizeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetWidgetState(StateTypes state) {
        _rectTransform->SetSize({_rectTransform->Size().x, state == StateTypes::Active ? _activeSize : _unActiveSize});
    }

private:
    Engine::Ref<Engine::RectTransform> _rectTransform;
    float _activeSize = 0, _unActiveSize = 0;
};

} // namespace Client
