/*
 * Offers one call that enters the controls in a TypeRegistry.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeControls(TypeRegistry& types);

} // namespace Vantor
