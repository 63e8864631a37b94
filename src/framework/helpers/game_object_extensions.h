#pragma once

#include "engine/scene/scene_object.h"
#include "engine/scene/transform.h"

#include <vector>

// What many features do with scene objects, beyond what these offer themselves.
namespace Vantor {

// For a behaviour that must be there; throws MissingObjectError with the object's path and the missing class.
template <class T> Engine::Ref<T> GetExistingComponent(Engine::Ref<Engine::SceneObject> object) {
    if (object) {
        if (const Engine::Ref<T> found = object->Find<T>()) return found;
    }
    throw MissingObjectError((object ? object->FullPath() : "") + ": required component not found: " + TypeName<T>());
}

// Shows or hides all objects of a list that still exist.
inline void SetActive(const std::vector<Engine::Ref<Engine::SceneObject>>& objects, bool isActive) {
    for (const Engine::Ref<Engine::SceneObject>& object : objects) {
        if (object) object->SetActive(isActive);
    }
}
template <class T> void SetActive(const std::vector<Engine::Ref<T>>& parts, bool isActive) {
    for (const Engine::Ref<T>& part : parts) {
        if (part) part->Object().SetActive(isActive);
    }
}

// At its parent's origin, without a turn, in its natural size.
inline void ResetPRS(Engine::Transform& place) {
    place.SetLocalPosition({});
    place.SetLocalRotation({});
    place.SetLocalScale(Vec3(1));
}
inline void AddChildResetPRS(Engine::Transform& parent, Engine::Transform& child) {
    child.SetParent(&parent, Engine::Keep::Local);
    ResetPRS(child);
}

} // namespace Vantor
