#pragma once

#include "base/namespace.h"

#include <nlohmann/json_fwd.hpp>

#include <concepts>
#include <string>

namespace Vantor {

// A parsed JSON document or a part of one. Its members keep their order.
using Json = nlohmann::ordered_json;

class JsonWriter;

// A type with a JSON form of its own has the two functions
//     void WriteJson(JsonWriter& json, const T& value);
//     void ReadJson(const Json& json, T& value);       // throws FormatError when it finds something else
// beside its declaration. Everything else is written by its description.
template <class T>
concept HasJsonForm = requires(JsonWriter& writer, const Json& json, const T& value, T& target) {
    WriteJson(writer, value);
    ReadJson(json, target);
};

} // namespace Vantor
