/*
 * Lends pooled copies of one layout to a list and takes them back, parking returned items below an
 * object of its own.
 */
#include "ui/controls/prefab_item_view_factory.h"

#include "framework/assets/object_pool.h"

using namespace Engine;

namespace Vantor {

void PrefabItemViewFactory::OnCreate() { _poolRoot = NewObject(Object().Name() + "_poolRoot", &Tm()); }

Ref<SceneObject> PrefabItemViewFactory::GetObject() {
    if (!_viewPrefab) throw MissingObjectError(Object().FullPath() + ": the list has no _viewPrefab");
    return ObjectPool::Spawn(_viewPrefab->Object());
}

void PrefabItemViewFactory::ReturnObject(Transform& item) {
    // Takes the item out of the list's hierarchy before the pool gets it.
    item.SetParent(&_poolRoot->Tm(), Keep::Local);
    ObjectPool::Recycle(item.Object());
}

} // namespace Vantor
