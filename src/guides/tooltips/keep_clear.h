#pragma once

#include "guides/pointing/tutorial_arrow.h"

namespace Client {

// Moves its panel, as little as it can, to where it covers neither the arrow and what that points at, nor an open
// window. The panel's pivot is its middle.
class KeepClear : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Construct(TutorialArrow& arrow, const UIRootView& root);
    void OnEnable() override { Place(); }
    void Place();

    const TutorialArrow* _arrow = nullptr;
    const UIRootView* _root = nullptr;
    Vec2 _usualPlace;
    Subscription _arrowPlaced;
};

} // namespace Client
