/*
 * Walks a value together with the description of its type, either to write it as JSON or to fill
 * it from a parsed tree. Each JsonSerializer function makes a Writing or a Reading for one call,
 * and their Value() picks the form by kind and comes back to itself for elements and members. Each
 * step down adds a Place on the stack that links to the one above, which gives errors their path
 * and lets the writer notice an object within itself. Classes come from the TypeRegistry, and
 * their members from Type. What Writing leaves out or names must match what Reading assumes.
 */
#include "core/json/json_serializer.h"

#include "base/error.h"
#include "base/log.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/json/json_parser.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <limits>

namespace Vantor {

namespace {

constexpr std::string_view TypeMember = "$type";
constexpr std::string_view Module = "Driftmill"; // follows full names: "Client.Shop.Bank, Driftmill"

// Where in a document a value stands.
struct Place {
    // Points to a Place in a calling function, so a Place must not be kept after that call. It is
    // null only for the whole document.
    const Place* Above = nullptr;
    std::string_view Name = {};   // in an object
    std::size_t Index = 0;        // in an array
    const void* Object = nullptr; // or, while writing, the object that a pointer leads to

    // "items[3].reward.amount: "; empty for the whole document.
    std::string Text() const {
        std::string text;
        for (const Place* place = this; place->Above; place = place->Above) {
            // Tests the pointer, not the length, so that a member with an empty name still shows
            // as a dot. A step through a pointer has neither name nor index of its own and adds
            // nothing.
            if (place->Name.data())
                text.insert(0, "." + std::string(place->Name));
            else if (!place->Object)
                text.insert(0, "[" + std::to_string(place->Index) + "]");
        }
        // starts_with() counts as 0 or 1 here: ".items[3]" loses its dot, while "[3].amount" stays
        // whole.
        return text.empty() ? text : text.substr(text.starts_with('.')) + ": ";
    }
};

InvalidOperationError NotDescribed(const std::string& type, const Place& place) {
    return InvalidOperationError(place.Text() + type + " is not described");
}

class Writing {
public:
    Writing(TypeRegistry& types, JsonWriter& writer)
        : _types(types), _unknown(types.Get<UnknownRecord>()), _writer(writer) {}

    // `fresh` is what the value is before anything is read into it; null where that is a new one.
    void Value(const ValueType& type, const void* value, const void* fresh, const Place& place) {
        switch (type.Kind) {
        case ValueKind::Bool: return _writer.Bool(*static_cast<const bool*>(value));
        case ValueKind::Integer: return _writer.Integer(type.GetInteger(value));
        case ValueKind::Number:
            // A float goes to the writer as a float. Widened to double, 0.1f would be
            // 0.10000000149011612.
            if (*type.Native == typeid(float)) return _writer.Number(*static_cast<const float*>(value));
            return _writer.Number(type.GetNumber(value));
        case ValueKind::Text: return _writer.Text(*static_cast<const std::string*>(value));
        case ValueKind::Enum: return EnumValue(*type.Enum, type.GetInteger(value));
        case ValueKind::Special: return type.Write(_writer, value);
        case ValueKind::Record:
            _writer.BeginObject();
            Members(*type.Class, value, fresh, place);
            return _writer.EndObject();
        case ValueKind::List: return List(type, value, place);
        case ValueKind::Map: return Map(type, value, place);
        case ValueKind::Optional:
            // What an optional holds is compared with a new value of its class, hence the null for
            // `fresh`.
            if (const void* held = type.Get(value)) return Value(*type.Element, held, nullptr, place);
            return _writer.Null();
        case ValueKind::Pointer:
            if (const void* object = type.Get(value)) return Object(type, object, place);
            return _writer.Null();
        // Reached only for references outside of members, such as elements of a list, since
        // IsLeftOut() drops those that are members. The null keeps the places of the other
        // elements.
        case ValueKind::Reference: return _writer.Null();
        }
    }

private:
    void EnumValue(const Enums::Description& type, long long value) {
        if (!type.Flags) {
            const Enums::Member* member = type.Find(value);
            // A value without a name is written as a number, which EnumValue() of Reading accepts
            // as well.
            return member ? _writer.Text(member->Name) : _writer.Integer(value);
        }
        _writer.BeginArray();
        for (const bool negative : {false, true}) { // in the order of unsigned numbers
            for (const Enums::Member& member : type.Members) {
                // A name is written when all bits of its member are set in the value. For 3,
                // members of 1, 2 and 3 all appear; a member of 0 always does.
                if ((member.Value < 0) == negative && (member.Value & ~value) == 0) _writer.Text(member.Name);
            }
        }
        _writer.EndArray();
    }

