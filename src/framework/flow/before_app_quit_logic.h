#pragma once

namespace Vantor {

// A service that has a last word when the player leaves, before the game is saved.
class IBeforeAppQuitLogic {
public:
    virtual ~IBeforeAppQuitLogic() = default;
    virtual void OnBeforeAppQuitLogic() = 0;
};

} // namespace Vantor
