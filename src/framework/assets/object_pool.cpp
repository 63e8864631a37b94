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

// The pool of one set of scenes. Its object is not active, and objects that wait may stand below it.
class Pool : public Behaviour {
public:
    static Pool& Current();

    // Each time that somebody gets an object is a use with a number of its own, which tells it from later ones.
    static constexpr int Stranger = -1, Waiting = 0; // of an object that is not in use
    int UseOf(Ref<SceneObject> object) const;

    Ref<SceneObject> Take(const SceneObject& model);
    void Give(const SceneObject& model, Ref<SceneObject> object) { _objects[object.Id()] = {model.Id(), ++_uses}; }
    void Fill(const SceneObject& model, int size);
    void TakeBack(Ref<SceneObject> object, ObjectPool::PoolParams params);
    Task<> TakeBackLater(Ref<SceneObject> object, float seconds, ObjectPool::PoolParams params);

private:
    struct Known {
        int Model;
        int Use;
    };
    std::unordered_map<int, Known> _objects;                       // by their ids
    std::unordered_map<int, std::vector<Ref<SceneObject>>> _ready; // by those of their models
    int _uses = 0;
    const Container* _services = nullptr;
};

Pool& Pool::Current() {
    static Ref<Pool> current;
    const Container* services = Scenes::Services(); // none while scenes wake
    if (current && !current->_services) current->_services = services;
    if (current && services && current->_services != services) DestroyNow(current->Object()); // made between two sets
    if (!current) {
        const Ref<SceneObject> home = NewObject("_ObjectPool");
        home->SetActive(false);
        current = home->Add<Pool>();
        current->_services = services;
    }
    return *current;
}

int Pool::UseOf(Ref<SceneObject> object) const {
    const auto known = _objects.find(object.Id());
    return known == _objects.end() ? Stranger : known->second.Use;
}

Ref<SceneObject> Pool::Take(const SceneObject& model) {
    std::vector<Ref<SceneObject>>& ready = _ready[model.Id()];
    while (!ready.empty()) {
        if (const Ref<SceneObject> object = RemoveLast(ready)) return object;
    }
    return {};
}

void Pool::Fill(const SceneObject& model, int size) {
    std::vector<Ref<SceneObject>>& ready = _ready[model.Id()];
    while (std::ssize(ready) < size) {
        ready.push_back(Copy(model, &Tm()));
        _objects[ready.back().Id()] = {model.Id(), Waiting};
    }
}

void Pool::TakeBack(Ref<SceneObject> object, ObjectPool::PoolParams params) {
    Known& known = _objects.at(object.Id());
    known.Use = Waiting;
    Tweens::KillAllBelow(*object); // flows that have waited for one go on in here
    if (object) object->SetActive(false);
    if (object && params == ObjectPool::ClearParent) object->Tm().SetParent(&Tm(), Keep::Local);
    if (object) _ready[known.Model].push_back(object);
}

Task<> Pool::TakeBackLater(Ref<SceneObject> object, float seconds, ObjectPool::PoolParams params) {
    const int use = UseOf(object);
    co_await RealDelay(seconds, Lifetime());
    if (object && UseOf(object) == use) TakeBack(object, params);
}

} // namespace

Ref<SceneObject> ObjectPool::Spawn(
    const SceneObject& model, Transform* parent, Vec3 position, Quaternion rotation, Keep space) {
    Pool& pool = Pool::Current();
    Ref<SceneObject> object = pool.Take(model);
    if (!object) {
        object = Copy(model, parent, {.Position = position, .Rotation = rotation, .Space = space});
    } else {
        Transform& place = object->Tm();
        place.SetParent(parent, Keep::Local);
        place.SetAsLastSibling();
        place.CopyPlace(model.Tm());
        if (space == Keep::World) {
            place.SetRotation(rotation);
            place.SetPosition(position);
        } else {
            place.SetLocalRotation(rotation);
            place.SetLocalPosition(position);
        }
    }
    pool.Give(model, object);
    object->SetActive(true);
    return object;
}

void ObjectPool::CreatePool(const SceneObject& model, int size) { Pool::Current().Fill(model, size); }

void ObjectPool::Recycle(Ref<SceneObject> object, float afterSeconds, PoolParams params) {
    if (!object) return Log::Warning("Recycle component is null!");
    Pool& pool = Pool::Current();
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
    Pool& pool = Pool::Current();
    for (const Ref<Transform>& child : parent.Children()) {
        if (child) child->SetParent(&pool.Tm(), Keep::Local);
        if (child && pool.UseOf(child->Object()) != Pool::Waiting) Recycle(child);
    }
}

} // namespace Vantor
