#pragma once

#include "engine/canvas/canvas.h"
#include "engine/scene/scene_object.h"
#include "guides/pointing/arrow_place.h"

namespace Client {

// The flat arrow, in a look for each side. Its tip is at the middle of its root. Where the edge of the screen is near,
// it is smaller, so that it can be seen whole.
class TutorialArrowView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Show(Vec2 tip, TutorialArrowSide side, TutorialArrowLayer layer); // in the canvas's world
    void Hide() { _arrowRoot->Object().SetActive(false); }

private:
    Engine::Ref<Engine::Transform> _arrowRoot;
    std::vector<Engine::Ref<Engine::SceneObject>> _sideView; // in the order of the sides
    float _length = 0;                                       // of a look, with its sway
    Engine::Ref<Engine::Canvas> _canvas;
    int _bgSortingIndex = -100, _fgSortingIndex = 100;
};

} // namespace Client
