/*
 * Declares the call that registers the dormant behaviours.
 */
#pragma once

namespace Vantor {

class TypeRegistry;

void DescribeDormantFramework(TypeRegistry& types);

} // namespace Vantor
