#pragma once

#include "engine/assets.h"
#include "engine/scene/scene_object.h"

#include <unordered_map>

namespace Engine {

// Where the parts of a copied object have gone: by the id of each original its object in the copy and, for a behaviour,
// its place there.
struct CopiedPart {
    SceneObject* Object;
    Behaviour* Behaviour; // null for the object itself and its transform
};
using CopiedParts = std::unordered_map<int, CopiedPart>;

// What the loader and copies do with a described member that is a Ref or an Asset.
struct MemberLink {
    std::string (*TypeName)(); // of what it points at

    // A Ref: whether the object is or carries what it wants, and pointing it at that. False when there is no such
    // thing.
    bool (*Fits)(SceneObject& object) = nullptr;
    bool (*PointAt)(void* ref, SceneObject& object) = nullptr;
    void (*FollowCopy)(void* ref, const CopiedParts& copies) = nullptr;

    // An Asset
    void (*Load)(void* asset, const std::string& address) = nullptr;
};

template <class T>
inline constexpr bool IsObjectOrTransform = std::is_same_v<T, SceneObject> || std::is_base_of_v<Transform, T>;

// The object itself, its transform, or the first behaviour that fits.
template <class T> Ref<T> PartOf(SceneObject& object) {
    if constexpr (std::is_same_v<T, SceneObject>) {
        return object;
    } else if constexpr (std::is_base_of_v<Transform, T>) {
        T* transform = dynamic_cast<T*>(&object.Tm());
        return transform ? Ref<T>(*transform) : Ref<T>();
    } else {
        return object.Find<T>();
    }
}

template <class T> const MemberLink* LinkOf(const Ref<T>*) {
    static constexpr MemberLink link{
        .TypeName = &TypeName<T>,
        .Fits = [](SceneObject& object) { return static_cast<bool>(PartOf<T>(object)); },
        .PointAt =
            [](void* ref, SceneObject& object) {
                auto& own = *static_cast<Ref<T>*>(ref);
                own = PartOf<T>(object);
                return static_cast<bool>(own);
            },
        .FollowCopy =
            [](void* ref, const CopiedParts& copies) {
                auto& own = *static_cast<Ref<T>*>(ref);
                const auto copy = copies.find(own.Id());
                if (copy == copies.end()) return;
                if constexpr (IsObjectOrTransform<T>)
                    own = PartOf<T>(*copy->second.Object);
                else
                    own = Ref<T>(dynamic_cast<T*>(copy->second.Behaviour), *copy->second.Behaviour);
            },
    };
    return &link;
}

template <class T> const MemberLink* LinkOf(const Asset<T>*) {
    static constexpr MemberLink link{
        .TypeName = &TypeName<T>,
        .Load = [](void* asset,
                    const std::string& address) { *static_cast<Asset<T>*>(asset) = Assets::Get<T>(address); },
    };
    return &link;
}

} // namespace Engine
