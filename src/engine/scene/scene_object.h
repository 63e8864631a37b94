#pragma once

#include "base/tasks/flow_memory.h"
#include "engine/scene/behaviour.h"
#include "engine/scene/transform.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Engine {

// What cameras choose by.
enum class Layer { World, UI, Effects };

// Whether a search also finds what is not active.
enum class Hidden { Include, Skip };

// A thing in a scene: a name, a place, and behaviours that make it what it is. Scenes and templates consist of these;
// scene files describe them.
//
// An object belongs to its parent, or to its scene. Whoever keeps one across a frame or a wait keeps a Ref.
class SceneObject : public Identity {
public:
    ~SceneObject();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    std::string FullPath() const; // "/Logic/Shredder_01"

    Transform& Tm() const { return *_transform; }

    // A new object takes its parent's.
    Engine::Layer Layer() const { return _layer; }
    void SetLayerBelow(Engine::Layer layer); // of this object and all below

    // Its own flag. The object is active while that is set here and on all parents.
    void SetActive(bool isActive);
    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActive() const { return _isActive; }

    // Behaviours by class or interface. `Find` looks at this object only; the others begin with it.
    template <class T> Ref<T> Find() const;
    template <class T> std::vector<Ref<T>> FindAll() const;
    template <class T> std::vector<Ref<T>> FindBelow(Hidden hidden = Hidden::Include) const; // depth first
    template <class T> Ref<T> FindAbove() const;

    // Gives the object one more behaviour; on a living object it comes to life at once.
    template <class T> Ref<T> Add();

private:
    friend class Behaviour;
    friend class ObjectBuilder;
    friend class Scenes;
    friend class Transform;
    friend Ref<SceneObject> NewObject(std::string name, Transform* parent);
    friend class ObjectCopy;
    friend class RectTransform;
    friend void DestroyNow(Ref<SceneObject> object);

    SceneObject(std::string name, bool hasRect);
    // Asleep. It has a rectangle if it is to have one, or if its parent does.
    static SceneObject& NewBelow(SceneObject& parent, std::string name, bool hasRect = false);

    bool IsSceneRoot() const { return !_transform->_parent; }
    SceneObject& Root();
    SceneObject* ParentObject() const; // null at the top of a scene
    void Carry(std::shared_ptr<Behaviour> behaviour);
    std::vector<Ref<Behaviour>> Behaviours() const;
    template <class T> void AppendAll(std::vector<Ref<T>>& found) const;
    void Walk(Hidden hidden, const std::function<void(const SceneObject&)>& visit) const;

    // Coming to life, in this order; all but the last begin with the children.
    void BeCreated();
    void BeConstructed(Container& services);
    void UpdateActive();

    void TellRectChanged();
    void BeDestroyed();
    void End();
    static void DestroyDue(); // once a frame

    std::string _name;
    std::unique_ptr<Transform> _transform;
    std::vector<std::shared_ptr<Behaviour>> _behaviours;
    Engine::Layer _layer = Layer::World;
    bool _isEnding = false;
    bool _isActiveSelf = true;
    bool _isActive = false;
    bool _isAwake = false; // has come to life; a scene's root: the scene has
};

// A new object, last below its parent. Without a parent it stands at the top of the scene that was loaded last.
Ref<SceneObject> NewObject(std::string name, Transform* parent = nullptr);

// The object works on until the end of this frame, or until so many seconds of game time have passed; then every Ref to
// it and to what stands below reads null.
void Destroy(Ref<SceneObject> object, float afterSeconds = 0);
void DestroyNow(Ref<SceneObject> object); // for replacing something within one call

// A dynamic_cast that remembers its answers by class. Searches ask very often, and the cast itself compares names.
template <class T> T* CastBehaviour(Behaviour& behaviour) {
    static struct {
        const std::type_info* Class;
        std::optional<std::ptrdiff_t> Offset;
    } answers[61];
    char* const start = reinterpret_cast<char*>(&behaviour);
    const std::type_info* own = &typeid(behaviour);
    auto& answer = answers[reinterpret_cast<std::uintptr_t>(own) % std::size(answers)];
    if (answer.Class != own) {
        answer = {own, {}};
        if (const T* cast = dynamic_cast<T*>(&behaviour)) answer.Offset = reinterpret_cast<const char*>(cast) - start;
    }
    return answer.Offset ? reinterpret_cast<T*>(start + *answer.Offset) : nullptr;
}

// What is on one object and fits T. The search for interfaces goes by the behaviour's real class.
template <class T> Ref<T> SceneObject::Find() const {
    for (const auto& behaviour : _behaviours) {
        if (T* found = CastBehaviour<T>(*behaviour)) return Ref<T>(found, *behaviour);
    }
    return {};
}

template <class T> std::vector<Ref<T>> SceneObject::FindAll() const {
    std::vector<Ref<T>> found;
    AppendAll(found);
    return found;
}

template <class T> std::vector<Ref<T>> SceneObject::FindBelow(Hidden hidden) const {
    std::vector<Ref<T>> found;
    Walk(hidden, [&](const SceneObject& object) { object.AppendAll(found); });
    return found;
}

template <class T> Ref<T> SceneObject::FindAbove() const {
    for (const SceneObject* object = this; object; object = object->ParentObject()) {
        if (const Ref<T> found = object->Find<T>()) return found;
    }
    return {};
}

template <class T> void SceneObject::AppendAll(std::vector<Ref<T>>& found) const {
    for (const auto& behaviour : _behaviours) {
        if (T* one = CastBehaviour<T>(*behaviour)) found.emplace_back(one, *behaviour);
    }
}

// The memory of a behaviour stays until the last coroutine that began in it has ended.
template <class T> std::shared_ptr<Behaviour> NewBehaviour() {
    return std::shared_ptr<T>(new T(), [](T* old) { FlowMemory::Delete(old); });
}

template <class T> Ref<T> SceneObject::Add() {
    const std::shared_ptr<Behaviour> added = NewBehaviour<T>();
    Carry(added);
    return Ref<T>(static_cast<T&>(*added));
}

} // namespace Engine
