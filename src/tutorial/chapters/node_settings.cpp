#include "tutorial/chapters/node_settings.h"

#include "base/error.h"
#include "core/json/json_serializer.h"

#include <nlohmann/json.hpp>

namespace Client {

NodeSettings::NodeSettings(const Json& node) : _node(std::make_shared<const Json>(node)) {
    if (!node.is_object()) throw FormatError("A node must be an object");
}

std::optional<int> NodeSettings::NumberIf(const std::string& switchName, const std::string& name, int usual) const {
    const int number = Get(name, usual);
    return Get(switchName, false) ? std::optional(number) : std::nullopt;
}

void NodeSettings::RequireAllRead() const {
    for (const auto& setting : _node->items())
        if (!_read.contains(setting.key())) throw FormatError("There is no setting " + setting.key());
}

void NodeSettings::Read(const std::string& name, const ValueType& type, void* value) const {
    _read.insert(name);
    const auto found = _node->find(name);
    if (found == _node->end()) return;
    try {
        JsonSerializer(Engine::Scenes::Types()).ReadValue(*found, type, value);
    } catch (const FormatError& error) {
        throw FormatError(name + ": " + error.what());
    }
}

} // namespace Client
