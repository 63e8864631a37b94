#pragma once

#include "base/log.h"
#include "engine/canvas/input/pointer.h"

#include <functional>

namespace Vantor {

// Hands what fingers do on its object's graphic to functions that code has set. Those that are empty are left out.
class UIRaycastRedirect : public Engine::Behaviour,
                          public Engine::IPointerDown,
                          public Engine::IPointerClick,
                          public Engine::IPointerEnter,
                          public Engine::IPointerExit,
                          public Engine::IPointerUp {
public:
    static void Describe(TypeRegistry& types);

    using EventHandler = std::function<void(const Engine::Finger&)>;
    EventHandler PointerDown, PointerClick, PointerUp, PointerEnter, PointerExit;

    void OnPointerDown(const Engine::Finger& finger) override { Pass(PointerDown, finger); }
    void OnPointerEnter(const Engine::Finger& finger) override { Pass(PointerEnter, finger); }
    void OnPointerExit(const Engine::Finger& finger) override { Pass(PointerExit, finger); }
    void OnPointerUp(const Engine::Finger& finger) override { Pass(PointerUp, finger); }
    void OnPointerClick(const Engine::Finger& finger) override {
        Log::Info("PointerClick");
        Pass(PointerClick, finger);
    }

private:
    // A copy is called, since a handler may clear itself.
    static void Pass(EventHandler handler, const Engine::Finger& finger) {
        if (handler) handler(finger);
    }
};

} // namespace Vantor
