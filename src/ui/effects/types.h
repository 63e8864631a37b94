/*
 * Declares the function that registers the effect behaviours and their fields.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeEffects(TypeRegistry& types);

} // namespace Vantor
