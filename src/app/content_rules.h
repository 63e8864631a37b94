#pragma once

#include "data/definitions/content_pack.h"

#include <functional>

namespace Client {

// What the features rely on in their definitions. The build checks these after any change. Some try things out, and
// call `playFrame` to let a sixtieth of a second pass in the scenes.
std::vector<ContentRule> ContentRules(std::function<void()> playFrame);

} // namespace Client
