// The half of JsonSerializer that fills values from a document.
#include "base/log.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/json/json_parser.h"
#include "core/json/json_place.h"
#include "core/json/json_serializer.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <limits>

namespace Vantor {

namespace {

using namespace Detail;

// One pass of reading. Value picks the method for the kind of value, and records, lists, maps,
// optionals and pointers come back to it for their parts. The place grows by one link per level
// and becomes text only when an error is raised. Failure leaves by exception without undoing
// anything: the members of a record that were filled before the faulty one keep their new values.
class Reading {
public:
    // `own` is a tree that hooks may change in place, when it is the document of a record.
    explicit Reading(TypeRegistry& types, Json* own = nullptr)
        : _types(types), _unknown(types.Get<UnknownRecord>()), _own(own) {}

    // Null gets an answer of its own here just for Text, Optional and Pointer; Bool, for example,
    // refuses it. Members of a record are filtered earlier, in FillMembers, so a null there mostly
    // does not get this far.
    void Value(const ValueType& type, const Json& json, void* value, const Place& place) {
        switch (type.Kind) {
        case ValueKind::Bool:
            if (!json.is_boolean()) throw Unexpected("Boolean", json, place);
            *static_cast<bool*>(value) = json.get<bool>();
            return;
        case ValueKind::Integer: return Integer(type, json, value, place);
        case ValueKind::Number: return Number(type, json, value, place);
        case ValueKind::Text:
            if (json.is_null()) return static_cast<std::string*>(value)->clear();
            *static_cast<std::string*>(value) = String(json, place);
            return;
        case ValueKind::Enum: return EnumValue(type, json, value, place);
        case ValueKind::Special: return Special(type, json, value, place);
        case ValueKind::Record: return Record(*type.Class, json, value, place);
        case ValueKind::List: return List(type, json, value, place);
        case ValueKind::Map: return Map(type, json, value, place);
        case ValueKind::Optional:
            if (json.is_null()) return type.Clear(value);
            // The element is put in place before it is read, because Value needs an address to
            // write to.
            return Value(*type.Element, json, type.Emplace(value), place);
        case ValueKind::Pointer:
            if (json.is_null()) return type.Clear(value);
            // The new object is complete before Assign is called, so a document that fails leaves
            // the pointer with what it held before. Object gives up ownership of what it returns,
            // and Assign takes it over.
            return type.Assign(value, Object(*type.Class, json, place));
        // A reference keeps what it has, whatever the document says. The writing half matches
        // this: it leaves such members out and writes null elsewhere.
        case ValueKind::Reference: return;
        }
    }

private:
    static FormatError Unexpected(std::string_view expected, const Json& found, const Place& place) {
        return FormatError(Text::Format("{0}Expected {1} but found {2}", place.Text(), expected, KindName(found)));
    }
    static const std::string& String(const Json& json, const Place& place) {
        if (const auto* text = json.get_ptr<const std::string*>()) return *text;
        throw Unexpected("String", json, place);
    }
    static const Json::object_t& Members(const Json& json, const Place& place) {
        if (const auto* members = json.get_ptr<const Json::object_t*>()) return *members;
        throw Unexpected("StartObject", json, place);
    }

    static FormatError OutOfRange(const Json& number, const Place& place) {
        return FormatError(Text::Format("{0}{1} is out of range", place.Text(), PlainText(number)));
    }

    static void Integer(const ValueType& type, const Json& json, void* value, const Place& place) {
        // Signed and unsigned integers both pass this test; 3.0 is a floating-point number to the
        // parser and is refused.
        if (!json.is_number_integer()) throw Unexpected("Integer", json, place);
        constexpr std::uint64_t highest = std::numeric_limits<long long>::max();
        // The tree can hold unsigned numbers above the range of long long. 9223372036854775808
        // would turn negative in the conversion below and could then pass as a valid value, so it
        // has to be caught first.
        const bool beyond = json.is_number_unsigned() && json.get<std::uint64_t>() > highest;
        if (beyond || !type.SetInteger(value, json.get<long long>())) throw OutOfRange(json, place);
    }

    static void Number(const ValueType& type, const Json& json, void* value, const Place& place) {
        const auto number = ToNumber(json);
        if (!number) throw Unexpected("Float", json, place);
        if (!type.SetNumber(value, *number)) throw OutOfRange(json, place);
    }

