#include "core/values/text_id.h"

#include "base/error.h"
#include "base/text/format.h"
#include "core/json/json_writer.h"

#include <nlohmann/json.hpp>

namespace Vantor {

AnyTextId::AnyTextId(std::string id) : _id(std::move(id)) {
    if (_id.empty()) throw ArgumentError("An id cannot be empty", "id");
}

void AnyTextId::Write(JsonWriter& json) const { _id.empty() ? json.Null() : json.Text(_id); }

std::string AnyTextId::Read(const Json& json, std::string_view typeName) {
    if (json.is_null()) return {};
    if (json.is_string()) return json.get<std::string>();
    throw FormatError(Text::Format("Expected {0} but found {1} while reading {2}", "String", KindName(json), typeName));
}

} // namespace Vantor
