#pragma once

#include "engine/canvas/graphics/label.h"

// Small parts for layouts of the ladder.
namespace Client {

enum class ProductionBonusWidgetState { Active = 0, Blocked = 1, Inactive = 2 };

// A step that has a look of its own for each state. An inactive one shows no time.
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

// An income, and what the next step makes of it.
class CurrentToNextWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetProductionSumTxt(std::string_view current, std::string_view next) {
        _txtCurr->SetText(current);
        _txtNext->SetText(next);
    }

private:
    Engine::Ref<Engine::Label> _txtCurr, _txtNext;
};

} // namespace Client
