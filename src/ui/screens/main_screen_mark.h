#pragma once

#include "base/namespace.h"

namespace Vantor {

// Marks the screen that lies under all others while the player is on an island, for those who cannot know its class:
//
//     if (_screens.IsOnTop<IMainScreen>()) …
class IMainScreen {
public:
    virtual ~IMainScreen() = default;
};

} // namespace Vantor
