#pragma once

#include "guides/pointing/tutorial_arrow.h"

namespace Client {

// Moves its panel towards the middle of the screen while it would cover the arrow, or what that points at. The panel's
// pivot is its middle.
class KeepClearOfArrow : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Construct(TutorialArrow& arrow);
    void OnEnable() override { Place(); }
    void Place();

    const TutorialArrow* _arrow = nullptr;
    Vec2 _usualPlace;
    Subscription _arrowPlaced;
};

} // namespace Client
