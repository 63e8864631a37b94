#pragma once

#include "engine/assets.h"
#include "engine/scene/scene_object.h"

#include <optional>

namespace Engine {

// Where a copy is put; what is not given stays as the original has it.
struct Placement {
    std::optional<Vec3> Position = {};
    std::optional<Quaternion> Rotation = {};
    std::optional<Vec3> Scale = {}; // always in the parent's space
    Keep Space = Keep::Local;       // that of position and rotation
};

// An object tree to make copies of, from content/templates or content/layouts. It sleeps: its members can be read, but
// nothing runs on it.
class Template : public Identity {
public:
    static constexpr std::string_view Folders = "templates layouts";
    explicit Template(const AssetFile& file);
    ~Template();

    SceneObject& Object() const;

private:
    std::unique_ptr<SceneObject> _root;
    std::vector<Asset<Template>> _copied; // stay loaded, for the next one that is made of them
};

// A new object with everything below it: the described members as they stand, references among them pointing into the
// copy. It is in its place before its hooks run. Without a parent it stands at the top of the scene loaded last.
Ref<SceneObject> Copy(const SceneObject& source, Transform* parent = nullptr, const Placement& placement = {});
inline Ref<SceneObject> Copy(const Asset<Template>& source, Transform* parent = nullptr, const Placement& at = {}) {
    return Copy(source->Object(), parent, at);
}

// What Container::BindCopy makes: a copy at the top of the scene, and its T. That of the project's container outlives
// the scenes. The source is a template, or a Ref to an object or to one of its behaviours.
Ref<SceneObject> CopyFor(const Container& owner, const SceneObject& source);
template <class T, class Source> Ref<T> CopyFor(const Container& owner, const Source& source) {
    if (!source) throw MissingObjectError("There is nothing to copy for " + TypeName<T>());
    if constexpr (requires { source->Object(); })
        return CopyFor(owner, source->Object())->template Find<T>();
    else
        return CopyFor(owner, *source)->template Find<T>();
}

// The same as Copy, but asleep: for whoever builds a scene or a template.
SceneObject& CopyAsleep(const SceneObject& source, SceneObject& parent);

} // namespace Engine
