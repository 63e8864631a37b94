// The half of JsonSerializer that turns values into text.
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/json/json_place.h"
#include "core/json/json_serializer.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Vantor {

namespace {

using namespace Detail;

// One pass of writing, the mirror of the reading half. Value picks the form by kind and recurses
// into the parts, while Members leaves out what a new object would have anyway. The places serve
// the error messages and also carry the addresses of the objects being written, by which Object
// notices a cycle.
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
            // A float must not be widened first: as a float, 0.1f is written as 0.1, but as a
            // double it would become 0.10000000149011612.
            if (*type.Native == typeid(float)) return _writer.Number(*static_cast<const float*>(value));
            return _writer.Number(type.GetNumber(value));
        case ValueKind::Text: return _writer.Text(*static_cast<const std::string*>(value));
        case ValueKind::Enum: return EnumValue(*type.Enum, type.GetInteger(value));
        case ValueKind::Special: return type.Write(_writer, value);
        case ValueKind::Record:
            _writer.BeginObject();
            // The record is compared with the same record inside the fresh owner, not with a new
            // one of its own class, because the owner may set it up differently and reading starts
            // from that state.
            Members(*type.Class, value, fresh, place);
            return _writer.EndObject();
        case ValueKind::List: return List(type, value, place);
        case ValueKind::Map: return Map(type, value, place);
        case ValueKind::Optional:
            if (const void* held = type.Get(value)) return Value(*type.Element, held, nullptr, place);
            return _writer.Null();
        case ValueKind::Pointer:
            if (const void* object = type.Get(value)) return Object(type, object, place);
            return _writer.Null();
        case ValueKind::Reference: return _writer.Null();
        }
    }

private:
    void EnumValue(const Enums::Description& type, long long value) {
        if (!type.Flags) {
            const Enums::Member* member = type.Find(value);
            // A value without a name goes out as a number, which the reader accepts for enums that
            // are not flags.
            return member ? _writer.Text(member->Name) : _writer.Integer(value);
        }
        _writer.BeginArray();
        // Read as unsigned, negative numbers are the largest, so a member with the highest bit set
        // comes after the positive ones.
        for (const bool negative : {false, true}) { // in the order of unsigned numbers
            for (const Enums::Member& member : type.Members) {
                // A member is written when all its bits are in the value. For 5, members worth 1,
                // 4 and 5 appear and 2 does not. A member worth 0 passes for any value.
                // Overlapping names do no harm, because reading combines them with "or".
                if ((member.Value < 0) == negative && (member.Value & ~value) == 0) _writer.Text(member.Name);
            }
        }
        _writer.EndArray();
    }

    void List(const ValueType& type, const void* list, const Place& place) {
        _writer.BeginArray();
        const std::size_t size = type.Size(list);
        for (std::size_t i = 0; i < size; ++i) {
            // At takes a pointer that is not const, as the reader fills elements through it; here
            // the element is only read.
            Value(*type.Element, type.At(const_cast<void*>(list), i), nullptr, {.Above = &place, .Index = i});
        }
        _writer.EndArray();
    }

    void Map(const ValueType& type, const void* map, const Place& place) {
        struct Context {
            Writing& Own;
            const ValueType& Element;
            const Place& Above;
        } context{*this, *type.Element, place};
        _writer.BeginObject();
        // The callback captures nothing and gets what it needs through the context pointer. The
        // context lives on this stack frame, so ForEach has to be done with it when it returns.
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
        // The lookup is needed only when the object is of another class than the pointer says. It
        // gives null for a class that the registry does not know.
        if (native != type->Native()) type = _types.Find(native);
        if (!type) throw NotDescribed(TypeName(native), place);

        // A pointer to a base may lead into the middle of an object, so the address of the whole
        // object is what can be compared and cast.
        const void* object = pointer.WholeObject(held);
        // Only objects that are still being written are in this chain. An object reached twice
        // side by side is written twice, while one that leads back to itself is refused here
        // before the recursion can go round.
        for (const Place* above = &place; above; above = above->Above) {
            if (above->Object == object) throw InvalidOperationError(place.Text() + "The object contains itself");
        }
        if (type->Is(_unknown)) {
            // The kept document has its own braces and type name, so it is written before anything
            // is opened.
            return WriteJson(_writer, static_cast<const UnknownRecord*>(type->CastTo(_unknown, object))->Document);
        }
        _writer.BeginObject();
        // The name is needed only where the reader would otherwise take the pointer's class. It
        // has to come before all members, because the reader looks for it in first position only.
        if (type != pointer.Class) {
            _writer.Key(TypeMember);
            _writer.Text(
                type->ShortId().empty() ? Text::Format("{0}, {1}", type->FullName(), Module) : type->ShortId());
        }
        // This link alone carries the object's address, for the check above. The comparison is
        // with a new object of the real class, since that is what the reader will fill.
        Members(*type, object, nullptr, {.Above = &place, .Object = object});
        _writer.EndObject();
    }

    void Members(const Type& type, const void* object, const void* fresh, const Place& place) {
        if (!type.IsDescribed()) throw NotDescribed(type.FullName(), place);
        if (!fresh) fresh = type.Fresh();
        for (const Member& member : type.Members()) {
            if (!member.InDocuments) continue;
            const void* value = member.Of(object);
            const void* freshValue = member.Of(fresh);
            // If a new object has a count of 1, then 1 is left out and 0 is written. The same
            // value therefore comes back only when the document is read into a new object.
            if (IsLeftOut(*member.Value, value, freshValue)) continue;
            _writer.Key(member.JsonName);
            Value(*member.Value, value, freshValue, {.Above = &place, .Name = member.JsonName});
        }
        // The object is still open here, so the hook has to write pairs of key and value and must
        // leave the closing brace to the caller.
        if (const auto* hooks = type.Get<JsonHooks>(); hooks && hooks->AfterMembers) hooks->AfterMembers(_writer);
    }

    // Whether reading a document without the value gives the same value.
    static bool IsLeftOut(const ValueType& type, const void* value, const void* fresh) {
        switch (type.Kind) {
        case ValueKind::Record:
            // A record is left out only as a whole, when every member of it could be. Hooks may
            // add members or need to run on reading, so such records are written regardless. A
            // class without a description is not left out either, which lets Members report it.
            return type.Class->IsDescribed() && !type.Class->Has<JsonHooks>() &&
                   std::ranges::all_of(type.Class->Members(), [&](const Member& member) {
                       return !member.InDocuments || IsLeftOut(*member.Value, member.Of(value), member.Of(fresh));
                   });
        case ValueKind::List:
        // Lists and maps are written even when they are empty, without comparing their contents.
        case ValueKind::Map: return false;
        case ValueKind::Optional:
        // An empty value is left out only if the fresh one is empty too. Otherwise null has to be
        // written, so that reading clears what a new object holds.
        case ValueKind::Pointer: return !type.Get(value) && !type.Get(fresh);
        case ValueKind::Reference: return true;
        default: return type.Equal(value, fresh);
        }
    }

    TypeRegistry& _types;
    const Type& _unknown;
    JsonWriter& _writer;
};

} // namespace

void JsonSerializer::WriteValue(JsonWriter& writer, const ValueType& type, const void* value) const {
    // Writing starts wherever the writer stands, so this also serves for a value in the middle of
    // a larger document. The value counts as new, and the place is the root.
    Writing(_types, writer).Value(type, value, nullptr, {});
}

} // namespace Vantor
