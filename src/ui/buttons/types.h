/*
 * Declares the call that registers the button behaviours; a forward declaration suffices for its
 * reference parameter.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeButtons(TypeRegistry& types);

} // namespace Vantor
