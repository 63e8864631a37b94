#pragma once

#include "base/event.h"
#include "engine/canvas/input/pointer.h"
#include "engine/scene/behaviour.h"

namespace Engine {

// Turns the graphics on and below its object into something that can be pressed.
class Button : public Behaviour, public IPointerClick {
public:
    static void Describe(TypeRegistry& types);

    // Without it clicks have no effect, but they do not reach what lies behind the button either.
    bool Interactable = true;

    Event<> OnClick;

    std::string Words() const; // all that can be read on it

    void OnPointerClick(const Finger& finger) override {
        if (!Interactable) return;
        Touch::Hear({.Point = finger.Start, .Button = Object(), .Words = Words()});
        OnClick.Raise();
    }
};

} // namespace Engine
