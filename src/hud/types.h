/*
 * Declares the single call that registers the HUD's behaviours.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeHud(TypeRegistry& types);

} // namespace Client
