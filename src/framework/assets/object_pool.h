#pragma once

#include "engine/scene/scene_object.h"
#include "engine/scene/transform.h"

namespace Vantor {

// Objects that come and go often, such as crates, list rows and effects, are not made anew each time: they go back to
// the pool, and whoever wants one like them next gets one of them.
//
//     Ref<OrderRow> row = ObjectPool::Spawn(_orderRow, &_list->Tm());
//     …
//     ObjectPool::Recycle(row);
//
// Their behaviours hear of it by OnDisable and OnEnable. They keep the services that they were made with, so the pool
// ends with the loaded scenes.
class ObjectPool {
public:
    // An active object like the given one, last below its parent, or at the top of the scene. It has the size of its
    // model, whatever its last user has done to it.
    static Engine::Ref<Engine::SceneObject> Spawn(const Engine::SceneObject& model, Engine::Transform* parent = nullptr,
        Vec3 position = {}, Quaternion rotation = {}, Engine::Keep space = Engine::Keep::Local);
    template <class T>
    static Engine::Ref<T> Spawn(const Engine::Ref<T>& model, Engine::Transform* parent = nullptr, Vec3 position = {},
        Quaternion rotation = {}, Engine::Keep space = Engine::Keep::Local) {
        return Spawn(model->Object(), parent, position, rotation, space)->template Find<T>();
    }

    // Has so many objects ready before the first is wanted.
    static void CreatePool(const Engine::SceneObject& model, int size);

    enum PoolParams {
        Default,     // the object waits below the parent that it has
        ClearParent, // it waits elsewhere
    };

    // Takes an object back, at once or after seconds of real time, and stops its tweens. One that does not come from
    // here is destroyed.
    static void Recycle(Engine::Ref<Engine::SceneObject> object, float afterSeconds = 0, PoolParams params = Default);
    template <class T>
    static void Recycle(const Engine::Ref<T>& part, float afterSeconds = 0, PoolParams params = Default) {
        Recycle(part ? Engine::Ref(part->Object()) : Engine::Ref<Engine::SceneObject>(), afterSeconds, params);
    }

    // Takes back everything below a parent, which has no children then.
    static void Clear(Engine::Transform& parent);
};

} // namespace Vantor
