#pragma once

#include "base/event.h"
#include "engine/scene/camera.h"
#include "guides/pointing/tutorial_arrow_view.h"
#include "scene/signs/island_sign.h"
#include "ui/layout/ui_root_view.h"

namespace Client {

// The arrow on the canvas. It is made when it is first shown, and stays where it is put.
class TutorialArrow {
public:
    TutorialArrow(Engine::Ref<UIRootView> root, Engine::Ref<Engine::UICamera> uiCamera,
        Engine::Ref<Engine::WorldCamera> worldCamera)
        : _root(root), _uiCamera(uiCamera), _worldCamera(worldCamera) {}

    // Its tip touches that edge of something on the canvas, and the middle of something on the island. A
    // TutorialArrowRef in the target names a better point.
    void Show(const Engine::Transform& target, TutorialArrowSide side, TutorialArrowLayer layer);
    void Hide();

    std::optional<Vec2> Tip() const { return _tip; } // in the canvas's world; nothing while it is hidden
    TutorialArrowSide Side() const { return _side; }
    Event<> Placed;

private:
    void Hold(Engine::Ref<IslandSign> sign); // and let go of the last one
    Vec2 TipAt(const Engine::Transform& target, TutorialArrowSide side) const;

    const Engine::Ref<UIRootView> _root;
    const Engine::Ref<Engine::UICamera> _uiCamera;
    const Engine::Ref<Engine::WorldCamera> _worldCamera;
    Engine::Ref<TutorialArrowView> _view;
    Engine::Ref<IslandSign> _sign; // at which it points
    std::optional<Vec2> _tip;
    TutorialArrowSide _side = TutorialArrowSide::Left;
};

} // namespace Client