    void List(const ValueType& type, const void* list, const Place& place) {
        _writer.BeginArray();
        const std::size_t size = type.Size(list);
        for (std::size_t i = 0; i < size; ++i) {
            Value(*type.Element, type.At(const_cast<void*>(list), i), nullptr, {.Above = &place, .Index = i});
        }
        _writer.EndArray();
    }

    void Map(const ValueType& type, const void* map, const Place& place) {
        // The callback captures nothing, so everything it needs reaches it through the pointer to
        // this context.
        struct Context {
            Writing& Own;
            const ValueType& Element;
            const Place& Above;
        } context{*this, *type.Element, place};
        _writer.BeginObject();
        type.ForEach(map, &context, [](void* passed, const std::string& key, const void* value) {
            const auto& [own, element, above] = *static_cast<Context*>(passed);
            own._writer.Key(key);
            own.Value(element, value, nullptr, {.Above = &above, .Name = key});
        });
        _writer.EndObject();
    }

    // What a pointer leads to, as the class that it really is.
    void Object(const ValueType& pointer, const void* held, const Place& place) {
        const Type* type = pointer.Class;
        const std::type_info& native = pointer.DynamicType(held);
        // The registry is asked only when the object is of another class than the pointer
        // declares. A class it does not know ends in the error below.
        if (native != type->Native()) type = _types.Find(native);
        if (!type) throw NotDescribed(TypeName(native), place);

        // Compares the addresses of whole objects, because pointers to different bases of one
        // object may differ. Only objects still being written are looked at: one that is reached
        // twice side by side is written twice, and only one inside itself is an error.
        const void* object = pointer.WholeObject(held);
        for (const Place* above = &place; above; above = above->Above) {
            if (above->Object == object) throw InvalidOperationError(place.Text() + "The object contains itself");
        }
        // An UnknownRecord goes out as the document it holds, without the members of its class and
        // without a type name added here.
        if (type->Is(_unknown)) {
            return WriteJson(_writer, static_cast<const UnknownRecord*>(type->CastTo(_unknown, object))->Document);
        }
        _writer.BeginObject();
        // The name is needed only where the pointer's own class would be the wrong guess. It has
        // to be the first key, for TypeNameIn() looks at no other.
        if (type != pointer.Class) {
            _writer.Key(TypeMember);
            _writer.Text(
                type->ShortId().empty() ? Text::Format("{0}, {1}", type->FullName(), Module) : type->ShortId());
        }
        Members(*type, object, nullptr, {.Above = &place, .Object = object});
        _writer.EndObject();
    }

    void Members(const Type& type, const void* object, const void* fresh, const Place& place) {
        if (!type.IsDescribed()) throw NotDescribed(type.FullName(), place);
        // A nested record is compared with what its owner starts it with, which may differ from a
        // new record of its own class. Only where no owner hands one down does the class's own
        // fresh object serve.
        if (!fresh) fresh = type.Fresh();
        for (const Member& member : type.Members()) {
            if (!member.InDocuments) continue;
            const void* value = member.Of(object);
            const void* freshValue = member.Of(fresh);
            // Decided before the key is written, since a key must be followed by a value.
            if (IsLeftOut(*member.Value, value, freshValue)) continue;
            _writer.Key(member.JsonName);
            Value(*member.Value, value, freshValue, {.Above = &place, .Name = member.JsonName});
        }
        // Runs while the object is still open, so that a hook can add members behind the described
        // ones.
        if (const auto* hooks = type.Get<JsonHooks>(); hooks && hooks->AfterMembers) hooks->AfterMembers(_writer);
    }

    // Whether reading a document without the value gives the same value.
    static bool IsLeftOut(const ValueType& type, const void* value, const void* fresh) {
        switch (type.Kind) {
        case ValueKind::Record:
            // A record is left out when that holds for all its members in documents. One with
            // hooks is always written, as a hook may have something to add, and so is one that is
            // not described, so that Members() reports it.
            return type.Class->IsDescribed() && !type.Class->Has<JsonHooks>() &&
                   std::ranges::all_of(type.Class->Members(), [&](const Member& member) {
                       return !member.InDocuments || IsLeftOut(*member.Value, member.Of(value), member.Of(fresh));
                   });
        case ValueKind::List:
        // Written even when empty.
        case ValueKind::Map: return false;
        case ValueKind::Optional:
        // Left out only when both are empty. One that is empty where the fresh one is not must be
        // written as null, or reading would keep the fresh content.
        case ValueKind::Pointer: return !type.Get(value) && !type.Get(fresh);
        case ValueKind::Reference: return true;
        default: return type.Equal(value, fresh);
        }
    }

