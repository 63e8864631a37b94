#pragma once

#include "core/json/json_forms.h"
#include "core/types/types.h"
#include "engine/scene/scenes.h"

#include <memory>
#include <set>

namespace Client {

// One node of a chapter as its file has it: { "type": "DelayActionNode", "_delaySec": 2 }.
class NodeSettings {
public:
    explicit NodeSettings(const Json& node); // throws FormatError for what is no object

    // What the node says, or `usual` where it says nothing. A value that is no T throws FormatError.
    template <class T> T Get(const std::string& name, T usual = {}) const {
        Read(name, Engine::Scenes::Types().Value<T>(), &usual);
        return usual;
    }
    std::string Text(const std::string& name) const { return Get<std::string>(name); }

    // A number that counts only with its switch: "_forObject": true, "_objectNumber": 2.
    std::optional<int> NumberIf(const std::string& switchName, const std::string& name, int usual = 0) const;

    // Throws FormatError for a setting that nobody has asked for: it is misspelt, or of another kind of node.
    void RequireAllRead() const;

private:
    void Read(const std::string& name, const ValueType& type, void* value) const;

    std::shared_ptr<const Json> _node;
    mutable std::set<std::string> _read;
};

} // namespace Client
