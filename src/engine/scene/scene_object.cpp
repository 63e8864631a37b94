/*
 * Carries objects through their life: made asleep, created, constructed, made active, and in the
 * end destroyed. Hooks of behaviours run in between and may change the tree, so the steps that
 * call them work on copied lists of Refs and test each before use. Destruction has two parts:
 * DestroyNow ends the Refs and moves the object to a list, and DestroyDue frees that list, so a
 * hook that is still running keeps its memory.
 */
#include "engine/scene/scene_object.h"

#include "base/time/clock.h"
#include "core/types/types.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/scene/scenes.h"

#include <algorithm>

namespace Engine {

namespace {

struct Delayed {
    Ref<SceneObject> Object;
    double Due;
};
std::vector<Delayed> toDestroy;

// Destroyed objects whose hooks may still be running. They go at the end of the frame.
std::vector<std::unique_ptr<SceneObject>> ended;

} // namespace

SceneObject::SceneObject(std::string name, bool hasRect) : _name(std::move(name)) {
    if (hasRect)
        _transform = std::make_unique<RectTransform>(*this);
    else
        _transform = std::make_unique<Transform>(*this);
}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::NewBelow(SceneObject& parent, std::string name, bool hasRect) {
    // Below a rectangle everything gets one too, whether or not it was asked for.
    hasRect = hasRect || dynamic_cast<RectTransform*>(&parent.Tm());
    std::unique_ptr<SceneObject> object(new SceneObject(std::move(name), hasRect));
    // Taken before the move, since the parent owns the object after Attach.
    SceneObject& added = *object;
    added._layer = parent._layer;
    parent._transform->Attach(std::move(object));
    return added;
}

std::string SceneObject::FullPath() const {
    std::string path;
    for (const SceneObject* object = this; object; object = object->ParentObject()) path = "/" + object->_name + path;
    return path;
}

SceneObject* SceneObject::ParentObject() const {
    const Transform* parent = _transform->Parent();
    return parent ? &parent->Object() : nullptr;
}

SceneObject& SceneObject::Root() {
    SceneObject* top = this;
    while (Transform* above = top->_transform->_parent) top = &above->Object();
    return *top;
}

void SceneObject::SetLayerBelow(Engine::Layer layer) {
    _layer = layer;
    for (const Ref<Renderer>& renderer : FindAll<Renderer>()) renderer->Refresh();
    for (const auto& child : _transform->_children) child->SetLayerBelow(layer);
    _transform->OnChildrenChanged();
}

void SceneObject::Walk(Hidden hidden, const std::function<void(const SceneObject&)>& visit) const {
    // Leaves out the whole branch, as nothing below an inactive object is active.
    if (hidden == Hidden::Skip && !_isActive) return;
    visit(*this);
    for (const auto& child : _transform->_children) child->Walk(hidden, visit);
}

void SceneObject::Carry(std::shared_ptr<Behaviour> behaviour) {
    Behaviour& own = *_behaviours.emplace_back(std::move(behaviour));
    // These links are set before any hook runs, since a hook may ask for them.
    own._object = *this;
    own._transform = *_transform;
    own._type = Scenes::Types().Find(typeid(own));
    // A hook may destroy the object it belongs to, so this Ref is tested again before every
    // further step. On a sleeping object nothing is called yet; BeCreated gets to the behaviour
    // later.
    const Ref<Behaviour> added(own);
    if (!_isAwake) return;
    added->BeCreated();
    if (Container* services = Scenes::Services(); services && added) added->BeConstructed(*services);
    if (added) added->UpdateActive(_isActive);
}

// Life. The hooks may add, move and destroy whatever they like, so every step looks at lists of its own.

std::vector<Ref<Behaviour>> SceneObject::Behaviours() const {
    std::vector<Ref<Behaviour>> behaviours;
    for (const auto& behaviour : _behaviours) behaviours.emplace_back(*behaviour);
    return behaviours;
}

void SceneObject::SetActive(bool isActive) {
    if (_isActiveSelf == isActive) return;
    _isActiveSelf = isActive;
    UpdateActive();
    if (Transform* parent = _transform->_parent) parent->OnChildrenChanged();
}

void SceneObject::UpdateActive() {
    const Transform* parent = _transform->_parent;
    const bool isActive = _isActiveSelf && _isAwake && !_isEnding && (!parent || parent->Object()._isActive);
    // If nothing changes here, nothing changes below either, and the walk ends.
    if (isActive == _isActive) return;
    _isActive = isActive;
    for (const Ref<Behaviour>& behaviour : Behaviours()) {
        // Passes the field and not the local value, because an earlier hook in this loop may have
        // switched the object again.
        if (behaviour) behaviour->UpdateActive(_isActive);
    }
    for (const Ref<Transform>& child : _transform->Children()) {
        if (child) child->Object().UpdateActive();
    }
}

void SceneObject::BeCreated() {
    for (const Ref<Transform>& child : _transform->Children()) {
        if (child) child->Object().BeCreated();
    }
    // Set before the list of behaviours is copied. One that a hook adds is then brought to life by
    // Carry and is missing from the list, so it is not created twice.
    _isAwake = true;
    for (const Ref<Behaviour>& behaviour : Behaviours()) {
        if (behaviour) behaviour->BeCreated();
    }
}

void SceneObject::BeConstructed(Container& services) {
    for (const Ref<Transform>& child : _transform->Children()) {
        if (child) child->Object().BeConstructed(services);
    }
    for (const Ref<Behaviour>& behaviour : Behaviours()) {
        if (behaviour) behaviour->BeConstructed(services);
    }
}

void SceneObject::TellRectChanged() {
    for (const Ref<Behaviour>& behaviour : Behaviours()) {
        if (behaviour) behaviour->TellRectChanged();
    }
}

void SceneObject::BeDestroyed() {
    for (const Ref<Behaviour>& behaviour : Behaviours()) {
        if (behaviour) behaviour->BeDestroyed();
    }
    for (const Ref<Transform>& child : _transform->Children()) {
        if (child) child->Object().BeDestroyed();
    }
}

void SceneObject::End() {
    for (const auto& child : _transform->_children) child->End();
    for (const auto& behaviour : _behaviours) behaviour->End();
    _transform->EndLife();
    EndLife();
}

Ref<SceneObject> NewObject(std::string name, Transform* parent) {
    SceneObject& object = SceneObject::NewBelow(parent ? parent->Object() : Scenes::Current(), std::move(name));
    // A new object has neither behaviours nor children, so setting the flag replaces BeCreated.
    object._isAwake = true;
    object.UpdateActive();
    return object;
}

void Destroy(Ref<SceneObject> object, float afterSeconds) {
    // With 0 seconds it is due at the next DestroyDue. A null Ref is ignored.
    if (object) toDestroy.push_back({object, Clock::Time() + afterSeconds});
}

void DestroyNow(Ref<SceneObject> object) {
    // A hook that destroys the same object once more ends here.
    if (!object || object->_isEnding) return;
    SceneObject& own = *object;
    own._isEnding = true;
    // With _isEnding set this switches the whole branch off, so behaviours become inactive before
    // they are destroyed. End comes after the hooks, which can therefore still use their Refs.
    own.UpdateActive();
    own.BeDestroyed();
    own.End();
    ended.push_back(own._transform->Detach());
}

void SceneObject::DestroyDue() {
    std::vector<Ref<SceneObject>> due;
    // Collected first and destroyed afterwards, because hooks may call Destroy and so add to
    // toDestroy. What they add waits for the next call. An object listed twice is null the second
    // time and is skipped.
    std::erase_if(toDestroy, [&](const Delayed& delayed) {
        const bool isDue = delayed.Due <= Clock::Time();
        if (isDue) due.push_back(delayed.Object);
        return isDue;
    });
    for (const Ref<SceneObject>& object : due) DestroyNow(object);
    ended.clear();
}

} // namespace Engine
