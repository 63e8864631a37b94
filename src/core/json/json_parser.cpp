#include "core/json/json_parser.h"

#include "base/error.h"
#include "base/text/format.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Vantor {

namespace {

FormatError ErrorAt(std::string_view text, std::size_t position, std::string_view message) {
    const std::string_view before = text.substr(0, position);
    const auto line = std::ranges::count(before, '\n') + 1;
    const auto column = before.size() - (before.rfind('\n') + 1) + 1; // in bytes
    return FormatError(Text::Format("line {0}, column {1}: {2}", line, column, message));
}

// Where the text opens one object or array too many.
std::size_t FindTooDeep(std::string_view text) {
    bool isQuoted = false;
    int depth = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        if (character == '"') isQuoted = !isQuoted;
        if (isQuoted && character == '\\') ++i;
        if (isQuoted) continue;
        if (character == '}' || character == ']') --depth;
        if ((character == '{' || character == '[') && ++depth > MaxJsonDepth) return i;
    }
    return text.size();
}

// Builds the tree from what the library finds in the text. The library's own builder compares each name of an object
// with all names before it and copies the object whenever it grows; it also goes as deep as the text does.
class TreeBuilder {
public:
    TreeBuilder(std::string_view text, Json& root) : _text(text), _root(root) {}

    bool null() { return Add(nullptr); }
    bool boolean(bool value) { return Add(value); }
    bool number_integer(Json::number_integer_t value) { return Add(value); }
    bool number_unsigned(Json::number_unsigned_t value) { return Add(value); }
    bool number_float(Json::number_float_t value, const std::string&) { return Add(value); }
    bool string(const std::string& value) { return Add(value); }
    bool binary(const Json::binary_t&) { return false; } // no part of a text
    bool key(std::string& name) {
        _name = name;
        return true;
    }

    bool start_object(std::size_t) {
        Add(Json::object());
        _open.back()->get_ref<Json::object_t&>().reserve(8);
        return true;
    }
    bool start_array(std::size_t) { return Add(Json::array()); }
    bool end_object() { return Close(); }
    bool end_array() { return Close(); }

    // `readSoFar` counts the character that did not fit.
    bool parse_error(std::size_t readSoFar, const std::string&, const Json::exception& error) {
        // "[json.exception.parse_error.101] parse error at line 1, column 3: syntax error …; last read: '…'"
        std::string_view message = error.what();
        const bool isSyntax = message.find("parse error") != std::string_view::npos;
        message = message.substr(message.find(": ") + 2);
        message = message.substr(0, message.find("; last read")); // may be long, and no UTF-8
        throw ErrorAt(_text, readSoFar - 1, isSyntax ? message : "a number is out of range");
    }

private:
    template <class T> bool Add(T&& value) {
        Json* added = &_root;
        if (_open.empty()) {
            _root = std::forward<T>(value);
        } else if (auto* members = _open.back()->get_ptr<Json::object_t*>()) {
            added = &members->emplace_back(std::move(_name), std::forward<T>(value)).second;
        } else {
            added = &_open.back()->get_ref<Json::array_t&>().emplace_back(std::forward<T>(value));
        }
        if (added->is_structured()) {
            if (_open.size() == MaxJsonDepth)
                throw ErrorAt(_text, FindTooDeep(_text), "too many objects inside each other");
            _open.push_back(added);
        }
        return true;
    }
    bool Close() {
        _open.pop_back();
        return true;
    }

    std::string_view _text;
    Json& _root;
    std::vector<Json*> _open;
    std::string _name;
};

} // namespace

Json ParseJson(std::string_view text) {
    Json tree;
    TreeBuilder builder(text, tree);
    Json::sax_parse(text.begin(), text.end(), &builder); // passes the mark over and ends at a zero byte
    return tree;
}

bool StandsTwice(const Json& object, const std::string& name, const Json& member) {
    const auto first = object.find(name);
    return first != object.end() && &*first != &member;
}

} // namespace Vantor
