/*
 * Keeps the table of described classes and answers questions about them: lookups by C++ type, name
 * or short id, the joined member list, casts by stored offsets and the making of objects. A Type
 * can exist before its description, because Mention makes an entry for whoever refers to the class
 * first. Begin then claims its names, the description adds bases and own members, and Members()
 * joins these when first asked. Descriptions must therefore be complete before questions start.
 */
#include "core/types/types.h"

#include "base/error.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/encoding/base_encoder.h"

#include <algorithm>
#include <charconv>

namespace Vantor {

namespace {

// The 16 bytes of a GUID text, its first three groups with the lowest byte first, as Base64 behind a "#".
std::string ShortIdOf(std::string_view typeId) {
    // An id that is already short, or empty, passes through without a check.
    if (typeId.empty() || typeId.starts_with('#')) return std::string(typeId);
    const std::string digits = Text::Replace(typeId, "-", "");
    // Says where each pair of digits goes: 00112233-4455-6677-… becomes the bytes 33 22 11 00 55
    // 44 77 66, and the last eight keep their order.
    constexpr std::size_t Order[] = {3, 2, 1, 0, 5, 4, 7, 6, 8, 9, 10, 11, 12, 13, 14, 15};
    std::array<std::uint8_t, 16> bytes{};
    bool valid = digits.size() == 32 && typeId.size() == 36;
    for (std::size_t i = 0; valid && i < bytes.size(); ++i) {
        const char* start = digits.data() + 2 * i;
        // Both characters must be used up: for "1g" from_chars stops behind the 1, so the text is
        // refused.
        valid = std::from_chars(start, start + 2, bytes[Order[i]], 16).ptr == start + 2;
    }
    if (!valid) throw FormatError("Not a GUID: '" + std::string(typeId) + "'");
    return "#" + Base64Encoder::ToBase64String(bytes);
}

} // namespace

std::string CamelCase(std::string name) {
    // In "URLValue" the U, R and L are lowered, while V stays because a small letter follows.
    // Digits count as small here, so "ID2" becomes "iD2".
    for (std::size_t i = 0; i < name.size() && Text::ToLower(name[i]) != name[i]; ++i) {
        const bool last = i + 1 == name.size();
        if (i > 0 && !last && Text::ToLower(name[i + 1]) == name[i + 1]) {
            // A capital before a space ends its word and is lowered too: "URL Value" becomes "url
            // Value".
            if (name[i + 1] == ' ') name[i] = Text::ToLower(name[i]);
            break;
        }
        name[i] = Text::ToLower(name[i]);
    }
    return name;
}

// Without a separator find_last_of gives npos, and npos + 1 is 0, which yields the whole name. The
// view points into _fullName.
std::string_view Type::Name() const { return std::string_view(_fullName).substr(_fullName.find_last_of(".:") + 1); }

const std::vector<Member>& Type::Members() const {
    if (!_members.empty()) return _members;
    std::vector<Member> members = _ownMembers;
    for (const BaseType& base : _bases) {
        for (Member member : base.Base->Members()) {
            // Offsets in a base count from the start of that base: a member at 8 in a base at 16
            // lies at 24 here.
            member.Offset += base.Offset;
            members.push_back(std::move(member));
        }
    }
    for (auto member = members.begin(); member != members.end(); ++member) {
        // Compares each member with those before it, own and inherited alike. A clash throws
        // before the list is cached, so the next call throws again.
        if (std::any_of(
                members.begin(), member, [&](const Member& other) { return other.JsonName == member->JsonName; })) {
            throw InvalidOperationError(Text::Format("{0} has two members named '{1}'", _fullName, member->JsonName));
        }
    }
    return _members = std::move(members);
}

// Compares the exact Name, not JsonName. The pointer leads into the cached list.
const Member* Type::FindMember(std::string_view name) const {
    const auto found = std::ranges::find(Members(), name, &Member::Name);
    return found == Members().end() ? nullptr : &*found;
}

bool Type::Is(const Type& base) const {
    return this == &base || std::ranges::any_of(_bases, [&](const BaseType& own) { return own.Base->Is(base); });
}

void* Type::CastTo(const Type& base, void* object) const {
    if (this == &base) return object;
    for (const BaseType& own : _bases) {
        // Each step adds the offset of one base, so `object` must be its address as this very
        // type. The first base that leads to the target wins.
        if (own.Base->Is(base)) return own.Base->CastTo(base, static_cast<char*>(object) + own.Offset);
    }
    throw InvalidCastError(Text::Format("{0} is not a {1}", _fullName, base._fullName));
}

const void* Type::CastTo(const Type& base, const void* object) const { return CastTo(base, const_cast<void*>(object)); }

void* Type::Make() const {
    if (!_make) throw InvalidOperationError(_fullName + " cannot be made");
    return _make();
}

const void* Type::Fresh() const {
    // One object serves every caller, hence the const, and _destroy deletes it together with the
    // last owner of the pointer.
    if (!_fresh) _fresh = std::shared_ptr<void>(Make(), _destroy);
    return _fresh.get();
}

Type& TypeRegistry::Mention(const std::type_info& native) {
    // A reference to the slot in the map, so the assignment below fills it. A deque leaves its
    // elements in place on emplace_back, which keeps the stored Type pointers valid.
    Type*& type = _byNative[&native];
    if (!type) {
        type = &_types.emplace_back();
        type->_native = &native;
        type->_fullName = TypeName(native);
    }
    return *type;
}

Type& TypeRegistry::Begin(const std::type_info& native, std::string fullName, std::string_view typeId) {
    Type& type = Mention(native);
    if (type._described) throw InvalidOperationError(fullName + " is described twice");
    if (!_byName.emplace(Text::ToLower(fullName), &type).second) {
        throw InvalidOperationError("Two types are named " + fullName);
    }
    type._fullName = std::move(fullName);
    type._shortId = ShortIdOf(typeId);
    // The key is a view into _shortId, so the string must be in its final place first and must not
    // change afterwards.
    if (!type._shortId.empty() && !_byShortId.emplace(type._shortId, &type).second) {
        throw InvalidOperationError(type._fullName + " has the type id of another type");
    }
    type._described = true;
    _described.push_back(&type);
    _byShortName[Text::ToLower(type.Name())].push_back(&type);
    return type;
}

const Type* TypeRegistry::Find(const std::type_info& native) const {
    const auto found = _byNative.find(&native);
    return found != _byNative.end() && found->second->_described ? found->second : nullptr;
}

const Type* TypeRegistry::GetType(std::string_view fullName) const {
    // Cuts off a module name: "Client.Shop.Price, Client" is looked up as "client.shop.price".
    // Without a comma the whole text counts.
    const auto found = _byName.find(Text::ToLower(fullName.substr(0, fullName.find(','))));
    return found == _byName.end() ? nullptr : found->second;
}

const Type& TypeRegistry::GetExistingType(std::string_view fullName) const {
    if (const Type* type = GetType(fullName)) return *type;
    throw KeyNotFoundError("Cannot find type '" + std::string(fullName) + "'");
}

const Type* TypeRegistry::FindShortId(std::string_view shortId) const {
    const auto found = _byShortId.find(shortId);
    return found == _byShortId.end() ? nullptr : found->second;
}

std::vector<const Type*> TypeRegistry::EnumerateAll(const std::function<bool(const Type&)>& filter) const {
    if (!filter) throw ArgumentError("A filter is needed", "filter");
    std::vector<const Type*> found;
    std::ranges::copy_if(_described, std::back_inserter(found), [&](const Type* type) { return filter(*type); });
    return found;
}

std::vector<const Type*> TypeRegistry::EnumerateBelow(const Type& base) const {
    return EnumerateAll([&](const Type& type) { return type.CanMake() && type.Is(base); });
}

const Type* TypeRegistry::FindBelow(const Type& base, std::string_view name) const {
    const auto named = _byShortName.find(Text::ToLower(name));
    if (named == _byShortName.end()) return nullptr;
    const Type* found = nullptr;
    for (const Type* type : named->second) {
        // Abstract types drop out before the clash test, so one may share its short name with a
        // class that can be found.
        if (type->IsAbstract() || !type->Is(base)) continue;
        if (found)
            throw InvalidOperationError(
                Text::Format("{0} and {1} share a short name", found->FullName(), type->FullName()));
        found = type;
    }
    return found;
}

std::vector<std::string> TypeRegistry::Faults() const {
    std::vector<std::string> faults;
    for (const Type* type : _described) {
        for (const Member& member : type->_ownMembers) {
            // Follows lists, maps and optionals down to the innermost value: a list of optional
            // records ends at the record.
            const ValueType* value = member.Value;
            while (value->Element) value = value->Element;
            if (value->Class && !value->Class->IsDescribed()) {
                faults.push_back(Text::Format(
                    "{0}.{1}: {2} is not described", type->_fullName, member.Name, value->Class->_fullName));
            }
        }
    }
    return faults;
}

} // namespace Vantor
