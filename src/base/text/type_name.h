#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>
#include <typeinfo>

namespace Vantor {

// What messages call a class: "FinanceModel", "LazyBinding<IMoneyFxTarget>"; no namespaces.
std::string TypeName(const std::type_info& type);

namespace Detail {
std::string TypeNameIn(std::string_view function);
}

// The same for a class that may be only declared so far.
template <class T> std::string TypeName() { return Detail::TypeNameIn(__PRETTY_FUNCTION__); }

} // namespace Vantor
