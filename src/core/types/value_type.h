#pragma once

#include "core/json/json_values.h"
#include "core/types/enums.h"

#include <charconv>
#include <cmath>
#include <concepts>
#include <cstddef>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <unordered_map>
#include <vector>

namespace Vantor {

class Type;

// Whether documents hold a T in a form of its own (see json_forms.h).
template <class T>
concept HasJsonForm = requires(JsonWriter& writer, const Json& json, const T& value, T& target) {
    WriteJson(writer, value);
    ReadJson(json, target);
};

enum class ValueKind {
    Bool,      // bool
    Integer,   // every whole number up to 64 bits
    Number,    // float, double
    Text,      // std::string
    Enum,      // by name; flags as a list of names
    Special,   // has a JSON form of its own
    Record,    // a described class, held by value
    List,      // std::vector
    Map,       // std::map, std::unordered_map; the keys have a text form
    Optional,  // std::optional
    Pointer,   // std::unique_ptr, std::shared_ptr: an object of the described class or of one derived from it
    Reference, // const T*, or a link: somebody else's object, never part of a document
};

// Values that point at something outside of documents and have a way of their own to find it, such as the engine's
// references to scene objects, offer `LinkOf(const T*)`. What that returns is for their own floor.
template <class T>
concept HasLink = requires(const T* value) {
    { LinkOf(value) } -> std::convertible_to<const void*>;
};

// How to handle a value of which only its description knows the C++ type. Reading, writing, comparing and filling
// records from tables all work on this; which of the groups of functions is there follows from the kind.
struct ValueType {
    ValueKind Kind = ValueKind::Record;
    const std::type_info* Native = nullptr;

    const ValueType* Element = nullptr;       // List, Map, Optional
    const Type* Class = nullptr;              // Record, Pointer, Reference (null for a link)
    const void* Link = nullptr;               // Reference (null for a plain pointer)
    const Enums::Description* Enum = nullptr; // Enum

    bool TakesNull = false; // null is its empty value: Optional, Pointer, Special with such a form

    bool (*Equal)(const void* a, const void* b) = nullptr; // Bool to Special, Reference
    void (*Copy)(void* to, const void* from) = nullptr;    // the same

    long long (*GetInteger)(const void* value) = nullptr;        // Integer, Enum
    bool (*SetInteger)(void* value, long long number) = nullptr; // false: it does not fit
    double (*GetNumber)(const void* value) = nullptr;            // Number
    bool (*SetNumber)(void* value, double number) = nullptr;     // false: it does not fit

    void (*Write)(JsonWriter& writer, const void* value) = nullptr; // Special
    void (*Read)(const Json& json, void* value) = nullptr;

    std::size_t (*Size)(const void* list) = nullptr;        // List, Map
    void (*Resize)(void* list, std::size_t size) = nullptr; // List
    void* (*At)(void* list, std::size_t index) = nullptr;

    using Visit = void (*)(void* context, const std::string& key, const void* value);
    void (*ForEach)(const void* map, void* context, Visit visit) = nullptr; // Map
    void* (*Insert)(void* map, const std::string& key) = nullptr;           // finds or makes the entry; null: not a key

