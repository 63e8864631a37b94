/*
 * Answers small questions about a JSON value for the code that reads documents and words their
 * errors: which number it stands for, what kind it is and how it looks as text.
 */
#include "core/json/json_forms.h"

#include <nlohmann/json.hpp>

#include <limits>

namespace Vantor {

std::optional<double> ToNumber(const Json& json) {
    if (json.is_number()) return json.get<double>();
    constexpr double infinity = std::numeric_limits<double>::infinity();
    if (json == "Infinity") return infinity;
    if (json == "-Infinity") return -infinity;
    // Other texts are no numbers, not even "12", and give an empty result.
    if (json == "NaN") return std::numeric_limits<double>::quiet_NaN();
    return {};
}

std::string_view KindName(const Json& json) {
    switch (json.type()) {
    case Json::value_t::object: return "StartObject";
    case Json::value_t::array: return "StartArray";
    case Json::value_t::string: return "String";
    case Json::value_t::boolean: return "Boolean";
    case Json::value_t::number_integer:
    case Json::value_t::number_unsigned: return "Integer";
    case Json::value_t::number_float: return "Float";
    default: return "Null";
    }
}

std::string PlainText(const Json& json) {
    if (json.is_null() || json.is_structured()) return {};
    // dump() would put quotes around a string and escape it, so strings are taken as they are.
    return json.is_string() ? json.get<std::string>() : json.dump();
}

} // namespace Vantor
