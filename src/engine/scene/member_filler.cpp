/*
 * Fills the described members of behaviours and records from JSON and gathers the faults with
 * their places. Whole objects start at FillRecord, which hands each member to FillValue; that
 * picks a method by the kind of the value, and records, lists, maps and pointers lead back to it
 * for what they hold. A null `json` pointer on the way means that there is no entry, which is not
 * the same as a JSON null: references and lists of them then look for objects by name, while plain
 * values stay as they are.
 */
#include "engine/scene/member_filler.h"

#include "base/text/format.h"
#include "core/json/json_parser.h"
#include "core/json/json_serializer.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Engine {

// A member in the act of being filled.
struct MemberFiller::Place {
    SceneObject* Object;          // whose behaviour it belongs to; null for a record that stands alone
    std::string Name;             // "UpgradeWidget._icons[2]._sprite"
    std::string_view Member = {}; // "_sprite"
    bool IsOptional = false;

    Place Inner(const Vantor::Member& member) const {
        return {Object, Name + "." + member.Name, member.Name, member.Has<OptionalField>()};
    }
    Place Element(std::size_t index) const {
        return {Object, Name + "[" + std::to_string(index) + "]", Member, IsOptional};
    }
    Place Element(const std::string& key) const { return {Object, Name + "." + key, Member, IsOptional}; }
};

Json ParseFile(const AssetFile& file) {
    try {
        return ParseJson(file.Read());
    } catch (const FormatError& error) {
        throw FormatError(file.Address + ": " + error.what());
    }
}

const Type* FindClass(const Type& base, const std::string& name) {
    TypeRegistry& types = Scenes::Types();
    if (name.find('.') == std::string::npos) return types.FindBelow(base, name);
    const Type* type = types.GetType(name);
    return type && type->Is(base) ? type : nullptr;
}

void MemberFiller::Fault(const Place& place, const std::string& text) {
    Fault(place.Object ? place.Object->FullPath() + ": " : "", place.Name + ": " + text);
}

void MemberFiller::Fill(Behaviour& behaviour, const Json& entries) {
    const Type& type = *behaviour.DescribedType();
    // The dynamic_cast to void* gives the start of the whole object, from which its members are
    // reached, whatever base the reference is to. The class must be described, since `type` is
    // read without a test.
    FillRecord(type, dynamic_cast<void*>(&behaviour), &entries, {&behaviour.Object(), std::string(type.Name())});
}

void MemberFiller::FillOne(Behaviour& behaviour, const std::string& member, const Json& entry) {
    const Type& type = *behaviour.DescribedType();
    const Place place{&behaviour.Object(), std::string(type.Name())};
    if (const Member* known = type.FindMember(member))
        FillValue(*known->Value, known->Of(dynamic_cast<void*>(&behaviour)), &entry, place.Inner(*known));
    else
        Fault(place, Text::Format("there is no member '{0}'", member));
}

void MemberFiller::Fill(const Type& type, void* record, const Json& entries) {
    FillRecord(type, record, &entries, {nullptr, std::string(type.Name())});
}

void MemberFiller::FillRecord(const Type& type, void* record, const Json* json, const Place& place) {
    if (json && !json->is_object()) return Fault(place, "expected {…}");
    // Members without an entry are visited too, or references inside a nested record would not be
    // looked for by name.
    for (const Member& member : type.Members()) {
        const Json* given = json && json->contains(member.Name) ? &(*json)[member.Name] : nullptr;
        FillValue(*member.Value, member.Of(record), given, place.Inner(member));
    }
    if (!json) return;
    for (const auto& [name, value] : json->items()) {
        // Catches misspelt entries; `type` is let through because FillPointer reads the class from
        // it.
        if (name != "type" && !type.FindMember(name)) Fault(place, Text::Format("there is no member '{0}'", name));
    }
}

