#pragma once

#include "engine/canvas/graphics/image.h"

#include <string>

namespace Client {

enum class SlotActiveType { None = 0, NotReceived = 1, Current = 2, Received = 3 };

// What the window shows of one day.
struct SlotViewModel {
    Engine::Asset<Engine::Sprite> Icon; // may be empty
    std::string TxtDay, TxtRewardValue;
    SlotActiveType Type = SlotActiveType::None;
};

} // namespace Client