    static void EnumValue(const ValueType& type, const Json& json, void* value, const Place& place) {
        if (type.Enum->Flags) {
            if (!json.is_array()) {
                throw FormatError(Text::Format("{0}StartArray required but found {1}", place.Text(), KindName(json)));
            }
            long long flags = 0;
            // The names are combined bit by bit: names for 1 and 4 give 5, and an empty array
            // gives 0. A name that the enum does not know adds nothing, so a flag that has since
            // been removed does not make the document unreadable.
            for (const Json& name : json) flags |= type.Enum->Parse(PlainText(name)).value_or(0);
            type.SetInteger(value, flags);
        } else if (json.is_number_integer()) {
            // The writer puts out a number when a value of the enum has no name, so numbers must
            // be accepted here too.
            Integer(type, json, value, place);
        } else if (const auto parsed = type.Enum->Parse(String(json, place), true);
            !parsed || !type.SetInteger(value, *parsed)) {
            throw FormatError(
                Text::Format("{0}Unknown enum ({1}) value: '{2}'", place.Text(), type.Enum->TypeName, PlainText(json)));
        }
    }

    static void Special(const ValueType& type, const Json& json, void* value, const Place& place) {
        try {
            // The type's own reader is not told the place, so both handlers put it before the
            // message. The first also passes on the cause that the error carries.
            type.Read(json, value);
        } catch (const Error& error) {
            throw FormatError(place.Text() + error.what(), error.Cause());
        } catch (const Json::exception& error) { // a form that took something for granted
            throw FormatError(place.Text() + error.what());
        }
    }

    void List(const ValueType& type, const Json& json, void* list, const Place& place) {
        if (!json.is_array()) throw Unexpected("StartArray", json, place);
        type.Resize(list, 0); // so that all elements are new ones
        // The full size is set before the first element is read, so no element moves while its
        // address is in use.
        type.Resize(list, json.size());
        for (std::size_t i = 0; i < json.size(); ++i) {
            // The new link lives on the stack until this call returns and points to the one above,
            // so a Place must not be kept beyond the call it was passed to.
            Value(*type.Element, json[i], type.At(list, i), {.Above = &place, .Index = i});
        }
    }

    void Map(const ValueType& type, const Json& json, void* map, const Place& place) {
        const Json::object_t& members = Members(json, place);
        // Members has already refused anything but an object, so a value of the wrong kind leaves
        // the old entries alone. A fault in a later entry does not bring them back.
        type.Clear(map);
        for (const auto& [key, value] : members) {
            const Place own{.Above = &place, .Name = key};
            // Insert turns the text of the key into the map's key type and gives the address for
            // the value, or null when the text does not fit that type.
            void* entry = type.Insert(map, key);
            if (!entry) throw FormatError(own.Text() + "Not a key");
            Value(*type.Element, value, entry, own);
        }
    }

    // A record that a member, a list or the caller holds by value.
    void Record(const Type& type, const Json& json, void* object, const Place& place) {
        // Memory for exactly this class is already there, so even a derived class cannot be
        // accepted. A name that leads to no type gives null and is refused as well; a document
        // without a name passes.
        if (const std::string* name = TypeNameIn(json, place); name && FindType(*name) != &type) {
            throw FormatError(Text::Format("{0}'{1}' cannot be a {2}", place.Text(), *name, type.FullName()));
        }
        Fill(type, json, object, place);
    }

    // A new object of the class that its document names, as the class that a pointer asks for.
    void* Object(const Type& base, const Json& json, const Place& place) {
        const Type& type = ClassOf(json, base, place);
        try {
            return Object(type, base, json, place);
        } catch (const Error& error) {
            const Type* standIn = type.Is(_unknown) ? nullptr : FindStandIn(base);
            if (!standIn) throw;
            Log::Error("A part of the document is left as it is. {0}", error.what());
            return Object(*standIn, base, json, place);
        }
    }

    void* Object(const Type& type, const Type& base, const Json& json, const Place& place) {
        const auto destroy = [&](void* object) { type.Destroy(object); };
        // The guard destroys the half-filled object if reading throws. It has to hold the address
        // that Make returned, since Destroy works on the whole object of this class.
        std::unique_ptr<void, decltype(destroy)> object(type.Make(), destroy);
        if (type.Is(_unknown))
            ReadJson(json, static_cast<UnknownRecord*>(type.CastTo(_unknown, object.get()))->Document);
        else
            Fill(type, json, object.get(), place);
        // The cast comes last because the part that belongs to the base may have another address
        // than the object itself. From here on the caller owns the object.
        return type.CastTo(base, object.release());
    }

    const Type& ClassOf(const Json& json, const Type& base, const Place& place) {
        const std::string* name = TypeNameIn(json, place);
        const Type* type = name ? FindType(*name) : &base;
        // Without a name the class of the pointer itself is meant, provided that objects of it can
        // be made. The writer relies on this when it leaves the name out.
        if (type && type->CanMake() && type->Is(base)) return *type;
        if (const Type* standIn = FindStandIn(base)) return *standIn;

        // Getting here without a name means that the base class cannot be made, so the document
        // would have had to name a class.
        if (!name)
            throw FormatError(Text::Format("{0}The \"$type\" of this {1} is missing", place.Text(), base.FullName()));
        // The class is known but is not below the base or cannot be made.
        if (type) throw FormatError(Text::Format("{0}'{1}' cannot be a {2}", place.Text(), *name, base.FullName()));
        throw FormatError(
            Text::Format(name->starts_with('#') ? "{0}Type is not found with id='{1}'" : "{0}Cannot find type '{1}'",
                place.Text(), *name));
    }

