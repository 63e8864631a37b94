/*
 * Keeps one decibel value per group name for the whole program; asking for an unknown name adds no
 * entry.
 */
#include "engine/sound/mixer.h"

#include <map>

namespace Engine {

namespace {

std::map<std::string, float, std::less<>> values;

} // namespace

void Mixer::Set(std::string name, float decibels) { values[std::move(name)] = decibels; }

float Mixer::Get(std::string_view name) {
    const auto value = values.find(name);
    return value == values.end() ? 0 : value->second;
}

} // namespace Engine
