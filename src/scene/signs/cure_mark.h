#pragma once

#include "scene/input/building_click_handler.h"

namespace Client {

// A mark on the island for what holds the works up. A tap on it opens the window in which that can be cured.
class CureMark : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Show(std::function<void()> cure) { // without one it is hidden
        Object().SetActive(cure != nullptr);
        _touch->Click = std::move(cure);
    }

private:
    Engine::Ref<BuildingClickHandler> _touch;
};

} // namespace Client