    const void* (*Get)(const void* value) = nullptr;       // Optional, Pointer, Reference: what it holds, or null
    void* (*Emplace)(void* optional) = nullptr;            // Optional: makes a new value in it
    void (*Clear)(void* value) = nullptr;                  // Map, Optional, Pointer
    void (*Assign)(void* pointer, void* object) = nullptr; // Pointer takes the object over, Reference points at it;
                                                           // the object is given as the declared class
    const std::type_info& (*DynamicType)(const void* object) = nullptr; // Pointer: the class that the object really is
    const void* (*WholeObject)(const void* object) = nullptr;           // and its address as that class
};

// Map keys besides texts: whatever has a text form and is made from one, enumerations and whole numbers.
template <class K> std::string KeyToText(const K& key) {
    if constexpr (std::is_same_v<K, std::string>)
        return key;
    else if constexpr (std::is_enum_v<K>)
        return Enums::Name(key);
    else if constexpr (std::integral<K>)
        return std::to_string(key);
    else
        return ToText(key);
}
template <class K> std::optional<K> KeyFromText(const std::string& text) {
    if constexpr (std::is_same_v<K, std::string>) {
        return text;
    } else if constexpr (std::is_enum_v<K>) {
        const auto value = Enums::Of<K>.Parse(text);
        return value ? std::optional(static_cast<K>(*value)) : std::nullopt;
    } else if constexpr (std::integral<K>) {
        K number = 0;
        const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        return error == std::errc() && stop == text.data() + text.size() ? std::optional(number) : std::nullopt;
    } else {
        return text.empty() ? K() : K(text);
    }
}

namespace Detail {

template <class T> struct IsList : std::false_type {};
template <class T> struct IsList<std::vector<T>> : std::true_type {};
template <class T> struct IsMap : std::false_type {};
template <class K, class V, class... R> struct IsMap<std::map<K, V, R...>> : std::true_type {};
template <class K, class V, class... R> struct IsMap<std::unordered_map<K, V, R...>> : std::true_type {};
template <class T> struct IsOptional : std::false_type {};
template <class T> struct IsOptional<std::optional<T>> : std::true_type {};
template <class T> struct IsPointer : std::false_type {};
template <class T> struct IsPointer<std::unique_ptr<T>> : std::true_type {};
template <class T> struct IsPointer<std::shared_ptr<T>> : std::true_type {};

template <class T> const T& In(const void* value) { return *static_cast<const T*>(value); }
template <class T> T& In(void* value) { return *static_cast<T*>(value); }

template <class T> bool SetInteger(void* value, long long number) {
    static_assert(!std::is_same_v<T, unsigned long long> && !std::is_same_v<T, unsigned long>, "use a signed number");
    if (number < static_cast<long long>(std::numeric_limits<T>::min()) ||
        number > static_cast<long long>(std::numeric_limits<T>::max())) {
        return false;
    }
    In<T>(value) = static_cast<T>(number);
    return true;
}

// The description of T, but for Element and Class, which the registry of types fills in.
template <class T> ValueType DescribeValue() {
    ValueType type;
    type.Native = &typeid(T);
    if constexpr (HasJsonForm<T>) {
        type.Kind = ValueKind::Special;
        type.Write = [](JsonWriter& writer, const void* value) { WriteJson(writer, In<T>(value)); };
        type.Read = [](const Json& json, void* value) { ReadJson(json, In<T>(value)); };
        type.TakesNull = requires(const T& value) { value.IsEmpty(); };
    } else if constexpr (HasLink<T>) {
        type.Kind = ValueKind::Reference;
        type.Link = LinkOf(static_cast<const T*>(nullptr));
    } else if constexpr (std::is_same_v<T, bool>) {
        type.Kind = ValueKind::Bool;
    } else if constexpr (std::is_integral_v<T>) {
        type.Kind = ValueKind::Integer;
        type.GetInteger = [](const void* value) { return static_cast<long long>(In<T>(value)); };
        type.SetInteger = SetInteger<T>;
    } else if constexpr (std::is_floating_point_v<T>) {
        type.Kind = ValueKind::Number;
        type.GetNumber = [](const void* value) { return static_cast<double>(In<T>(value)); };
        type.SetNumber = [](void* value, double number) {
            In<T>(value) = static_cast<T>(number);
            return std::isinf(In<T>(value)) == std::isinf(number);
        };
    } else if constexpr (std::is_same_v<T, std::string>) {
        type.Kind = ValueKind::Text;
    } else if constexpr (std::is_enum_v<T>) {
        using U = std::underlying_type_t<T>;
        type.Kind = ValueKind::Enum;
        type.Enum = &Enums::Of<T>;
        type.GetInteger = [](const void* value) { return static_cast<long long>(In<T>(value)); };
        type.SetInteger = [](void* value, long long number) {
            if (static_cast<long long>(static_cast<U>(number)) != number) return false;
            In<T>(value) = static_cast<T>(number);
            return true;
        };
    } else if constexpr (IsList<T>::value) {
        static_assert(!std::is_same_v<T, std::vector<bool>>, "a vector of bool has no elements to point at");
        type.Kind = ValueKind::List;
        type.Size = [](const void* list) { return In<T>(list).size(); };
        type.Resize = [](void* list, std::size_t size) { In<T>(list).resize(size); };
        type.At = [](void* list, std::size_t index) -> void* { return &In<T>(list)[index]; };
    } else if constexpr (IsMap<T>::value) {
        type.Kind = ValueKind::Map;
        type.Size = [](const void* map) { return In<T>(map).size(); };
        type.ForEach = [](const void* map, void* context, ValueType::Visit visit) {
            for (const auto& [key, value] : In<T>(map)) visit(context, KeyToText(key), &value);
        };
        type.Insert = [](void* map, const std::string& key) -> void* {
            auto known = KeyFromText<typename T::key_type>(key);
            return known ? &In<T>(map)[*std::move(known)] : nullptr;
        };
        type.Clear = [](void* map) { In<T>(map).clear(); };
    } else if constexpr (IsOptional<T>::value) {
        type.Kind = ValueKind::Optional;
        type.TakesNull = true;
        type.Get = [](const void* value) -> const void* { return In<T>(value) ? &*In<T>(value) : nullptr; };
        type.Emplace = [](void* value) -> void* { return &In<T>(value).emplace(); };
        type.Clear = [](void* value) { In<T>(value).reset(); };
    } else if constexpr (IsPointer<T>::value) {
        using C = typename T::element_type;
        type.Kind = ValueKind::Pointer;
        type.TakesNull = true;
        type.Get = [](const void* value) -> const void* { return In<T>(value).get(); };
        type.Clear = [](void* value) { In<T>(value).reset(); };
        type.Assign = [](void* pointer, void* object) { In<T>(pointer).reset(static_cast<C*>(object)); };
        type.DynamicType = [](const void* object) -> const std::type_info& { return typeid(In<C>(object)); };
        type.WholeObject = [](const void* object) {
            if constexpr (std::is_polymorphic_v<C>)
                return dynamic_cast<const void*>(static_cast<const C*>(object));
            else
                return object;
        };
    } else if constexpr (std::is_pointer_v<T>) {
        type.Kind = ValueKind::Reference;
        type.Get = [](const void* value) -> const void* { return In<T>(value); };
        type.Assign = [](void* pointer, void* object) { In<T>(pointer) = static_cast<T>(object); };
    }
    if constexpr (HasJsonForm<T> || HasLink<T> || std::is_scalar_v<T> || std::is_same_v<T, std::string>) {
        type.Equal = [](const void* a, const void* b) { return In<T>(a) == In<T>(b); };
        type.Copy = [](void* to, const void* from) { In<T>(to) = In<T>(from); };
    }
    return type;
}

} // namespace Detail
} // namespace Vantor
