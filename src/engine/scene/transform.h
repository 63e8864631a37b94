#pragma once

#include "base/math/vector.h"
#include "engine/scene/ref.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <climits>
#include <memory>
#include <string_view>
#include <vector>

namespace Engine {

class SceneObject;

// What stays as it is when an object gets another parent: its place in the world, or the one in its parent's space.
enum class Keep { World, Local };

// Wants to know when an object has moved, by itself or with a parent. It hears of the first movement after it last
// asked for the matrix.
class IMovementListener {
public:
    virtual ~IMovementListener() = default;
    virtual void OnMoved() = 0;
    virtual void OnNewAncestors() {} // it has got another parent, or one above it has
};

// Where a scene object stands, and its place in the tree of objects.
class Transform : public Identity {
public:
    explicit Transform(SceneObject& object);
    virtual ~Transform();

    SceneObject& Object() const { return _object; }

    // In the parent's space
    Vec3 LocalPosition() const { return _position; }
    Quaternion LocalRotation() const { return _rotation; }
    Vec3 LocalScale() const { return _scale; }
    Vec3 LocalAngles() const { return ToEuler(_rotation); }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vec3 scale);
    void SetLocalAngles(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }

    // In the world
    Vec3 Position() const { return {ToWorldMatrix()[3]}; }
    Quaternion Rotation() const;
    Vec3 Angles() const { return ToEuler(Rotation()); }
    void SetPosition(Vec3 position);
    void SetRotation(Quaternion rotation);
    void SetAngles(Vec3 degrees) { SetRotation(FromEuler(degrees)); }

    Vec3 Up() const { return Rotation() * Vec3(0, 1, 0); }
    Vec3 Forward() const { return Rotation() * Vec3(0, 0, 1); }
    void LookAt(Vec3 point);                // forward to the point, the right side level
    void Turn(Vec3 ownAxis, float degrees); // on top of its rotation
    void SetHeading(float degrees);         // about the world's vertical axis; the other two angles stay

    const glm::mat4& ToWorldMatrix() const;
    Vec3 ToWorld(Vec3 localPoint) const { return {ToWorldMatrix() * Vec4(localPoint, 1)}; }
    Vec3 ToLocal(Vec3 worldPoint) const;
    Vec3 DirectionToWorld(Vec3 direction) const { return Rotation() * direction; } // its length stays
    Vec3 DirectionToLocal(Vec3 direction) const;

    // The tree
    Transform* Parent() const; // null at the top of a scene
    void SetParent(Transform* parent, Keep keep);
    bool IsBelow(const Transform& other) const; // also true for the object itself
    std::vector<int> PathFromTop() const;       // compares as two objects follow each other in the tree

    int ChildCount() const { return static_cast<int>(_children.size()); }
    Transform& Child(int index) const;             // throws OutOfRangeError
    Transform* Child(std::string_view path) const; // "Window/Title", each step the first child of that name; or null
    std::vector<Ref<Transform>> Children() const;  // as they are now: they may go or change while you walk over them
    int SiblingIndex() const;
    void SetSiblingIndex(int index); // beyond the last place means the last
    void SetAsLastSibling() { SetSiblingIndex(INT_MAX); }

    void AddListener(IMovementListener& listener) { _listeners.push_back(&listener); }
    void RemoveListener(IMovementListener& listener) { std::erase(_listeners, &listener); }

    // Takes over where another object stands in its parent's space.
    virtual void CopyPlace(const Transform& other);

protected:
    virtual void OnPlaced() {} // somebody has set the local position
    virtual void OnParentChanged() {}
    virtual void OnChildrenChanged() {} // one has come, gone, changed its place among them, or was switched on or off

private:
    friend class SceneObject;
    friend class ObjectCopy;
    friend void DestroyNow(Ref<SceneObject> object);
    void Changed();
    void TellOfNewAncestors() const;
    void Attach(std::unique_ptr<SceneObject> child);
    std::unique_ptr<SceneObject> Detach(); // from its parent

    SceneObject& _object;
    Transform* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;

    Vec3 _position;
    Quaternion _rotation;
    Vec3 _scale{1};

    // What follows from these and the parents; once out of date, so is all that stands below.
    mutable glm::mat4 _toWorld{1};
    mutable Quaternion _worldRotation;
    mutable bool _isCurrent = false;
    void Update() const;

    std::vector<IMovementListener*> _listeners;
};

} // namespace Engine
