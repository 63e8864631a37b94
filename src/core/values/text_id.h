#pragma once

#include "core/json/json_forms.h"

#include <compare>
#include <concepts>
#include <functional>
#include <string>
#include <string_view>

namespace Vantor {

// What all ids have in common, whatever they are ids of.
class AnyTextId {
public:
    const std::string& Id() const { return _id; }
    bool IsEmpty() const { return _id.empty(); }

protected:
    AnyTextId() = default;
    explicit AnyTextId(std::string id);

    void Write(JsonWriter& json) const;
    static std::string Read(const Json& json, std::string_view typeName);

private:
    std::string _id;
};

// The base of ids: values that wrap one text, compared and ordered byte by byte. Each kind of id is a class of its own,
// so that a building's id is never taken for a currency's:
//
//     struct BankCategory : TextId<BankCategory> {
//         static constexpr std::string_view TypeName = "Vantor.Client.Finance.Types.BankCategory";
//         using TextId::TextId;
//     };
//
// Documents hold the text. The default value is the empty id, which documents show as null.
template <class Kind> class TextId : public AnyTextId {
public:
    TextId() = default;
    explicit TextId(std::string id) : AnyTextId(std::move(id)) {} // throws ArgumentError for an empty text

    friend bool operator==(const Kind& a, const Kind& b) { return a.Id() == b.Id(); }
    friend bool operator==(const Kind& a, std::string_view b) { return a.Id() == b; }
    friend std::strong_ordering operator<=>(const Kind& a, const Kind& b) { return a.Id() <=> b.Id(); }

    friend std::string ToText(const Kind& id) { return id.Id(); }
    friend void WriteJson(JsonWriter& json, const Kind& id) { id.Write(json); }
    friend void ReadJson(const Json& json, Kind& id) {
        std::string text = TextId::Read(json, Kind::TypeName);
        id = text.empty() ? Kind() : Kind(std::move(text));
    }
};

} // namespace Vantor

template <std::derived_from<Vantor::AnyTextId> Id> struct std::hash<Id> {
    std::size_t operator()(const Id& id) const { return id.IsEmpty() ? 0 : std::hash<std::string>()(id.Id()); }
};
