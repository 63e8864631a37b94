#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// What the island knows of video bonuses.
void DescribeChannelComponents(TypeRegistry& types);

} // namespace Client
