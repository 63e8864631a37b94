/*
 * Keeps the place of an object in its parent's space and works out world values only when they are
 * read. The setters store local values and call Changed, which marks this transform and those
 * below it as stale; the next read runs Update, which asks the ancestors first. A current
 * transform therefore has current ancestors, and Changed can stop at a stale one. Parents own
 * their children, and SetParent passes that ownership on through Detach and Attach.
 */
#include "engine/scene/transform.h"

#include "engine/scene/scene_object.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <utility>

namespace Engine {

Transform::Transform(SceneObject& object) : _object(object) {}

Transform::~Transform() = default;

// Placement

void Transform::SetLocalPosition(Vec3 position) {
    if (_position == position) return;
    _position = position;
    OnPlaced();
    Changed();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    // Keeps rounding errors from growing over many turns; the matrix in Update needs a quaternion
    // of length 1.
    rotation = glm::normalize(rotation);
    if (_rotation == rotation) return;
    _rotation = rotation;
    Changed();
}

void Transform::SetLocalScale(Vec3 scale) {
    if (_scale == scale) return;
    _scale = scale;
    Changed();
}

void Transform::CopyPlace(const Transform& other) {
    SetLocalPosition(other._position);
    SetLocalRotation(other._rotation);
    SetLocalScale(other._scale);
}

void Transform::SetPosition(Vec3 position) { SetLocalPosition(_parent ? _parent->ToLocal(position) : position); }

void Transform::SetRotation(Quaternion rotation) {
    // World rotation is the parent's times the own one, so the parent's is taken off from the
    // left. With the parent at 30 degrees and 90 wanted about the same axis, 60 are stored.
    SetLocalRotation(_parent ? glm::inverse(_parent->Rotation()) * rotation : rotation);
}

Quaternion Transform::Rotation() const {
    if (!_isCurrent) Update();
    return _worldRotation;
}

const glm::mat4& Transform::ToWorldMatrix() const {
    if (!_isCurrent) Update();
    return _toWorld;
}

// Their product. The last row of a place is 0, 0, 0, 1, so a quarter of the work falls away.
static glm::mat4 Within(const glm::mat4& outer, const glm::mat4& own) {
    // The three axes have 0 as their last number, so outer[3] matters only for the position, whose
    // last number is 1. That takes 48 multiplications instead of 64.
    const auto turn = [&outer](const Vec4& axis) { return outer[0] * axis.x + outer[1] * axis.y + outer[2] * axis.z; };
    return {turn(own[0]), turn(own[1]), turn(own[2]), turn(own[3]) + outer[3]};
}

void Transform::Update() const {
    const glm::mat3 turned = glm::mat3_cast(_rotation);
    // Scale works first, then rotation, then position. With scale 2, a quarter turn about y and
    // position (5, 0, 0), the point (1, 0, 0) becomes (2, 0, 0), then (0, 0, -2), then (5, 0, -2).
    const glm::mat4 own(Vec4(turned[0] * _scale.x, 0), Vec4(turned[1] * _scale.y, 0), Vec4(turned[2] * _scale.z, 0),
        Vec4(_position, 1));
    _toWorld = _parent ? Within(_parent->ToWorldMatrix(), own) : own;
    // Kept apart from the matrix, because a rotation cannot be read back reliably from one with
    // uneven or zero scale.
    _worldRotation = _parent ? _parent->Rotation() * _rotation : _rotation;
    _isCurrent = true;
}

void Transform::Changed() {
    // Whoever is stale has told its listeners already. Two moves without a read between them call
    // OnMoved once.
    if (!_isCurrent) return;
    // Cleared before the listeners are called, so one that asks for the position gets the new one.
    _isCurrent = false;
    for (IMovementListener* listener : _listeners) listener->OnMoved();
    for (const auto& child : _children) child->Tm().Changed();
}

void Transform::TellOfNewAncestors() const {
    for (IMovementListener* listener : _listeners) listener->OnNewAncestors();
    // Unlike Changed, this goes through the whole tree below, stale or not.
    for (const auto& child : _children) child->Tm().TellOfNewAncestors();
}

// A window that closes shrinks to nothing, and what stands in it has to come out whole again.
static bool IsNothing(const glm::mat4& toWorld) { return glm::determinant(toWorld) == 0; }

Vec3 Transform::ToLocal(Vec3 worldPoint) const {
    const glm::mat4& toWorld = ToWorldMatrix();
    // A matrix that flattens space has no inverse, so every point lands on the parent's origin
    // instead of at infinity.
    return IsNothing(toWorld) ? Vec3() : Vec3(glm::inverse(toWorld) * Vec4(worldPoint, 1));
}

// Uses the rotation alone, so scale does not alter the length of the direction.
Vec3 Transform::DirectionToLocal(Vec3 direction) const { return glm::inverse(Rotation()) * direction; }

void Transform::LookAt(Vec3 point) {
    const Vec3 way = point - Position();
    const float distance = glm::length(way);
    if (distance < 1e-6f) return;
    const Vec3 forward = way / distance;
    const Vec3 side = glm::cross(Vec3(0, 1, 0), forward);
    const float level = glm::length(side);
    const Vec3 right = level < 1e-6f ? Vec3(1, 0, 0) : side / level; // straight up or down any side is level
    // The columns are right, up and forward, so the own z axis points at the target. For a target
    // along +x, forward is (1, 0, 0), right (0, 0, -1) and up (0, 1, 0).
    SetRotation(glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward)));
}

