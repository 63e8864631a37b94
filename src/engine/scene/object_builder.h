#pragma once

#include "core/json/json_forms.h"
#include "engine/assets.h"
#include "engine/scene/member_filler.h"
#include "engine/scene/scene_object.h"

#include <string>
#include <vector>

namespace Engine {

class Template;

// Builds the objects that a scene, template or layout file describes, asleep. docs/scenes.md shows the files.
//
// Faults never stop it: whatever is sound is there in the end, and `Faults` names the place of each one that is not.
class ObjectBuilder {
public:
    // The objects are hung below `root`.
    ObjectBuilder(const AssetFile& file, SceneObject& root);
    ~ObjectBuilder();

    // Builds the next of the file's topmost objects; false when there is none left.
    bool BuildNext();
    float Progress() const; // 0 to 1

    // Fills the members of all that has been built, when everything that they may point at is there. A path that begins
    // with "/" starts at the top of one of `scenes`.
    void Fill(const std::vector<SceneObject*>& scenes);

    const std::vector<std::string>& Faults() const { return _members.Faults; }
    const std::vector<Asset<Template>>& Copied() const { return _templates; }

private:
    struct Work { // members of one behaviour, or one member that a file sets in a copy
        Behaviour* Target;
        const Json* Entries;
        std::string OnlyMember;
    };

    void Build(const Json& description, SceneObject& parent);
    void BuildRepeated(const Json& description, SceneObject& parent);
    SceneObject* BuildObject(const Json& description, SceneObject& parent); // null after a fault
    void Shape(const Json& description, SceneObject& object);
    SceneObject& Add(const Json& description, SceneObject& parent);
    SceneObject* AddCopy(const Json& description, SceneObject& parent);
    void SetPlace(const Json& description, SceneObject& object);
    void SetRect(const Json& description, SceneObject& object);
    void AddBehaviour(const Json& description, SceneObject& object);
    Behaviour* AddOfType(const std::string& type, SceneObject& object);
    void AddLayout(const Json& description, SceneObject& object);
    void AddSettings(const Json& settings, SceneObject& copy);
    void ShapeInside(const Json& changes, SceneObject& copy);
    SceneObject* FindInside(SceneObject& copy, std::string_view path);

    void Check(const Behaviour& behaviour);
    void Fault(const SceneObject& object, const std::string& text);

    MemberFiller _members;
    std::vector<Asset<Template>> _templates; // of which copies have been made; there may be more
    const std::unique_ptr<const Json> _document;
    SceneObject& _root;
    std::size_t _next = 0;
    std::vector<Work> _work;
};

} // namespace Engine
