#pragma once

#include "guides/pointing/tutorial_arrow.h"
#include "guides/pointing/tutorial_arrow_3d.h"

namespace Client {

// Moves its panel, as little as it can, to where it covers neither an arrow and what that points at, nor an open
// window. The panel's pivot is its middle.
class KeepClear : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(
        TutorialArrow& arrow, TutorialArrow3D& islandArrow, const UIRootView& root, const Engine::WorldCamera& world);

private:
    void OnEnable() override { Place(); }
    void Place();

    const TutorialArrow* _arrow = nullptr;
    const TutorialArrow3D* _islandArrow = nullptr;
    const UIRootView* _root = nullptr;
    const Engine::WorldCamera* _world = nullptr;
    Vec2 _usualPlace;
    Subscription _arrowPlaced, _islandArrowPlaced;
};

} // namespace Client