void Transform::Turn(Vec3 ownAxis, float degrees) {
    // Multiplying from the right turns about the object's own axis, not the parent's.
    SetLocalRotation(_rotation * glm::angleAxis(glm::radians(degrees), glm::normalize(ownAxis)));
}

void Transform::SetHeading(float degrees) {
    const Vec3 angles = Angles();
    SetAngles({angles.x, degrees, angles.z});
}

// The tree

Transform* Transform::Parent() const { return _parent && !_parent->_object.IsSceneRoot() ? _parent : nullptr; }

void Transform::SetParent(Transform* parent, Keep keep) {
    Transform& target = parent ? *parent : _object.Root().Tm();
    // IsBelow counts a transform as below itself, so this also refuses an object as its own
    // parent.
    if (target.IsBelow(*this)) throw ArgumentError(_object.FullPath() + " cannot stand below itself", "parent");
    if (&target == _parent) return;

    // A copy, not a reference: the matrix it comes from is overwritten after the move.
    const glm::mat4 before = ToWorldMatrix();
    const Quaternion rotation = Rotation();
    target.Attach(Detach());
    OnParentChanged();
    TellOfNewAncestors();
    // Below a parent shrunk to nothing no local values could keep the world place, so the old
    // local ones stay.
    if (keep == Keep::World && !IsNothing(target.ToWorldMatrix())) {
        // Rotation comes first, because the scale below is measured along the newly turned axes.
        SetRotation(rotation);
        const glm::mat4 within = glm::inverse(target.ToWorldMatrix()) * before;
        const glm::mat3 turned = glm::mat3_cast(_rotation);
        // Each axis is measured along its turned direction, which keeps the sign and drops any
        // skew. Below a parent of scale 2, an object that had world scale 1 gets 0.5.
        SetLocalScale({glm::dot(turned[0], Vec3(within[0])), glm::dot(turned[1], Vec3(within[1])),
            glm::dot(turned[2], Vec3(within[2]))});
        SetLocalPosition(Vec3(within[3]));
    }
    // The new ancestors may be active where the old were not, or the other way round.
    _object.UpdateActive();
}

void Transform::Attach(std::unique_ptr<SceneObject> child) {
    Transform& transform = child->Tm();
    _children.push_back(std::move(child));
    transform._parent = this;
    transform._isCurrent = true; // so that those below hear of it too
    transform.Changed();
    OnChildrenChanged();
}

std::unique_ptr<SceneObject> Transform::Detach() {
    auto& siblings = _parent->_children;
    const auto place = siblings.begin() + SiblingIndex();
    // Taken out before the erase, which would otherwise destroy the object. The caller must have
    // checked that there is a parent.
    std::unique_ptr<SceneObject> own = std::move(*place);
    siblings.erase(place);
    std::exchange(_parent, nullptr)->OnChildrenChanged();
    return own;
}

bool Transform::IsBelow(const Transform& other) const {
    const Transform* above = this;
    while (above && above != &other) above = above->_parent;
    return above;
}

std::vector<int> Transform::PathFromTop() const {
    std::vector<int> steps;
    const Transform* place = this;
    for (; place->_parent; place = place->_parent) steps.push_back(place->SiblingIndex());
    // The third child of a scene's first object gives {7, 0, 2} if the root's id is 7. Compared
    // from the left, such paths sort depth first, with parents before their children.
    steps.push_back(place->_object.Id()); // scenes follow each other as they were loaded
    std::ranges::reverse(steps);
    return steps;
}

Transform& Transform::Child(int index) const {
    if (index < 0 || index >= ChildCount())
        throw OutOfRangeError(_object.FullPath() + " has no child " + std::to_string(index));
    return _children[index]->Tm();
}

Transform* Transform::Child(std::string_view path) const {
    const Transform* place = this;
    while (!path.empty()) {
        const std::string_view name = path.substr(0, path.find('/'));
        // Takes the name and its slash: "Panel/Title" loses 6 characters, and "Title" only its 5,
        // as no slash follows. An empty path gives this transform itself.
        path.remove_prefix(std::min(name.size() + 1, path.size()));
        const auto found =
            std::ranges::find_if(place->_children, [&](const auto& child) { return child->Name() == name; });
        if (found == place->_children.end()) return nullptr;
        place = &(*found)->Tm();
    }
    return const_cast<Transform*>(place);
}

std::vector<Ref<Transform>> Transform::Children() const {
    std::vector<Ref<Transform>> children;
    children.reserve(_children.size());
    for (const auto& child : _children) children.emplace_back(child->Tm());
    return children;
}

int Transform::SiblingIndex() const {
    if (!_parent) return 0;
    const auto own = std::ranges::find(_parent->_children, &_object, &std::unique_ptr<SceneObject>::get);
    return static_cast<int>(own - _parent->_children.begin());
}

void Transform::SetSiblingIndex(int index) {
    if (!_parent) return;
    auto& siblings = _parent->_children;
    const auto own = siblings.begin() + SiblingIndex();
    const auto target = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    // Those between move up by one place. In A B C D, moving D to 1 gives A D B C, and moving A to
    // 2 gives B C A D.
    if (target < own)
        std::rotate(target, own, own + 1);
    else
        std::rotate(own, own + 1, target + 1);
    _parent->OnChildrenChanged();
}

} // namespace Engine
