/*
 * Climbs the tree of scene objects by parent links, empties a parent of its children, and lines
 * one transform up with another.
 */
#include "framework/dormant/hierarchy_extensions.h"

using namespace Engine;

namespace Vantor {

std::vector<Ref<Transform>> EnumerateParents(const SceneObject& object) {
    std::vector<Ref<Transform>> parents;
    for (Transform* parent = object.Tm().Parent(); parent; parent = parent->Parent()) parents.emplace_back(*parent);
    return parents;
}

SceneObject& GetRootObject(SceneObject& object) {
    const Transform* parent = object.Tm().Parent();
    // Recurses one level per ancestor until an object has no parent.
    return parent ? GetRootObject(parent->Object()) : object;
}

void DestroyAllChildren(Transform& parent, const std::function<bool(const Transform&)>& isToGo) {
    for (const Ref<Transform>& child : parent.Children()) {
        if (!child || (isToGo && !isToGo(*child))) continue;
        child->Object().SetActive(false); // or one of a hidden parent would show at the top of the scene
        // Detached now because Destroy takes effect later. Switching off or moving the child may
        // destroy it, so it is tested before each step.
        if (child) child->SetParent(nullptr, Keep::World);
        if (child) Destroy(child->Object());
    }
}

void AlignAs(Transform& target, const Transform& source, bool scale) {
    target.SetRotation(source.Rotation());
    target.SetPosition(source.Position());
    // Only the local scale is copied, so below parents of different scale the two still differ in
    // size.
    if (scale) target.SetLocalScale(source.LocalScale());
}

} // namespace Vantor
