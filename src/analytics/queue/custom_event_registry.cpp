/*
 * Keeps a bounded list of known custom events with their parameter names, and strips an incoming
 * event down to what was registered for it.
 */
#include "analytics/queue/custom_event_registry.h"

namespace Client {

bool CustomEventRegistry::TryRegister(const std::string& name, std::set<std::string> properties) {
    // Replacing a known name takes no new place, so it still succeeds when the list is full.
    const bool hasRoom = _events.contains(name) || _events.size() < _limits.MaxCustomEventsCount;
    if (!hasRoom || properties.size() > _limits.MaxCustomEventPropertiesCount) return false;
    _events[name] = std::move(properties);
    return true;
}

std::optional<EventParams> CustomEventRegistry::Admit(const std::string& name, EventParams params) const {
    const auto registered = _events.find(name);
    if (registered == _events.end()) return std::nullopt;
    // Only texts are measured, in bytes; one of exactly the greatest length stays.
    std::erase_if(params, [&](const auto& param) {
        const auto* text = std::get_if<std::string>(&param.second);
        return !registered->second.contains(param.first) || (text && text->size() > _limits.MaxCustomEventParamLength);
    });
    return params;
}

} // namespace Client
