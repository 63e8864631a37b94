/*
 * Offers one call that enters the dormant controls in a TypeRegistry.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeDormantUI(TypeRegistry& types);

} // namespace Vantor
