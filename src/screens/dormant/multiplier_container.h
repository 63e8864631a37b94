#pragma once

#include "screens/managers/cards/multiplier_widget.h"

#include <optional>

namespace Client {

// Two multipliers, now and next. The arrow between them is there when both are.
class MultiplierContainer : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateView(std::optional<int> current, std::optional<int> next);

private:
    Engine::Ref<MultiplierWidget> _currentMultiplier, _nextMultiplier;
    Engine::Ref<Engine::SceneObject> _multiplierArrow;
};

} // namespace Client
