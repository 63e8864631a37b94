/*
 * Offers the registration of the UI's animation types without pulling in their headers.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeAnimations(TypeRegistry& types);

} // namespace Vantor
