/*
 * Hands out copies of model objects and takes them back for reuse, from a local pool that belongs
 * to the current scene services and a global one that is kept across scenes. Spawn takes a waiting
 * object or copies the model, then enters it with Give under a new use number. Recycle finds the
 * pool that knows the object and passes it to TakeBack, at once or after a delay. The use number
 * says whether an object is waiting, in use or unknown, and the ready lists hold the waiting ones
 * by model.
 */
#include "framework/assets/object_pool.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "core/collections.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"

#include <unordered_map>

using namespace Engine;

namespace Vantor {

namespace {

// The pool of one set of scenes, or the global one. Its object is not active, and objects that wait may stand below it.
class Pool : public Behaviour {
public:
    static Pool& Local();
    static Pool& Global();
    static Pool& For(ObjectPool::PoolParams params) {
        return params == ObjectPool::DoNotDestroyOnLoad ? Global() : Local();
    }
    static Pool& Of(Ref<SceneObject> object);    // the one that knows it, else the local one
    static Pool& With(const SceneObject& model); // one that has such an object ready, else the local one

    // Each time that somebody gets an object is a use with a number of its own, which tells it from later ones.
    static constexpr int Stranger = -1, Waiting = 0; // of an object that is not in use
    int UseOf(Ref<SceneObject> object) const;

    Ref<SceneObject> Take(const SceneObject& model);
    // Also overwrites the entry of a reused object, so each spawn raises its number. The counter
    // is shared by all objects of the pool.
    void Give(const SceneObject& model, Ref<SceneObject> object) {
        _objects[object.Id()] = {object, model.Id(), ++_uses};
    }
    void Fill(const SceneObject& model, int size);
    void TakeBack(Ref<SceneObject> object, ObjectPool::PoolParams params);
    Task<> TakeBackLater(Ref<SceneObject> object, float seconds, ObjectPool::PoolParams params);

    static void Remove(const SceneObject& model, bool destroyObjects);
    static void DestroyAll();

private:
    static Ref<Pool> New(std::string name);
    void ForgetDestroyed();

    static inline Ref<Pool> _local, _global;

