#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/motion/tween.h"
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

// Turns its object round and round, also while the game stands still: a spinner, the rays behind a reward.
class UIRotateIt : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override {
        Engine::Tweens::TurnLocal(Tm(), {0, 0, _degPerSec}, 1)
            .Relative()
            .Ease(Engine::Ease::Linear)
            .Loops(-1, Engine::Loop::Incremental)
            .RealTime();
    }
    void OnDisable() override { Engine::Tweens::KillTarget(Tm()); }

    float _degPerSec = 180; // against the clock
};

} // namespace Vantor
