#pragma once

#include "base/error.h"
#include "engine/scene/scenes.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

// Tests name scene objects by the end of their path: "_btBuy", "UpgradeWindow/_btBuy" and "/UI/UpgradeWindow/_btBuy"
// may all mean the same one. ".." stands for any objects between two: "UpgradeWindow/../_btBuy".
namespace ByName {

inline bool Fits(const Engine::Transform* place, std::string_view name) {
    if (name.empty()) return !place; // what was left of a path from the top
    if (!place) return false;
    const std::size_t slash = name.rfind('/');
    const std::string_view last = name.substr(slash + 1), before = name.substr(0, slash);
    if (last == ".." && slash != name.npos) return Fits(place, before) || Fits(place->Parent(), name);
    return place->Object().Name() == last && (slash == name.npos || Fits(place->Parent(), before));
}

// All of that name, in the order of the tree.
inline std::vector<Engine::SceneObject*> All(std::string_view name, Engine::Hidden hidden) {
    std::vector<Engine::SceneObject*> found = Engine::Scenes::FindNamed(name.substr(name.rfind('/') + 1), hidden);
    std::erase_if(found, [&](const Engine::SceneObject* object) { return !Fits(&object->Tm(), name); });
    return found;
}

// The one that is shown, else the one that is hidden. Throws where there is none, or several.
inline Engine::SceneObject& One(std::string_view name) {
    std::vector<Engine::SceneObject*> found = All(name, Engine::Hidden::Skip);
    if (found.empty()) found = All(name, Engine::Hidden::Include);
    if (found.empty()) throw Vantor::KeyNotFoundError("There is no " + std::string(name));
    if (found.size() == 1) return *found[0];
    std::string paths;
    for (const Engine::SceneObject* object : found) paths += "\n  " + object->FullPath();
    throw Vantor::Error("Several are called " + std::string(name) + ":" + paths);
}

} // namespace ByName