    struct Known {
        Ref<SceneObject> Object;
        int Model;
        int Use;
    };
    std::unordered_map<int, Known> _objects;                       // by their ids
    std::unordered_map<int, std::vector<Ref<SceneObject>>> _ready; // by those of their models
    int _uses = 0;
    // Tells which set of scenes the pool was made for. Null until Local sees services for the
    // first time.
    const Container* _services = nullptr;
};

void TellPoolables(Ref<SceneObject> object, void (IPoolable::*hook)()) {
    if (!object) return;
    for (const Ref<IPoolable>& poolable : object->FindAll<IPoolable>()) {
        // An earlier hook may have destroyed this one, hence the test before each call.
        if (poolable) (*poolable.*hook)();
    }
}

Ref<Pool> Pool::New(std::string name) {
    const Ref<SceneObject> home = NewObject(std::move(name));
    home->SetActive(false);
    return home->Add<Pool>();
}

Pool& Pool::Local() {
    const Container* services = Scenes::Services(); // none while scenes wake
    // A pool made while there were no services adopts the first that appear. Otherwise the next
    // line would take it for one of other scenes and destroy it.
    if (_local && !_local->_services) _local->_services = services;
    // It has to be gone at once, because the test below makes a new pool only if _local is already
    // empty.
    if (_local && services && _local->_services != services) DestroyNow(_local->Object()); // made between two sets
    if (!_local) {
        _local = New("_LocalObjectPool");
        _local->_services = services;
        if (_global) _global->ForgetDestroyed(); // the last scenes have taken some with them
    }
    return *_local;
}

Pool& Pool::Global() {
    if (!_global) {
        _global = New("_GlobalObjectPool");
        Scenes::KeepAcrossScenes(_global->Object());
    }
    return *_global;
}

Pool& Pool::Of(Ref<SceneObject> object) { return _global && _global->UseOf(object) != Stranger ? *_global : Local(); }

// The global pool is asked first, whatever the caller's params are. Destroyed objects are struck
// out before the test, so a list of nothing but those counts as empty.
Pool& Pool::With(const SceneObject& model) {
    if (!_global) return Local();
    const auto ready = _global->_ready.find(model.Id());
    if (ready == _global->_ready.end()) return Local();
    std::erase(ready->second, Ref<SceneObject>());
    return ready->second.empty() ? Local() : *_global;
}

void Pool::ForgetDestroyed() {
    std::erase_if(_objects, [](const auto& entry) { return !entry.second.Object; });
    for (auto& [model, ready] : _ready) std::erase(ready, Ref<SceneObject>());
}

// Works on both pools. If the objects are not destroyed they live on as strangers, and a later
// Recycle destroys them instead of pooling them.
void Pool::Remove(const SceneObject& model, bool destroyObjects) {
    for (const Ref<Pool>& pool : {_local, _global}) {
        if (!pool) continue;
        pool->_ready.erase(model.Id());
        std::erase_if(pool->_objects, [&](const auto& entry) {
            const Known& known = entry.second;
            if (known.Model == model.Id() && known.Object && destroyObjects) Destroy(known.Object);
            return known.Model == model.Id();
        });
    }
}

void Pool::DestroyAll() {
    // Both pools are unhooked before anything is destroyed, so a call to Local or Global in the
    // meantime makes a new pool and does not touch the maps being walked here.
    for (const Ref<Pool>& pool : {std::exchange(_local, {}), std::exchange(_global, {})}) {
        if (!pool) continue;
        for (const auto& [id, known] : pool->_objects) {
            if (known.Object) Destroy(known.Object);
        }
        Destroy(pool->Object());
    }
}

int Pool::UseOf(Ref<SceneObject> object) const {
    const auto known = _objects.find(object.Id());
    return known == _objects.end() ? Stranger : known->second.Use;
}

Ref<SceneObject> Pool::Take(const SceneObject& model) {
    std::vector<Ref<SceneObject>>& ready = _ready[model.Id()];
    // Objects may have been destroyed while they waited, for instance along with the parent they
    // were left under. Those are dropped until a living one turns up; an empty answer makes Spawn
    // copy the model.
    while (!ready.empty()) {
        if (const Ref<SceneObject> object = RemoveLast(ready)) return object;
    }
    return {};
}

// Counts only living objects that wait, not those in use: for size 5 with 3 ready, 2 copies are
// made. A list that is already longer is left as it is.
void Pool::Fill(const SceneObject& model, int size) {
    std::vector<Ref<SceneObject>>& ready = _ready[model.Id()];
    std::erase(ready, Ref<SceneObject>());
    while (std::ssize(ready) < size) {
        ready.push_back(Copy(model, &Tm()));
        _objects[ready.back().Id()] = {ready.back(), model.Id(), Waiting};
    }
}

// The object must be known here, or at() throws. It is marked as waiting before the hooks run, so
// a hook that recycles it again gets the error in Recycle and does not put it in the list twice.
// It joins the ready list last, when no step can hand it out half put away.
void Pool::TakeBack(Ref<SceneObject> object, ObjectPool::PoolParams params) {
    Known& known = _objects.at(object.Id());
    known.Use = Waiting;
    // Copied now, since a hook that removes the pool of this model would erase the entry that
    // `known` refers to.
    const int model = known.Model;
    TellPoolables(object, &IPoolable::OnDespawn);
    // From here on each step tests the object again, as the hooks and whatever the steps set off
    // may destroy it.
    if (object) Tweens::KillAllBelow(*object); // flows that have waited for one go on in here
    if (object) object->SetActive(false);
    if (object && params == ObjectPool::ClearParent) object->Tm().SetParent(&Tm(), Keep::Local);
    if (object && params == ObjectPool::ClearParentKeepWorld) object->Tm().SetParent(&Tm(), Keep::World);
    if (object) _ready[model].push_back(object);
}

// Remembers the use at the start and acts only if it is still the same. Say the object is in use 5
// when the wait begins: if it has been recycled (0) or spawned again (6) by the end, nothing
// happens. If its pool has forgotten it, it is destroyed.
Task<> Pool::TakeBackLater(Ref<SceneObject> object, float seconds, ObjectPool::PoolParams params) {
    const int use = UseOf(object);
    co_await RealDelay(seconds, Lifetime());
    if (!object) co_return;
    if (UseOf(object) == use) {
        TakeBack(object, params);
    } else if (UseOf(object) == Stranger) {
        Log::Warning("Pool dont exist this spawn instance!");
        Destroy(object);
    }
}

} // namespace

Ref<SceneObject> ObjectPool::Spawn(
    const SceneObject& model, Transform* parent, Vec3 position, Quaternion rotation, Keep space, PoolParams params) {
    Pool& home = Pool::For(params);
    // Makes sure that a global object is waiting, so that With below picks the global pool and the
    // new use is entered there.
    if (params == DoNotDestroyOnLoad) home.Fill(model, 1);
    // May differ from `home`: a Default spawn also gets a waiting object of the global pool, which
    // then still belongs to that pool.
    Pool& pool = Pool::With(model);
    Ref<SceneObject> object = pool.Take(model);
    if (!object) {
        object = Copy(model, parent, {.Position = position, .Rotation = rotation, .Space = space});
    } else {
        Transform& place = object->Tm();
        if (!parent) place.SetParent(&home.Tm(), Keep::Local); // which says at the top of which scene it will stand
        place.SetParent(parent, Keep::Local);
        place.SetAsLastSibling();
        // Undoes a scale left by the last user. It must come before the lines below, which replace
        // the rotation and position it brings.
        place.CopyPlace(model.Tm());
        if (space == Keep::World) {
            place.SetRotation(rotation);
            place.SetPosition(position);
        } else {
            place.SetLocalRotation(rotation);
            place.SetLocalPosition(position);
        }
    }
    // Entered before it is activated, so that a behaviour that recycles it in OnEnable finds it in
    // use, and not waiting or unknown.
    pool.Give(model, object);
    object->SetActive(true);
    TellPoolables(object, &IPoolable::OnSpawn);
    return object;
}

void ObjectPool::CreatePool(const SceneObject& model, int size, PoolParams params) {
    Pool::For(params).Fill(model, size);
}

// Of the params only the two ClearParent values matter here. With the others the object waits,
// inactive, below the parent it has.
void ObjectPool::Recycle(Ref<SceneObject> object, float afterSeconds, PoolParams params) {
    if (!object) return Log::Warning("Recycle component is null!");
    Pool& pool = Pool::Of(object);
    const int use = pool.UseOf(object);
    if (use == Pool::Stranger)
        Destroy(object, afterSeconds);
    else if (use == Pool::Waiting)
        Log::Error("You are trying to recycle a previously recycled object. Set null your variable after recycle to "
                   "avoid this error");
    else if (afterSeconds > 0)
        pool.TakeBackLater(object, afterSeconds, params).Forget();
    else
        pool.TakeBack(object, params);
}

void ObjectPool::Clear(Transform& parent) {
    for (const Ref<Transform>& child : parent.Children()) {
        if (!child) continue;
        Pool& pool = Pool::Of(child->Object());
        // Moved away first, so the parent is empty even of strangers, which are only destroyed
        // later. Children that were already waiting are just moved, as recycling them would log an
        // error.
        child->SetParent(&pool.Tm(), Keep::Local);
        if (child && pool.UseOf(child->Object()) != Pool::Waiting) Recycle(child);
    }
}

void ObjectPool::RemovePool(const SceneObject& model, bool destroyObjects) { Pool::Remove(model, destroyObjects); }
void ObjectPool::DestroyPool() { Pool::DestroyAll(); }

} // namespace Vantor
