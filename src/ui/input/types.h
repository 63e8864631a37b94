/*
 * Declares the function that registers the input behaviours for layouts.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeInputControls(TypeRegistry& types);

} // namespace Vantor
