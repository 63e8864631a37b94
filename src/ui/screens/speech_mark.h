#pragma once

#include "base/namespace.h"

namespace Vantor {

// Marks the screens on which somebody speaks, for those who are not to get between the player and the words.
class ISpeech {
public:
    virtual ~ISpeech() = default;
};

} // namespace Vantor