    // What an object says about its class; null when it says nothing.
    static const std::string* TypeNameIn(const Json& json, const Place& place) {
        const Json::object_t& members = Members(json, place);
        // Only the first member counts as the type name, which is why the writer puts it first. In
        // {"a": 1, "$type": "X"} the object says nothing about its class, and FillMembers then
        // treats "$type" like any other name.
        return !members.empty() && members.front().first == TypeMember ? &String(members.front().second, place)
                                                                       : nullptr;
    }
    const Type* FindType(const std::string& name) {
        // The leading '#' alone decides whether the text is a short id or a full name.
        return name.starts_with('#') ? _types.FindShortId(name) : _types.GetType(name);
    }

    const Type* FindStandIn(const Type& base) {
        const auto all = _types.EnumerateBelow(base);
        const auto found = std::ranges::find_if(all, [&](const Type* type) { return type->Is(_unknown); });
        return found == all.end() ? nullptr : *found;
    }

    // Runs the hook, if there is one, and then fills the members from the tree it leaves behind.
    // The class was chosen before this point, so a hook that changes "$type" no longer affects
    // which class is made.
    void Fill(const Type& type, const Json& json, void* object, const Place& place) {
        const auto* hooks = type.Get<JsonHooks>();
        if (!hooks || !hooks->BeforeReading) return FillMembers(type, json, object, place);
        std::optional<Json> copy; // a stand-in may still need the document as it came
        // Addresses are compared, not contents: only the root tree that ReadText parsed itself may
        // be changed in place, which saves copying a whole document. Other trees are const and are
        // copied. The copy is declared outside the try block because FillMembers still reads from
        // it.
        Json& document = &json == _own ? *_own : copy.emplace(json);
        try {
            hooks->BeforeReading(document);
        } catch (const Json::exception& error) { // a hook that took something for granted
            throw FormatError(place.Text() + error.what());
        }
        FillMembers(type, document, object, place);
    }

    void FillMembers(const Type& type, const Json& json, void* object, const Place& place) {
        // This is checked before any member is looked at, so that even an empty document fails for
        // a class without a description.
        if (!type.IsDescribed()) throw NotDescribed(type.FullName(), place);
        const std::vector<Member>& known = type.Members();
        auto next = known.begin(); // documents mostly keep the order of the description
        for (const auto& [name, value] : Members(json, place)) {
            // The search goes on behind the last match, so a document in the usual order finds its
            // members at once. With members a, b, c and a document a, c, b, the search for b
            // starts at the end, fails, and FindMember finds it from the beginning; the next
            // search then starts at c.
            auto member = std::ranges::find(next, known.end(), name, &Member::JsonName);
            if (member == known.end()) member = FindMember(known, name);
            // Unknown names are skipped and do not move the position, and "$type" passes through
            // here in the same way.
            if (member == known.end()) continue;
            next = member + 1;
            // A null for a member that cannot take one counts as not mentioned, and the member
            // keeps its value.
            if (member->InDocuments && (!value.is_null() || member->Value->TakesNull)) {
                Value(*member->Value, value, member->Of(object), {.Above = &place, .Name = name});
            }
        }
    }

    // Letter case matters only between members that differ in nothing else.
    static std::vector<Member>::const_iterator FindMember(const std::vector<Member>& known, const std::string& name) {
        // An exact match anywhere goes before a loose one. If both "Id" and "id" are described,
        // each name finds its own member; if only "Id" is, "ID" leads to it too.
        const auto exact = std::ranges::find(known, name, &Member::JsonName);
        if (exact != known.end()) return exact;
        return std::ranges::find_if(
            known, [&](const Member& own) { return Text::EqualsIgnoreCase(own.JsonName, name); });
    }

    TypeRegistry& _types;
    const Type& _unknown;
    // Null, or the root tree that ReadText owns.
    Json* _own;
};

} // namespace

void JsonSerializer::ReadValue(const Json& tree, const ValueType& type, void* value) const {
    // The tree belongs to the caller, so it is not offered for changes, and records with a hook
    // work on copies.
    Reading(_types).Value(type, tree, value, {});
}

void JsonSerializer::ReadText(std::string_view text, const ValueType& type, void* value) const {
    Json tree = ParseJson(text);
    Reading(_types, type.Kind == ValueKind::Record ? &tree : nullptr).Value(type, tree, value, {});
}

} // namespace Vantor