    TypeRegistry& _types;
    const Type& _unknown;
    JsonWriter& _writer;
};

// Fills values that already exist: a member that the document does not mention keeps what it had,
// which is why Writing may leave out members equal to the fresh ones. Lists and maps, in contrast,
// are emptied first. An error in the middle leaves the members read so far changed.
class Reading {
public:
    // `own` is a tree that hooks may change in place, when it is the document of a record.
    explicit Reading(TypeRegistry& types, Json* own = nullptr)
        : _types(types), _unknown(types.Get<UnknownRecord>()), _own(own) {}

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
            return Value(*type.Element, json, type.Emplace(value), place);
        case ValueKind::Pointer:
            if (json.is_null()) return type.Clear(value);
            // Object() has read everything before Assign() is called, so a failure leaves the
            // pointer as it was. Nothing guards the new object any more by then; it is up to
            // Assign() to take it over.
            return type.Assign(value, Object(*type.Class, json, place));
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
        if (!json.is_number_integer()) throw Unexpected("Integer", json, place);
        constexpr std::uint64_t highest = std::numeric_limits<long long>::max();
        // The library keeps numbers without a sign as unsigned ones. Read as long long,
        // 9223372036854775808 would turn negative and might pass, so it is refused before the
        // conversion.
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
            // Names of 1 and 4 give 5. A name that Parse() does not know adds no bits and raises
            // no error, unlike an unknown name of an enum without flags.
            for (const Json& name : json) flags |= type.Enum->Parse(PlainText(name)).value_or(0);
            type.SetInteger(value, flags);
        } else if (json.is_number_integer()) {
            Integer(type, json, value, place);
        } else if (const auto parsed = type.Enum->Parse(String(json, place), true);
            !parsed || !type.SetInteger(value, *parsed)) {
            throw FormatError(
                Text::Format("{0}Unknown enum ({1}) value: '{2}'", place.Text(), type.Enum->TypeName, PlainText(json)));
        }
    }

    static void Special(const ValueType& type, const Json& json, void* value, const Place& place) {
        try {
            type.Read(json, value);
        } catch (const Error& error) {
            // The type's own Read() gets no place, so its message receives the path here; the
            // cause is passed on.
            throw FormatError(place.Text() + error.what(), error.Cause());
        } catch (const Json::exception& error) { // a form that took something for granted
            throw FormatError(place.Text() + error.what());
        }
    }

    void List(const ValueType& type, const Json& json, void* list, const Place& place) {
        if (!json.is_array()) throw Unexpected("StartArray", json, place);
        type.Resize(list, 0); // so that all elements are new ones
        type.Resize(list, json.size());
        for (std::size_t i = 0; i < json.size(); ++i) {
            Value(*type.Element, json[i], type.At(list, i), {.Above = &place, .Index = i});
        }
    }

    void Map(const ValueType& type, const Json& json, void* map, const Place& place) {
        const Json::object_t& members = Members(json, place);
        // Cleared only once the document has proved to be an object, so a value of the wrong kind
        // leaves the map as it was. List() keeps the same order.
        type.Clear(map);
        for (const auto& [key, value] : members) {
            const Place own{.Above = &place, .Name = key};
            void* entry = type.Insert(map, key);
            // A null entry means that the map's key type cannot take this text.
            if (!entry) throw FormatError(own.Text() + "Not a key");
            Value(*type.Element, value, entry, own);
        }
    }

    // A record that a member, a list or the caller holds by value.
    void Record(const Type& type, const Json& json, void* object, const Place& place) {
        // A value held directly cannot change its class, so a name must mean exactly this one; a
        // derived class is refused, and so is a name that is not found.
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
        // Destroys the half-filled object when reading throws. It is released only after that, and
        // cast last, since Destroy() of this class needs the pointer that Make() gave.
        std::unique_ptr<void, decltype(destroy)> object(type.Make(), destroy);
        if (type.Is(_unknown))
            ReadJson(json, static_cast<UnknownRecord*>(type.CastTo(_unknown, object.get()))->Document);
        else
            Fill(type, json, object.get(), place);
        return type.CastTo(base, object.release());
    }

