#pragma once

#include "engine/scene/scene_object.h"
#include "engine/scene/transform.h"

namespace Vantor {

// A behaviour on the top of a pooled object that wants to know when a use begins and ends.
class IPoolable {
public:
    virtual ~IPoolable() = default;
    virtual void OnSpawn() = 0;   // the object is active and in its place
    virtual void OnDespawn() = 0; // it still is
};

// Objects that come and go often, such as crates, list rows and effects, are not made anew each time: they go back to
// the pool, and whoever wants one like them next gets one of them.
//
//     Ref<OrderRow> row = ObjectPool::Spawn(_orderRow, &_list->Tm());
//     …
//     ObjectPool::Recycle(row);
//
// Their behaviours hear of it by OnDisable and OnEnable, or as an IPoolable. They keep the services that they were made
// with, so the pool ends with the loaded scenes. Only objects that need none of a scene's services should outlast it.
class ObjectPool {
public:
    enum PoolParams {
        Default,
        ClearParent,          // when recycling: the object does not wait below the parent that it has
        ClearParentKeepWorld, // the same, and it stays where it is in the world
        DoNotDestroyOnLoad,   // when making: it outlasts the scenes, unless it stands below one of their objects
    };

    // An active object like the given one, last below its parent, or at the top of the scene. It has the size of its
    // model, whatever its last user has done to it.
    static Engine::Ref<Engine::SceneObject> Spawn(const Engine::SceneObject& model, Engine::Transform* parent = nullptr,
        Vec3 position = {}, Quaternion rotation = {}, Engine::Keep space = Engine::Keep::Local,
        PoolParams params = Default);
    template <class T>
    static Engine::Ref<T> Spawn(const Engine::Ref<T>& model, Engine::Transform* parent = nullptr, Vec3 position = {},
        Quaternion rotation = {}, Engine::Keep space = Engine::Keep::Local, PoolParams params = Default) {
        return Spawn(model->Object(), parent, position, rotation, space, params)->template Find<T>();
    }

    // Has so many objects ready before the first is wanted.
    static void CreatePool(const Engine::SceneObject& model, int size, PoolParams params = Default);

    // Takes an object back, at once or after seconds of real time, and stops its tweens. One that does not come from
    // here is destroyed.
    static void Recycle(Engine::Ref<Engine::SceneObject> object, float afterSeconds = 0, PoolParams params = Default);
    template <class T>
    static void Recycle(const Engine::Ref<T>& part, float afterSeconds = 0, PoolParams params = Default) {
        Recycle(part ? Engine::Ref(part->Object()) : Engine::Ref<Engine::SceneObject>(), afterSeconds, params);
    }

    // Takes back everything below a parent, which has no children then.
    static void Clear(Engine::Transform& parent);

    // Forgets the objects like that one, those in use included, or all of every model.
    static void RemovePool(const Engine::SceneObject& model, bool destroyObjects = true);
    static void DestroyPool();
};

} // namespace Vantor
