#include "core/json_parser.h"

#include "base/error.h"

#include <nlohmann/json.hpp>

namespace Vantor {

namespace {

// Builds the tree from what the library finds in the text. The library's own builder compares each name of an object
// with all names before it and copies the object whenever it grows; it also goes as deep as the text does.
class TreeBuilder {
public:
    explicit TreeBuilder(Json& root) : _root(root) {}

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

    bool parse_error(std::size_t, const std::string&, const Json::exception& error) {
        const std::string_view message = error.what(); // "[json.exception.parse_error.101] parse error at line 1, …"
        throw FormatError(std::string(message.substr(message.find("] ") + 2)));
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
            if (_open.size() == MaxJsonDepth) throw FormatError("Too many objects inside each other");
            _open.push_back(added);
        }
        return true;
    }
    bool Close() {
        _open.pop_back();
        return true;
    }

    Json& _root;
    std::vector<Json*> _open;
    std::string _name;
};

} // namespace

Json ParseJson(std::string_view text) {
    Json tree;
    TreeBuilder builder(tree);
    Json::sax_parse(text.begin(), text.end(), &builder); // passes the mark over and ends at a zero byte
    return tree;
}

} // namespace Vantor