    const Type& ClassOf(const Json& json, const Type& base, const Place& place) {
        const std::string* name = TypeNameIn(json, place);
        const Type* type = name ? FindType(*name) : &base;
        if (type && type->CanMake() && type->Is(base)) return *type;
        if (const Type* standIn = FindStandIn(base)) return *standIn;

        // Without a name this is reached only when `base` itself cannot be made, so the document
        // would have had to name a class.
        if (!name)
            throw FormatError(Text::Format("{0}The \"$type\" of this {1} is missing", place.Text(), base.FullName()));
        if (type) throw FormatError(Text::Format("{0}'{1}' cannot be a {2}", place.Text(), *name, base.FullName()));
        throw FormatError(
            Text::Format(name->starts_with('#') ? "{0}Type is not found with id='{1}'" : "{0}Cannot find type '{1}'",
                place.Text(), *name));
    }

    // What an object says about its class; null when it says nothing.
    static const std::string* TypeNameIn(const Json& json, const Place& place) {
        // Only the first member counts; a "$type" further back is handled like any other name.
        // Members() throws for anything but an object, so the callers need no check of their own.
        // The result points into `json`.
        const Json::object_t& members = Members(json, place);
        return !members.empty() && members.front().first == TypeMember ? &String(members.front().second, place)
                                                                       : nullptr;
    }
    const Type* FindType(const std::string& name) {
        return name.starts_with('#') ? _types.FindShortId(name) : _types.GetType(name);
    }

    const Type* FindStandIn(const Type& base) {
        const auto all = _types.EnumerateBelow(base);
        // Takes the first match in the registry's order if there are several.
        const auto found = std::ranges::find_if(all, [&](const Type* type) { return type->Is(_unknown); });
        return found == all.end() ? nullptr : *found;
    }

    void Fill(const Type& type, const Json& json, void* object, const Place& place) {
        const auto* hooks = type.Get<JsonHooks>();
        if (!hooks || !hooks->BeforeReading) return FillMembers(type, json, object, place);
        std::optional<Json> copy; // a stand-in may still need the document as it came
        // Compares addresses: only the very tree that was handed over is changed in place, and
        // parts of it are copied. The copy is declared outside the try block because FillMembers()
        // still reads from it.
        Json& document = &json == _own ? *_own : copy.emplace(json);
        try {
            hooks->BeforeReading(document);
        } catch (const Json::exception& error) { // a hook that took something for granted
            throw FormatError(place.Text() + error.what());
        }
        FillMembers(type, document, object, place);
    }

    void FillMembers(const Type& type, const Json& json, void* object, const Place& place) {
        if (!type.IsDescribed()) throw NotDescribed(type.FullName(), place);
        const std::vector<Member>& known = type.Members();
        // Each search starts behind the last match, so a document in the described order finds its
        // member at the first try. Only a miss searches from the start. A name that stands twice
        // is read twice, the later value over the earlier.
        auto next = known.begin(); // documents mostly keep the order of the description
        for (const auto& [name, value] : Members(json, place)) {
            auto member = std::ranges::find(next, known.end(), name, &Member::JsonName);
            if (member == known.end()) member = FindMember(known, name);
            // Names that the class does not have are skipped without an error.
            if (member == known.end()) continue;
            next = member + 1;
            // A null for a member that takes none is passed over, and the member keeps its value.
            if (member->InDocuments && (!value.is_null() || member->Value->TakesNull)) {
                Value(*member->Value, value, member->Of(object), {.Above = &place, .Name = name});
            }
        }
    }

    // Letter case matters only between members that differ in nothing else.
    static std::vector<Member>::const_iterator FindMember(const std::vector<Member>& known, const std::string& name) {
        // Tried first, so that "id" and "ID" each find their own member where both exist.
        const auto exact = std::ranges::find(known, name, &Member::JsonName);
        if (exact != known.end()) return exact;
        return std::ranges::find_if(
            known, [&](const Member& own) { return Text::EqualsIgnoreCase(own.JsonName, name); });
    }

    TypeRegistry& _types;
    const Type& _unknown;
    // Null when no tree may be changed; then each document with a hook is copied.
    Json* _own;
};

} // namespace

void JsonSerializer::WriteValue(JsonWriter& writer, const ValueType& type, const void* value) const {
    Writing(_types, writer).Value(type, value, nullptr, {});
}

void JsonSerializer::ReadValue(const Json& tree, const ValueType& type, void* value) const {
    // The tree belongs to the caller, so none is handed over as `own`, and hooks work on copies.
    Reading(_types).Value(type, tree, value, {});
}

void JsonSerializer::ReadText(std::string_view text, const ValueType& type, void* value) const {
    Json tree = ParseJson(text);
    Reading(_types, type.Kind == ValueKind::Record ? &tree : nullptr).Value(type, tree, value, {});
}

} // namespace Vantor
