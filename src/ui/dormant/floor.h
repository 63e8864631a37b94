#pragma once

namespace Vantor {

class TypeRegistry;

// Controls that no window has, and helpers that none calls. A control wakes when a layout names it.
void DescribeDormantUI(TypeRegistry& types);

} // namespace Vantor
