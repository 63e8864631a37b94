#pragma once

#include "base/log.h"
#include "engine/scene/scene_object.h"

#include <functional>

// Rarer searches and changes in the tree of scene objects.
namespace Vantor {

// The behaviour of the object at a path below: "Window/Title". Null where either is missing. GetExistingComponent logs
// that; the one in game_object_extensions.h, for the object itself, throws.
template <class T> Engine::Ref<T> GetComponent(const Engine::SceneObject& object, std::string_view path) {
    const Engine::Transform* child = object.Tm().Child(path);
    return child ? child->Object().Find<T>() : Engine::Ref<T>();
}
template <class T> Engine::Ref<T> GetExistingComponent(const Engine::SceneObject& object, std::string_view path) {
    const Engine::Ref<T> found = GetComponent<T>(object, path);
    if (!found)
        Log::Error("{0}: required component or child object not found: '{1}'.{2}", object.Name(), path, TypeName<T>());
    return found;
}

template <class T> Engine::Ref<T> GetOrAddComponent(Engine::SceneObject& object) {
    const Engine::Ref<T> found = object.Find<T>();
    return found ? found : object.Add<T>();
}
template <class T> void DisableComponent(const Engine::SceneObject& object) {
    if (const Engine::Ref<T> found = object.Find<T>()) found->SetEnabled(false);
}

// As FindAbove and FindBelow, but without the object itself.
template <class T> Engine::Ref<T> GetComponentInParent(const Engine::SceneObject& object) {
    const Engine::Transform* parent = object.Tm().Parent();
    return parent ? parent->Object().FindAbove<T>() : Engine::Ref<T>();
}
template <class T> std::vector<Engine::Ref<T>> ChildrenOfType(const Engine::SceneObject& object, bool recursive) {
    std::vector<Engine::Ref<T>> found;
    for (const Engine::Ref<Engine::Transform>& child : object.Tm().Children()) {
        if (const Engine::Ref<T> own = child->Object().Find<T>()) found.push_back(own);
        if (recursive) std::ranges::copy(ChildrenOfType<T>(child->Object(), true), std::back_inserter(found));
    }
    return found;
}

std::vector<Engine::Ref<Engine::Transform>> EnumerateParents(const Engine::SceneObject& object); // the nearest first
Engine::SceneObject& GetRootObject(Engine::SceneObject& object); // itself where it has no parent

// All, or those that `isToGo` holds for. They leave their parent at once, and end with the frame.
void DestroyAllChildren(Engine::Transform& parent, const std::function<bool(const Engine::Transform&)>& isToGo = {});

// To where the source stands in the world, turned like it, and if wanted with its own scale.
void AlignAs(Engine::Transform& target, const Engine::Transform& source, bool scale);

} // namespace Vantor
