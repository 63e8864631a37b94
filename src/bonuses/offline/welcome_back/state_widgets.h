#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

// Parts of a layout that look one way with the longer time away, and another without it.
namespace Client {

enum class StateTypes { Active = 1, UnActive = 2 };

// Has one of two heights.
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

// Shows one of two sets of objects.
class MaxOfflineIncomeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetWidgetState(StateTypes state) {
        for (const auto& object : _activeStateGo) object->SetActive(state == StateTypes::Active);
        for (const auto& object : _unActiveStateGo) object->SetActive(state == StateTypes::UnActive);
    }

private:
    std::vector<Engine::Ref<Engine::SceneObject>> _activeStateGo, _unActiveStateGo;
};

} // namespace Client
