#pragma once

namespace Engine {

// Has the device tremble for a moment, if it can.
void Vibrate();

} // namespace Engine
