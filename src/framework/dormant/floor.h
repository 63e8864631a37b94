#pragma once

namespace Vantor {

class TypeRegistry;

// Effects that nothing shows. Each wakes when a scene or a layout names it.
void DescribeDormantFramework(TypeRegistry& types);

} // namespace Vantor
