/*
 * Declares the call that registers the event queue's scene types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantAnalytics(TypeRegistry& types);

} // namespace Client
