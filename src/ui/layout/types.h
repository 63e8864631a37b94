/*
 * Declares the function that registers the layout behaviours and their fields.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeLayoutControls(TypeRegistry& types);

} // namespace Vantor
