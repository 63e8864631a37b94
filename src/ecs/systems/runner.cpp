#include "ecs/systems/runner.h"

#include "base/error.h"
#include "base/log.h"
#include "base/text/type_name.h"

#include <algorithm>

namespace QEcs {

namespace {

// Takes one step of one system. Whatever goes wrong stays there.
template <auto Step> void Take(System& system) {
    try {
        (system.*Step)();
    } catch (...) {
        Log::Exception(TypeName(typeid(system)));
    }
}

} // namespace

void EcsRunner::Register(const FeatureId& id, const std::vector<System*>& systems) {
    if (id.Name.empty()) throw ArgumentError("A feature needs a name", "id");
    Feature* feature = Find(id);
    if (!feature) feature = &_features.emplace_back(id);
    _features.sort([](const Feature& a, const Feature& b) { return a.Id.Priority < b.Id.Priority; });

    for (System* system : systems) {
        feature->Systems.push_back(system);
        if (!feature->IsStarted) continue;
        Take<&System::Subscribe>(*system);
        Take<&System::Initialize>(*system);
    }
}

void EcsRunner::Start(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    Log::Info("[EcsRunner] Start {0}", id.Name);
    if (std::exchange(feature->IsStarted, true)) return;
    const std::vector<System*> systems = feature->Systems; // those that come meanwhile start when they are registered
    for (System* system : systems) Take<&System::Subscribe>(*system);
    for (System* system : systems) Take<&System::Initialize>(*system);
}

void EcsRunner::Stop(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    Log::Info("[EcsRunner] Stop {0}", id.Name);
    Stop(*feature);
}

void EcsRunner::Stop(Feature& feature) {
    if (!std::exchange(feature.IsStarted, false)) return;
    for (System* system : feature.Systems) system->_monitors.clear();
    for (System* system : feature.Systems) Take<&System::TearDown>(*system);
}

void EcsRunner::ForceUpdate(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    Log::Info("[EcsRunner] ForceUpdate {0}", id.Name);
    Update(*feature);
}

void EcsRunner::Tick() {
    for (Feature& feature : _features) {
        if (!_isPaused && feature.IsStarted) Update(feature);
    }
}

void EcsRunner::Dispose() {
    Log::Info("[EcsRunner] Dispose");
    _isPaused = true;
    for (Feature& feature : _features) Stop(feature);
}

void EcsRunner::Update(Feature& feature) {
    // A system may end the mission: the others rest from then on.
    const bool isStarted = feature.IsStarted;
    for (std::size_t i = 0; i < feature.Systems.size() && feature.IsStarted == isStarted; ++i) {
        feature.Systems[i]->ExecuteMonitors();
        Take<&System::Execute>(*feature.Systems[i]);
    }
    for (std::size_t i = 0; i < feature.Systems.size() && feature.IsStarted == isStarted; ++i) {
        Take<&System::Cleanup>(*feature.Systems[i]);
    }
}

EcsRunner::Feature* EcsRunner::Find(const FeatureId& id) {
    const auto found = std::ranges::find(_features, id, &Feature::Id);
    return found == _features.end() ? nullptr : &*found;
}

} // namespace QEcs
