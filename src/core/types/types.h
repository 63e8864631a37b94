#pragma once

#include "core/types/marks.h"
#include "core/types/value_type.h"

#include <bit>
#include <deque>
#include <functional>
#include <source_location>
#include <span>
#include <type_traits>
#include <unordered_map>

namespace Vantor {

class TypeRegistry;

// The name that documents use: "SegmentId" becomes "segmentId", "URLValue" becomes "urlValue".
std::string CamelCase(std::string name);

// One member of a described class.
struct Member : Marks {
    std::string Name;     // "SegmentId"
    std::string JsonName; // "segmentId"
    const ValueType* Value = nullptr;
    std::ptrdiff_t Offset = 0;
    bool InDocuments = true; // false: the program fills it, files never hold it

    const void* Of(const void* object) const { return static_cast<const char*>(object) + Offset; }
    void* Of(void* object) const { return static_cast<char*>(object) + Offset; }
};

// A described class: what files call it, what it derives from, what it consists of. Made by TypeRegistry::Describe.
class Type : public Marks {
public:
    Type() = default;
    Type(const Type&) = delete;
    Type& operator=(const Type&) = delete;

    const std::string& FullName() const { return _fullName; } // "Client.Orders.Definitions.CustomerDefinition"
    std::string_view Name() const;                            // "CustomerDefinition"
    const std::string& ShortId() const { return _shortId; }   // "#rH+T5ekw4kqsPQPJmYDLkA=="; empty without one
    const std::type_info& Native() const { return *_native; }
    bool IsDescribed() const { return _described; }              // false while others only mention it
    const std::source_location& Place() const { return _place; } // of its description

    // All members: the type's own in the order of their description, then those of each base.
    const std::vector<Member>& Members() const;
    const Member* FindMember(std::string_view name) const;

    // Whether an object of this type is one of `base` too, and the address that it has as such.
    bool Is(const Type& base) const;
    void* CastTo(const Type& base, void* object) const;
    const void* CastTo(const Type& base, const void* object) const;

    // Making objects. Abstract classes and those without a plain constructor cannot be made.
    bool IsAbstract() const { return _abstract; }
    bool CanMake() const { return _make != nullptr; }
    void* Make() const;
    void Destroy(void* object) const { _destroy(object); }

    // An object as its constructor leaves it. Documents leave out what does not differ from it.
    const void* Fresh() const;

private:
    friend class TypeRegistry;
    template <class T> friend class TypeDescription;
    struct BaseType {
        const Type* Base;
        std::ptrdiff_t Offset;
    };

    const std::type_info* _native = nullptr;
    std::string _fullName, _shortId;
    std::source_location _place;
    bool _described = false;
    bool _abstract = false;
    std::vector<BaseType> _bases;
    std::vector<Member> _ownMembers;
    void* (*_make)() = nullptr;
    void (*_destroy)(void* object) = nullptr;

    mutable std::vector<Member> _members; // built at the first question
    mutable std::shared_ptr<void> _fresh;
};

// Describes one class, member by member:
//
//     types.Describe<CustomerDefinition>("Client.Orders.Definitions.CustomerDefinition", "<its type id>")
//         .Base<IDbEntity>()
//         .Member("Id", &CustomerDefinition::Id)
//         .Member("IconName", &CustomerDefinition::IconName);
template <class T> class TypeDescription {
public:
    TypeDescription(TypeRegistry& types, Type& type) : _types(types), _type(type) {}

    template <class B> TypeDescription& Base();

    // A member that documents hold.
    template <class M, class Owner> TypeDescription& Member(std::string name, M Owner::* member) {
        return Add(std::move(name), member, true);
    }
    // A member that only the program fills.
    template <class M, class Owner> TypeDescription& Computed(std::string name, M Owner::* member) {
        return Add(std::move(name), member, false);
    }
    // Says something about the member described last, or about the type when none is described yet.
    template <class M> TypeDescription& Mark(M mark) {
        if (_type._ownMembers.empty())
            static_cast<Marks&>(_type).Add(std::move(mark));
        else
            _type._ownMembers.back().Add(std::move(mark));
        return *this;
    }
    // Says something about the type, wherever it stands.
    template <class M> TypeDescription& MarkType(M mark) {
        static_cast<Marks&>(_type).Add(std::move(mark));
        return *this;
    }

private:
    template <class M, class Owner> TypeDescription& Add(std::string name, M Owner::* member, bool inDocuments);

    TypeRegistry& _types;
    Type& _type;
};

// All described types of the program. Whatever is named in a file, saved, or found by kind is described once, by its
// feature's types.cpp; documents, definitions, components and scene files all work from that description.
class TypeRegistry {
public:
    TypeRegistry() = default;
    TypeRegistry(const TypeRegistry&) = delete;
    TypeRegistry& operator=(const TypeRegistry&) = delete;

