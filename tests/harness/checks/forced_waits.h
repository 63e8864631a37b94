#pragma once

#include "base/event.h"

class RealGame;

// Sees to it that no lesson keeps the player before a locked screen with nothing to tap: the test fails when that lasts
// for more than eight seconds.
class ForcedWaits {
public:
    explicit ForcedWaits(RealGame& game);

private:
    void Watch();

    RealGame& _game;
    double _waiting = 0, _free = 0; // seconds
    Vantor::Subscription _watching;
};
