#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// What the features rely on in their definitions. Every build checks these.
std::vector<ContentRule> ContentRules();

} // namespace Client
