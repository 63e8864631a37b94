#pragma once

#include "base/tasks/cancellation.h"
#include "engine/scene/ref.h"

#include <memory>
#include <optional>

namespace Vantor {
class Container;
class Type;
class TypeRegistry;
} // namespace Vantor

namespace Engine {

class SceneObject;
class Transform;

// The base of everything that a scene object carries: its looks, its input, what it does in each frame.
//
//     class Buoy : public Behaviour {
//     public:
//         static void Describe(TypeRegistry& types);
//
//     private:
//         void Update() override { _bell->SetLocalAngles({0, 0, 8 * std::sin(Clock::Time())}); }
//
//         Ref<Transform> _bell;
//     };
//
// behaviour_type.h shows how its members come from the scene's file. One that fails in a hook is logged, and the game
// goes on.
class Behaviour : public Identity {
public:
    virtual ~Behaviour() = default;

    SceneObject& Object() const { return *_object; }
    Transform& Tm() const { return *_transform; }

    // Its own flag. It is active while that is set and its object is active.
    void SetEnabled(bool isEnabled);
    bool IsEnabled() const { return _isEnabled; }
    bool IsActive() const { return _isActive; }

    const Type* DescribedType() const { return _type; } // null where nobody described the class

    // Takes services, once, when everything around it has been created. A class that wants some has one of its own,
    // public like this: `void Construct(SoundService& sounds)`. That of its base comes first.
    void Construct() {}

    // Fires when the behaviour is destroyed.
    CancellationToken Lifetime();

protected:
    Behaviour() = default;

    // Once, when all members are filled and the whole scene or copy is in place; on hidden objects too. Those below
    // come first, so that their parents can use them.
    virtual void OnCreate() {}

    // Whenever it becomes active or ceases to be. Parents come first. An object from the pool is enabled again, but not
    // created or started: what has to be as new is reset here.
    virtual void OnEnable() {}
    virtual void OnDisable() {}

    virtual void OnRectChanged() {} // the rectangle on a canvas has another size

    virtual void OnStart() {} // once, before the first Update
    virtual void Update() { _updates = false; }
    virtual void LateUpdate() { _updatesLate = false; }

    // Once, when everything on and below the object has been disabled.
    virtual void OnDestroy() {}

private:
    friend class SceneObject;
    friend class BehaviourLoop;
    void BeCreated();
    void BeConstructed(Container& services);
    void UpdateActive(bool isObjectActive);
    void TellRectChanged();
    void BeDestroyed();
    void End();
    template <class Hook> void Call(std::string_view name, Hook hook) noexcept;

    Ref<SceneObject> _object;
    Ref<Transform> _transform;
    const Type* _type = nullptr;
    std::optional<CancellationSource> _lifetime;
    std::shared_ptr<const void> _services; // their memory: hooks and flows may use them up to the behaviour's own end

    bool _isEnabled = true;
    bool _isActive = false;
    bool _isCreated = false;
    bool _isConstructed = false;
    bool _isStarted = false;
    bool _isListed = false; // among those that the frame calls
    bool _updates = true;   // until the frame has met the base's empty hook
    bool _updatesLate = true;
};

// Calls the behaviours of all scenes at their places in the frame, in the order in which they were created.
class BehaviourLoop {
public:
    static void Start();
    static void Update();
    static void LateUpdate();

private:
    friend class Behaviour;
    static void Add(Behaviour& behaviour);
};

} // namespace Engine
