#pragma once

#include "ui/buttons/ui_button.h"

namespace Client {

enum class StarActiveStates { None, Active, UnActive }; // not seen at all, lit, dark

// One star of a rating.
class StarComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetState(StarActiveStates state);
    Event<>& Click() const { return _button->Click; }

private:
    void OnCreate() override { SetState(StarActiveStates::UnActive); }

    Engine::Ref<UIButton> _button;
    Engine::Ref<Engine::SceneObject> _goStarActive, _goStarUnActive;
};

// A row of stars. A tap lights that star and all before it.
class StarsWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<int> StarNumber; // how many the player has lit

private:
    void OnCreate() override;
    void Light(int count);

    std::vector<Engine::Ref<StarComponent>> _stars;
    std::vector<Subscription> _clicks;
};

} // namespace Client
