#pragma once

#include "ecs/scene_binding.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/layout/ui_root_view.h"

namespace Client {

// Greys buttons, so that the one that matters stands out. That is only their look: they take taps as before.
class ButtonManager {
public:
    ButtonManager(Engine::Ref<UIRootView> canvas, Engine::Ref<SceneEcsRoot> works) : _canvas(canvas), _works(works) {}

    // All that were there, on the canvas and on the island, when either of these was first called.
    void DisableVisualButtons() { SetAllGrey(true); }
    void EnableVisualButtons() { SetAllGrey(false); }

    static void DisableButton(UIMaterialReplace& button);
    static void EnableButton(UIMaterialReplace& button);

private:
    void SetAllGrey(bool isGrey);

    const Engine::Ref<UIRootView> _canvas;
    const Engine::Ref<SceneEcsRoot> _works;
    std::optional<std::vector<Engine::Ref<UIMaterialReplace>>> _buttons;
};

} // namespace Client
