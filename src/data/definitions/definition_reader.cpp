#include "data/definitions/definition_reader.h"

#include "base/math/big_int.h"
#include "base/text/text.h"
#include "core/collections.h"
#include "core/json/json_parser.h"
#include "core/json/json_serializer.h"
#include "core/text/strings.h"
#include "data/definitions/record_visit.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <unordered_set>

namespace Vantor {

namespace {

// Where the game's own reader passes things over or stops at the first fault, this one names them all.
class DefinitionReader {
public:
    DefinitionReader(TypeRegistry& types, std::string_view table, std::vector<std::string>& faults)
        : _types(types), _json(types), _table(table), _faults(faults) {}

    std::optional<IDbCollection> Table(const Json& document) {
        const auto typeName = document.find("typeName");
        const Type* type = typeName == document.end() ? nullptr : _types.GetType(PlainText(*typeName));
        if (!type || !type->CanMake() || !type->Is(_types.Get<IDbEntity>())) {
            AddFault("Needs a \"typeName\" that is a class of definitions");
            return {};
        }
        if (type->Name() != _table) AddFault(Text::Format("The file must be named after its class, {0}", type->Name()));

        std::vector<IDbCollection::Entry> entries;
        for (const auto& [name, value] : document.items()) {
            if (StandsTwice(document, name, value)) AddFault(Text::Format("\"{0}\" stands there twice", name));
            if (name == "items" && value.is_array())
                entries = Rows(*type, value);
            else if (name != "typeName")
                AddFault(
                    Text::Format(name == "items" ? "\"{0}\" needs to be an array" : "A table has no \"{0}\"", name));
        }
        return IDbCollection(*type, std::move(entries));
    }

private:
    std::vector<IDbCollection::Entry> Rows(const Type& type, const Json& rows) {
        std::vector<IDbCollection::Entry> entries;
        std::unordered_set<std::string> ids;
        for (const Json& row : rows) {
            const auto number = &row - &rows.front() + 1;
            if (!row.is_object() || ClassOf(row, type) != &type) {
                AddFault(Text::Format("Row {0} is not a {1}", number, type.Name()));
                continue;
            }
            void* object = type.Make();
            IDbCollection::Entry entry(static_cast<const IDbEntity*>(type.CastTo(_types.Get<IDbEntity>(), object)));
            _row = entry.get();
            Members(type, row, object, {});
            if (entry->Id.IsEmpty())
                AddFault(Text::Format("Row {0} has no id", number));
            else if (!ids.insert(entry->Id.Id()).second)
                AddFault(Text::Format("Two rows have the id '{0}'", entry->Id));
            else
                entries.push_back(std::move(entry));
        }
        return entries;
    }

    void Members(const Type& type, const Json& json, void* object, const RecordPlace& place) {
        for (const Member& member : type.Members()) {
            const auto found = json.find(member.JsonName);
            if (!member.InDocuments || found == json.end()) continue;
            Value(*member.Value, *found, member.Of(object), {.Above = &place, .Name = member.JsonName});
        }
        for (const auto& [name, value] : json.items()) {
            const RecordPlace own{.Above = &place, .Name = name};
            if (StandsTwice(json, name, value)) AddFault(own, "Stands there twice");
            const auto isIt = [&](const Member& member) { return member.InDocuments && member.JsonName == name; };
            if (name != "$type" && std::ranges::none_of(type.Members(), isIt)) {
                AddFault(own, Text::Format("{0} has no such member", type.Name()));
            }
        }
    }

    void Value(const ValueType& type, const Json& json, void* value, const RecordPlace& place) {
        if (type.Kind == ValueKind::Record && json.is_object()) return Members(*type.Class, json, value, place);
        if (type.Kind == ValueKind::Pointer && json.is_object()) return Object(type, json, value, place);
        if (type.Kind == ValueKind::Optional && !json.is_null()) {
            return Value(*type.Element, json, type.Emplace(value), place);
        }
        if (type.Kind == ValueKind::List && json.is_array()) {
            type.Resize(value, 0); // so that all elements are new ones
            type.Resize(value, json.size());
            for (std::size_t i = 0; i < json.size(); ++i) {
                Value(*type.Element, json[i], type.At(value, i), {.Above = &place, .Index = i});
            }
            return;
        }
        if (*type.Native == typeid(BigInt)) return BigNumber(json, *static_cast<BigInt*>(value), place);
        try {
            _json.ReadValue(json, type, value);
        } catch (const Error& error) {
            AddFault(place, error.what());
        }
    }

    // A price, a reward: an object that says of which class it is.
    void Object(const ValueType& pointer, const Json& json, void* value, const RecordPlace& place) {
        const Type* type = ClassOf(json, *pointer.Class);
        if (!type) {
            const auto names = SelectToArray(_types.EnumerateBelow(*pointer.Class), &Type::Name);
            return AddFault(place, Text::Format("Needs a \"$type\": {0}", Text::JoinToString(names, ", ")));
        }
        void* object = type->Make();
        pointer.Assign(value, type->CastTo(*pointer.Class, object));
        Members(*type, json, object, place);
    }

    // The short name will do, except where two classes share it. An object need not say its class where only one fits.
    const Type* ClassOf(const Json& json, const Type& asked) {
        const auto name = json.find("$type");
        if (name == json.end()) return _types.EnumerateBelow(asked).size() == 1 && asked.CanMake() ? &asked : nullptr;
        const Type* type = _types.GetType(PlainText(*name));
        if (!type) type = _types.FindBelow(asked, PlainText(*name));
        return type && type->CanMake() && type->Is(asked) ? type : nullptr;
    }

    void BigNumber(const Json& json, BigInt& value, const RecordPlace& place) {
        if (const auto number = BigInt::Parse(PlainText(json)))
            value = *number;
        else
            AddFault(place, "Needs a whole number, in quotes when it has more than 19 digits");
    }

    void AddFault(std::string_view fault) { _faults.push_back(Text::Format("{0}: {1}", _table, fault)); }
    void AddFault(const RecordPlace& place, std::string_view fault) {
        _faults.push_back(DescribeFault(*_row, place, fault));
    }

    TypeRegistry& _types;
    JsonSerializer _json;
    std::string_view _table;
    std::vector<std::string>& _faults;
    const IDbEntity* _row = nullptr; // that is being read
};

} // namespace

std::optional<IDbCollection> ReadDefinitions(
    TypeRegistry& types, std::string_view name, std::string_view text, std::vector<std::string>& faults) {
    try {
        return DefinitionReader(types, name, faults).Table(ParseJson(text));
    } catch (const Error& error) {
        faults.push_back(Text::Format("{0}: {1}", name, error.what()));
        return {};
    }
}

} // namespace Vantor
