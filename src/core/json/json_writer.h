#pragma once

#include "core/json/json_forms.h"

#include <string>
#include <string_view>

namespace Vantor {

enum class JsonLayout { Compact, Indented };

// Writes a JSON text value by value, with commas, quotes and indents of its own. Inside an object a Key stands before
// every value.
class JsonWriter {
public:
    explicit JsonWriter(JsonLayout layout = JsonLayout::Compact) : _indented(layout == JsonLayout::Indented) {}

    void BeginObject();
    void Key(std::string_view name);
    void EndObject();
    void BeginArray();
    void EndArray();

    void Text(std::string_view text); // bytes that are not UTF-8 become replacement characters
    void Integer(long long number);
    void Number(double number); // the shortest text that reads back as the same number
    void Number(float number);
    void Bool(bool value);
    void Null();
    void Tree(const Json& json); // a whole document or part of one, as it is

    std::string Take() { return std::move(_text); }

private:
    void BeginValue();
    void Begin(char bracket);
    void End(char bracket);
    void NewLine();
    void Quote(std::string_view text);
    template <class T> void Float(T number);

    std::string _text;
    int _depth = 0;
    bool _indented;
    bool _afterKey = false;
    bool _afterValue = false; // a value stands before this one in the same object or array
};

} // namespace Vantor
