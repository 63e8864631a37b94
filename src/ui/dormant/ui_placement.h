#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

namespace Vantor {

// Keeps its rectangle as far from its anchor as another one is from its own, plus an offset.
class UISyncPosition : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateView() {
        if (!_masterObject) return;
        Engine::RectTransform::Of(Object()).SetAnchoredPosition(_masterObject->AnchoredPosition() + _offset);
    }

private:
    void OnEnable() override { UpdateView(); }
    void LateUpdate() override { UpdateView(); }

    Engine::Ref<Engine::RectTransform> _masterObject;
    Vec2 _offset;
};

// Puts its object over its siblings whenever it is shown.
class UIBringToFront : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override { Tm().SetAsLastSibling(); }
};

} // namespace Vantor
