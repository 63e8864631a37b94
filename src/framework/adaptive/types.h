/*
 * Declares one function, which takes the registry by reference, so a forward declaration is
 * enough.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeAdaptiveItems(TypeRegistry& types);

} // namespace Vantor