void MemberFiller::FillValue(const ValueType& type, void* value, const Json* json, const Place& place) {
    switch (type.Kind) {
    case ValueKind::Reference:
        // Only an asset's link has Load, which tells it from a Ref; a reference without a link is
        // left alone.
        if (const auto* link = static_cast<const MemberLink*>(type.Link))
            link->Load ? FillAsset(type, value, json, place) : FillReference(type, value, json, place);
        return;
    case ValueKind::Record: return FillRecord(*type.Class, value, json, place);
    case ValueKind::List: return FillList(type, value, json, place);
    case ValueKind::Map: return FillMap(type, value, json, place);
    case ValueKind::Pointer: return FillPointer(type, value, json, place);
    case ValueKind::Optional:
        // Made only where there is an entry, so nothing is searched for inside an empty one.
        if (json) FillValue(*type.Element, type.Emplace(value), json, place);
        return;
    default: break;
    }
    if (!json) return;
    try {
        JsonSerializer(Scenes::Types()).ReadValue(*json, type, value);
    } catch (const std::exception& error) {
        Fault(place, error.what());
    }
}

void MemberFiller::FillAsset(const ValueType& type, void* value, const Json* json, const Place& place) {
    if (!json) return;
    if (!json->is_string()) return Fault(place, "expected an address");
    try {
        static_cast<const MemberLink*>(type.Link)->Load(value, json->get<std::string>());
    } catch (const std::exception& error) {
        Fault(place, error.what());
    }
}

void MemberFiller::FillReference(const ValueType& type, void* value, const Json* json, const Place& place) {
    const auto& link = *static_cast<const MemberLink*>(type.Link);
    // Comes before the look at `json`: in a record without an object, a reference is a fault even
    // with no entry.
    if (!place.Object) return Fault(place, "this file cannot refer to objects");
    if (!json) {
        // Only this search may come back empty for an optional member; a given path that leads
        // nowhere is a fault all the same.
        SceneObject* object = FindByName(type, place);
        if (object)
            link.PointAt(value, *object);
        else if (!place.IsOptional)
            Fault(place, Text::Format("no object '{0}' with a {1} below", place.Member, link.TypeName()));
    } else if (!json->is_string()) {
        Fault(place, "expected a path");
    } else if (SceneObject* object = FindByPath(json->get<std::string>(), place); !object) {
        Fault(place, Text::Format("there is no object '{0}'", json->get<std::string>()));
    } else if (!link.PointAt(value, *object)) {
        Fault(place, Text::Format("'{0}' has no {1}", json->get<std::string>(), link.TypeName()));
    }
}

// Whether an object's own behaviours have a member of that name: then what lies below belongs to them.
static bool ClaimsName(const SceneObject& object, std::string_view name) {
    // If a card holds a button whose class has its own `_icon`, objects named `_icon` below that
    // button are not the card's.
    return std::ranges::any_of(object.FindAll<Behaviour>(), [&](const Ref<Behaviour>& behaviour) {
        const Type* type = behaviour->DescribedType();
        return type && type->FindMember(name);
    });
}

static bool HasUnclaimedBelow(const SceneObject& object, std::string_view name) {
    return std::ranges::any_of(object.Tm().Children(), [&](const Ref<Transform>& child) {
        const SceneObject& below = child->Object();
        return below.Name() == name || (!ClaimsName(below, name) && HasUnclaimedBelow(below, name));
    });
}

void MemberFiller::FillList(const ValueType& type, void* value, const Json* json, const Place& place) {
    if (json) {
        if (!json->is_array()) return Fault(place, "expected […]");
        // Emptied first, so that the entries fill new elements and nothing of the class's default
        // shows through: a default of three with an entry of two leaves two fresh ones.
        type.Resize(value, 0);
        type.Resize(value, json->size());
        for (std::size_t i = 0; i < json->size(); ++i)
            FillValue(*type.Element, type.At(value, i), &(*json)[i], place.Element(i));
        return;
    }
    const auto* link = static_cast<const MemberLink*>(type.Element->Link);
    // Only lists of Refs take children; assets have no PointAt, and plain elements have no link.
    if (!link || !link->PointAt || !place.Object) return;
    const Transform* group = place.Object->Tm().Child(place.Member);
    if (!group) {
        // Searched only when checking. In either case the list keeps its default; an object of
        // that name further down merely hints at forgotten paths.
        if (Scenes::AreForChecking() && HasUnclaimedBelow(*place.Object, place.Member))
            Fault(place, Text::Format("'{0}' is not a direct child, so the list needs paths", place.Member));
        return;
    }
    // One element for each child, so the indices match: if the second of three does not fit, `[1]`
    // is left empty and told as a fault.
    type.Resize(value, group->ChildCount());
    for (int i = 0; i < group->ChildCount(); ++i) {
        SceneObject& child = group->Child(i).Object();
        if (!link->PointAt(type.At(value, i), child))
            Fault(place.Element(i), Text::Format("'{0}' has no {1}", child.Name(), link->TypeName()));
    }
}

