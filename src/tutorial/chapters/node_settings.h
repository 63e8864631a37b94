#pragma once

#include "core/json/json_forms.h"
#include "core/types/types.h"
#include "data/definitions/db_context.h"
#include "engine/scene/scenes.h"

#include <memory>
#include <set>

namespace Client {

// A definition that a chapter speaks of. The content check sees to it that there is one.
struct NamedRecord {
    std::string Kind;
    DbEntityId Id;
    bool (*Exists)(const IDbContext& configs, const DbEntityId& id);
};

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

    // The id of such a definition. "Boats@0" is one of the "Boats".
    template <class T> DbEntityId Record(const std::string& name) const {
        const std::string id = Text(name);
        _named.push_back({TypeName<T>(), DbEntityId(id.substr(0, id.find('@'))),
            [](const IDbContext& configs, const DbEntityId& it) { return configs.TryGet<T>(it) != nullptr; }});
        return DbEntityId(id);
    }
    const std::vector<NamedRecord>& NamedRecords() const { return _named; }

    // A number that counts only with its switch: "_forObject": true, "_objectNumber": 2.
    std::optional<int> NumberIf(const std::string& switchName, const std::string& name, int usual = 0) const;

    // Throws FormatError for a setting that nobody has asked for: it is misspelt, or of another kind of node.
    void RequireAllRead() const;

private:
    void Read(const std::string& name, const ValueType& type, void* value) const;

    std::shared_ptr<const Json> _node;
    mutable std::set<std::string> _read;
    mutable std::vector<NamedRecord> _named;
};

} // namespace Client
