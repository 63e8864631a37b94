#pragma once

#include "core/json_forms.h"

#include <string>
#include <string_view>

namespace Vantor {

enum class JsonLayout { Compact, Indented };

// Writes a JSON text value by value, with commas, quotes and indents of its own. Inside an object a Key stands before
// every value.
class JsonWriter {
public:
    explicit JsonWriter(JsonLayout layout = JsonLayout::Compact) : _layout(layout) {}

    void BeginObject();
    void Key(std::string_view name);
    void EndObject();
    void BeginArray();
    void EndArray();

    void Text(std::string_view text);
    void Integer(long long number);
    void Number(double number); // the shortest text that reads back as the same number
    void Number(float number);
    void Bool(bool value);
    void Null();
    void Tree(const Json& json); // a whole document or part of one, as it is

    std::string Take() { return std::move(_text); }

private:
    JsonLayout _layout;
    std::string _text;
};

} // namespace Vantor