void MemberFiller::FillMap(const ValueType& type, void* value, const Json* json, const Place& place) {
    if (!json) return;
    if (!json->is_object()) return Fault(place, "expected {…}");
    type.Clear(value);
    for (const auto& [key, entry] : json->items()) {
        if (void* element = type.Insert(value, key))
            FillValue(*type.Element, element, &entry, place.Element(key));
        else
            Fault(place, Text::Format("'{0}' is not a key", key));
    }
}

void MemberFiller::FillPointer(const ValueType& type, void* value, const Json* json, const Place& place) {
    if (!json) return;
    // A JSON null empties the pointer, while a missing entry keeps the default.
    if (json->is_null()) return type.Clear(value);
    const std::string name = json->is_object() ? json->value("type", "") : std::string();
    const Type* own = name.empty() ? type.Class : FindClass(*type.Class, name);
    if (!own || !own->CanMake()) return Fault(place, Text::Format("there is no {0} '{1}'", type.Class->Name(), name));
    void* object = own->Make();
    // Handed over before the filling, so that the pointer already holds it should something throw.
    // CastTo gives the address as the declared class sees it, while FillRecord needs the original
    // one for the members of `own`.
    type.Assign(value, own->CastTo(*type.Class, object));
    FillRecord(*own, object, json, place);
}

SceneObject* MemberFiller::FindByPath(const std::string& path, const Place& place) const {
    if (path == ".") return place.Object;
    const Transform* found = nullptr;
    if (path.starts_with('/')) {
        for (const SceneObject* scene : _scenes) {
            // The first scene that has it wins.
            if (!found) found = scene->Tm().Child(std::string_view(path).substr(1));
        }
    } else {
        std::string_view rest = path;
        const Transform* start = &place.Object->Tm();
        // `../../Bar` loses three characters twice and climbs two parents, which leaves `Bar`; a
        // lone `..` has only two to lose. Climbing past the top leaves no start, and nothing is
        // found.
        for (; start && (rest == ".." || rest.starts_with("../")); start = start->Parent())
            rest.remove_prefix(std::min<std::size_t>(3, rest.size()));
        found = start ? start->Child(rest) : nullptr;
    }
    return found ? &found->Object() : nullptr;
}

SceneObject* MemberFiller::FindByName(const ValueType& type, const Place& place) {
    const auto& link = *static_cast<const MemberLink*>(type.Link);
    // Goes level by level, so the nearest wins: a match among the children ends the search before
    // the grandchildren are seen.
    std::vector<SceneObject*> level{place.Object};
    while (!level.empty()) {
        std::vector<SceneObject*> next;
        SceneObject* match = nullptr;
        for (const SceneObject* object : level) {
            for (const Ref<Transform>& child : object->Tm().Children()) {
                SceneObject& below = child->Object();
                if (below.Name() == place.Member && link.Fits(below)) {
                    // Told, yet the search goes on, and the last match on the level is taken.
                    if (match) Fault(place, Text::Format("two objects '{0}' on one level", place.Member));
                    match = &below;
                }
                // An object that claims the name can still be the match itself; only what lies
                // below it is closed off.
                if (!ClaimsName(below, place.Member)) next.push_back(&below);
            }
        }
        if (match) return match;
        level = std::move(next);
    }
    return nullptr;
}

} // namespace Engine
