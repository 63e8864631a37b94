#pragma once

#include "core/json/json_writer.h"
#include "core/types/types.h"

#include <functional>

namespace Vantor {

// Writes values as JSON documents and reads them back, by the descriptions of their types:
//
//     JsonSerializer json(types);
//     std::string text = json.Write(order, JsonLayout::Indented);
//     json.Read(text, order);
//
// docs/types.md shows what the documents look like.
class JsonSerializer {
public:
    explicit JsonSerializer(TypeRegistry& types) : _types(types) {}

    template <class T> std::string Write(const T& value, JsonLayout layout = JsonLayout::Compact) const {
        JsonWriter writer(layout);
        WriteValue(writer, _types.Value<T>(), &value);
        return writer.Take();
    }

    // Reading changes what the document mentions and leaves the rest of the value alone. A document that does not fit
    // throws FormatError, which names the place: "items[3].reward.amount: Expected Integer but found String".
    template <class T> void Read(std::string_view text, T& value) const { ReadText(text, _types.Value<T>(), &value); }
    template <class T> void ReadTree(const Json& tree, T& value) const { ReadValue(tree, _types.Value<T>(), &value); }

    // The same for values that only their description knows.
    void WriteValue(JsonWriter& writer, const ValueType& type, const void* value) const;
    void ReadValue(const Json& tree, const ValueType& type, void* value) const;

private:
    void ReadText(std::string_view text, const ValueType& type, void* value) const;

    TypeRegistry& _types;
};

// A mark for record types that have a say in their documents. The migration of old saves works through it.
struct JsonHooks {
    std::function<void(Json& document)> BeforeReading = {};    // changes the tree that a record is then read from
    std::function<void(JsonWriter& writer)> AfterMembers = {}; // writes more members behind the record's own
};

// An object of a class that this build does not know, or whose document is faulty, kept as it came. Where such objects
// may come, a described class derives from this and from the class that is asked for. It stands in for them, and they
// are written back unchanged:
//
//     struct UnknownSegment : ISegment, UnknownRecord {};
struct UnknownRecord {
    virtual ~UnknownRecord() = default;
    RawJson Document;
};

} // namespace Vantor
