#pragma once

#include "engine/scene/scene_object.h"
#include "framework/helpers/game_object_extensions.h"

namespace Client {

enum class StateTypes { Active = 1, UnActive = 2 };

// Looks one way with the longer time away, and another without it.
class MaxOfflineIncomeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetWidgetState(StateTypes state) {
        SetActive(_activeStateGo, state == StateTypes::Active);
        SetActive(_unActiveStateGo, state == StateTypes::UnActive);
    }

private:
    std::vector<Engine::Ref<Engine::SceneObject>> _activeStateGo, _unActiveStateGo;
};

} // namespace Client
