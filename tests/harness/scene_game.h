#pragma once

#include "engine/scene/scenes.h"
#include "harness/hand.h"
#include "harness/test_game.h"

// A TestGame that has scenes too, and the player's hand. They use its services once the ClientModuleRootInstaller is
// among its installers.
class SceneGame : public TestGame {
public:
    explicit SceneGame(Vantor::TypeRegistry& types) : _scenes(Frames().Loop, types) { StopTicks(); }
    ~SceneGame() { EndServices(); }

    Hand Hand{Frames()};

private:
    Engine::Scenes _scenes; // calls the services in every frame
};
