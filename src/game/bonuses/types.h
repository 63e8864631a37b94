#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The tables of video bonuses, and what the island knows of their channels.
void DescribeChannels(TypeRegistry& types);

} // namespace Client
