#pragma once

namespace Vantor {

// A control that code can click: the lock does so for the one target that it leaves to the player.
class IManualClick {
public:
    virtual ~IManualClick() = default;
    virtual void DoClick() = 0;
};

} // namespace Vantor
