#pragma once

#include "engine/canvas/graphics/label.h"

#include <optional>

namespace Client {

// What an income is multiplied by: a coin and "x2.5".
class MultiplierWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetMultiplier(float multiplier);

private:
    Engine::Ref<Engine::Label> _text;
};

// Two of them, now and next. The arrow between them is there when both are.
class MultiplierContainer : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateView(std::optional<int> current, std::optional<int> next);

private:
    Engine::Ref<MultiplierWidget> _currentMultiplier, _nextMultiplier;
    Engine::Ref<Engine::SceneObject> _multiplierArrow;
};

} // namespace Client