    // `typeId` is the GUID of the class, or its short id "#…". A class whose objects stand in members of a base class
    // needs one. Describing a class twice, or using a name or an id twice, throws InvalidOperationError.
    template <class T>
    TypeDescription<T> Describe(std::string fullName, std::string_view typeId = {},
        std::source_location place = std::source_location::current());

    // The type of a C++ class, whether described or only mentioned by others.
    template <class T> const Type& Get() { return Mention(typeid(T)); }
    // The described type of an object's own class; null for an undescribed one.
    const Type* Find(const std::type_info& native) const;

    // By full name, whatever the letter case; the name of a module may follow behind a comma. GetExistingType throws
    // KeyNotFoundError: "Cannot find type '…'".
    const Type* GetType(std::string_view fullName) const;
    const Type& GetExistingType(std::string_view fullName) const;
    const Type* FindShortId(std::string_view shortId) const;

    // Described types in the order of their description.
    std::vector<const Type*> EnumerateAll(const std::function<bool(const Type&)>& filter) const;
    // Those that are a `base` and that a document can ask for: they can be made.
    std::vector<const Type*> EnumerateBelow(const Type& base) const;
    // A `base` that is not abstract by its short name, whatever the letter case and whatever its constructor wants. A
    // short name that two of them share throws InvalidOperationError.
    const Type* FindBelow(const Type& base, std::string_view name) const;

    // How to handle values of type V.
    template <class V> const ValueType& Value();

    // Types that descriptions mention and nobody has described, as "Client.Shop.Bank.Price: IPrice is not described".
    std::vector<std::string> Faults() const;

private:
    Type& Mention(const std::type_info& native);
    Type& Begin(const std::type_info& native, std::string fullName, std::string_view typeId);

    std::deque<Type> _types; // in order of their mention
    std::vector<Type*> _described;
    std::unordered_map<const std::type_info*, Type*> _byNative; // by address: hidden classes may share a name
    std::unordered_map<std::string, Type*> _byName;             // in small letters
    std::unordered_map<std::string, std::vector<const Type*>> _byShortName; // likewise
    std::unordered_map<std::string_view, Type*> _byShortId;
    std::unordered_map<const std::type_info*, ValueType> _values;
};

template <class T> template <class B> TypeDescription<T>& TypeDescription<T>::Base() {
    static_assert(std::is_base_of_v<B, T>);
    static_assert(requires(B* base) { static_cast<T*>(base); }, "a virtual base has no fixed place in its object");
    static_assert(std::has_virtual_destructor_v<B>, "pointers to the base must be able to delete the object");
    T* derived = reinterpret_cast<T*>(std::uintptr_t{1} << 16); // an address to measure from; nothing is read
    const auto offset = reinterpret_cast<char*>(static_cast<B*>(derived)) - reinterpret_cast<char*>(derived);
    _type._bases.push_back({&_types.Get<B>(), offset});
    return *this;
}

template <class T>
template <class M, class Owner>
TypeDescription<T>& TypeDescription<T>::Add(std::string name, M Owner::* member, bool inDocuments) {
    M T::* own = member;
    auto& added = _type._ownMembers.emplace_back();
    added.JsonName = CamelCase(name);
    added.Name = std::move(name);
    added.Value = &_types.Value<M>();
    added.Offset = std::bit_cast<std::ptrdiff_t>(own); // what a pointer to a data member is on all our platforms
    added.InDocuments = inDocuments;
    return *this;
}

template <class T>
TypeDescription<T> TypeRegistry::Describe(std::string fullName, std::string_view typeId, std::source_location place) {
    Type& type = Begin(typeid(T), std::move(fullName), typeId);
    type._place = place;
    type._abstract = std::is_abstract_v<T>;
    if constexpr (std::is_default_constructible_v<T>) {
        type._make = []() -> void* { return new T(); };
        type._destroy = [](void* object) { delete static_cast<T*>(object); };
    }
    return {*this, type};
}

template <class V> const ValueType& TypeRegistry::Value() {
    using namespace Detail;
    if (const auto known = _values.find(&typeid(V)); known != _values.end()) return known->second;
    ValueType value = DescribeValue<V>();
    if constexpr (HasJsonForm<V>) {
    } else if constexpr (IsList<V>::value)
        value.Element = &Value<typename V::value_type>();
    else if constexpr (IsMap<V>::value)
        value.Element = &Value<typename V::mapped_type>();
    else if constexpr (IsOptional<V>::value)
        value.Element = &Value<typename V::value_type>();
    else if constexpr (IsPointer<V>::value)
        value.Class = &Get<typename V::element_type>();
    else if constexpr (std::is_pointer_v<V>)
        value.Class = &Get<std::remove_cv_t<std::remove_pointer_t<V>>>();
    else if (value.Kind == ValueKind::Record)
        value.Class = &Get<V>();
    return _values.emplace(&typeid(V), value).first->second;
}

} // namespace Vantor
