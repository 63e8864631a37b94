#pragma once

#include "base/namespace.h"

#include <nlohmann/json_fwd.hpp>

#include <optional>
#include <string>
#include <string_view>

// A type with a JSON form of its own has two functions beside its declaration:
//
//     void WriteJson(JsonWriter& json, const T& value);
//     void ReadJson(const Json& json, T& value);       // throws FormatError when it finds something else
//
// One whose empty value is written as null also has IsEmpty(), so that a null in a document can empty a member.
// Everything else is written by its description.
namespace Vantor {

// A parsed JSON document or a part of one. Its members keep their order.
using Json = nlohmann::ordered_json;

class JsonWriter;

// How many objects and arrays may stand inside each other, in texts that are written and in texts that are read.
inline constexpr int MaxJsonDepth = 256;

// A number, or the text "NaN", "Infinity" or "-Infinity": JSON has no numbers for these.
std::optional<double> ToNumber(const Json& json);

// For messages: what stands in the document ("String", "Integer", "Null", "StartArray"), and its text, which is empty
// for null, arrays and objects.
std::string_view KindName(const Json& json);
std::string PlainText(const Json& json);

} // namespace Vantor
