#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>

namespace Vantor {

// The parts of a class's name as documents give it.
struct TypeNameInfo {
    std::string AssemblyQualifiedName; // "Client.Shop.Bank, Driftmill"
    std::string FullTypeName;          // "Client.Shop.Bank"
    std::string TypeName;              // "Bank"

    // A comma or dot at the very start divides nothing.
    static TypeNameInfo From(std::string_view name) {
        const std::size_t comma = name.find(',');
        const std::string full(comma == 0 ? name : name.substr(0, comma));
        const std::size_t dot = full.rfind('.');
        return {std::string(name), full, dot == 0 || dot == full.npos ? full : full.substr(dot + 1)};
    }
};

} // namespace Vantor
