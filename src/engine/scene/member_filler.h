#pragma once

#include "core/json/json_forms.h"
#include "engine/assets.h"
#include "engine/scene/behaviour.h"

#include <string>
#include <vector>

namespace Vantor {
struct ValueType;
} // namespace Vantor

namespace Engine {

// What a file holds. Throws FormatError with its name and the place of the fault.
Json ParseFile(const AssetFile& file);

// Fills described members from object files, by these rules, in this order:
//
//     1. The entry of that name: a plain value as JSON, an object as a path ("." is the behaviour's own, "Window/Title"
//        lies below it, "/Logic/Shredder_01" starts at the top of a scene), an asset as its address.
//     2. A reference without an entry takes the nearest object below that has the member's name and what is wanted.
//     3. A list of references without an entry takes the children of the object with that name.
//     4. Otherwise the class's own default holds.
//
// Faults never stop it. Each is told with its place: "mission-1: /UI/Card: Card._btBuy: no object '_btBuy' with a
// UIButton below".
class MemberFiller {
public:
    explicit MemberFiller(std::string file) : _file(std::move(file)) {}

    // Where paths with a leading "/" begin.
    void SetScenes(std::vector<SceneObject*> scenes) { _scenes = std::move(scenes); }

    void Fill(Behaviour& behaviour, const Json& entries);
    void FillOne(Behaviour& behaviour, const std::string& member, const Json& entry);

    // A record that no object carries, so that nothing in it can refer to one.
    void Fill(const Type& type, void* record, const Json& entries);

    void Fault(const std::string& place, const std::string& text) { Faults.push_back(_file + ": " + place + text); }
    std::vector<std::string> Faults;

private:
    struct Place;

    void FillRecord(const Type& type, void* record, const Json* json, const Place& place);
    void FillValue(const ValueType& type, void* value, const Json* json, const Place& place);
    void FillReference(const ValueType& type, void* value, const Json* json, const Place& place);
    void FillAsset(const ValueType& type, void* value, const Json* json, const Place& place);
    void FillList(const ValueType& type, void* value, const Json* json, const Place& place);
    void FillMap(const ValueType& type, void* value, const Json* json, const Place& place);
    void FillPointer(const ValueType& type, void* value, const Json* json, const Place& place);

    SceneObject* FindByPath(const std::string& path, const Place& place) const;
    SceneObject* FindByName(const ValueType& type, const Place& place);
    void Fault(const Place& place, const std::string& text);

    const std::string _file;
    std::vector<SceneObject*> _scenes;
};

// A class below `base` by its short name, or by its full name where two share the short one. Null when there is none.
const Type* FindClass(const Type& base, const std::string& name);

} // namespace Engine
