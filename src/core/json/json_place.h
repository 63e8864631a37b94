#pragma once

#include "base/error.h"

#include <string>
#include <string_view>

// What the serializer's reading and its writing have in common.
namespace Vantor::Detail {

constexpr std::string_view TypeMember = "$type";
constexpr std::string_view Module = "Driftmill"; // follows full names: "Client.Shop.Bank, Driftmill"

// Where in a document a value stands.
struct Place {
    const Place* Above = nullptr;
    std::string_view Name = {};   // in an object
    std::size_t Index = 0;        // in an array
    const void* Object = nullptr; // or, while writing, the object that a pointer leads to

    // "items[3].reward.amount: "; empty for the whole document.
    std::string Text() const {
        std::string text;
        for (const Place* place = this; place->Above; place = place->Above) {
            if (place->Name.data())
                text.insert(0, "." + std::string(place->Name));
            else if (!place->Object)
                text.insert(0, "[" + std::to_string(place->Index) + "]");
        }
        return text.empty() ? text : text.substr(text.starts_with('.')) + ": ";
    }
};

inline InvalidOperationError NotDescribed(const std::string& type, const Place& place) {
    return InvalidOperationError(place.Text() + type + " is not described");
}

} // namespace Vantor::Detail
