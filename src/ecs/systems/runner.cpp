#include "ecs/systems/runner.h"

#include "base/error.h"
#include "base/log.h"
#include "ecs/systems/step.h"

#include <algorithm>

namespace QEcs {

void EcsRunner::Register(const FeatureId& id, const std::vector<System*>& systems) {
    if (id.Name.empty()) throw ArgumentError("A feature needs a name", "id");
    Feature* feature = Find(id);
    if (!feature) feature = &_features.emplace_back(id);
    _features.sort([](const Feature& a, const Feature& b) { return a.Id.Priority < b.Id.Priority; });

    for (System* system : systems) {
        feature->Systems.push_back(system);
        if (feature->IsStarted) TakeStep<&System::Subscribe>(*system);
        if (feature->IsStarted) TakeStep<&System::Initialize>(*system);
    }
}

std::vector<System*> EcsRunner::Systems(const FeatureId& id) {
    const Feature* feature = Find(id);
    return feature ? feature->Systems : std::vector<System*>();
}

void EcsRunner::Start(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    Log::Info("[EcsRunner] Start {0}", id.Name);
    if (std::exchange(feature->IsStarted, true)) return;
    const std::vector<System*> systems = feature->Systems; // those that come meanwhile start when they are registered
    for (System* system : systems) {
        if (feature->IsStarted) TakeStep<&System::Subscribe>(*system); // any of them may stop it again
    }
    for (System* system : systems) {
        if (feature->IsStarted) TakeStep<&System::Initialize>(*system);
    }
}

void EcsRunner::Stop(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    Log::Info("[EcsRunner] Stop {0}", id.Name);
    Stop(*feature);
}

void EcsRunner::Delete(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    feature->IsDeleted = true; // one of its systems may be running
    Stop(*feature);
}

void EcsRunner::Stop(Feature& feature) {
    if (!std::exchange(feature.IsStarted, false)) return;
    const std::vector<System*> systems = feature.Systems; // those that come meanwhile have never started
    for (System* system : systems) system->EndMonitors();
    for (System* system : systems) TakeStep<&System::TearDown>(*system);
}

void EcsRunner::ForceUpdate(const FeatureId& id) {
    Feature* feature = Find(id);
    if (!feature) return;
    Log::Info("[EcsRunner] ForceUpdate {0}", id.Name);
    Update(*feature);
}

void EcsRunner::Tick() {
    _features.remove_if([](const Feature& feature) { return feature.IsDeleted; });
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
    // A system may end the mission: all rest from then on.
    const auto goesOn = [&, wasStarted = feature.IsStarted] {
        return feature.IsStarted == wasStarted && !feature.IsDeleted;
    };
    for (std::size_t i = 0; i < feature.Systems.size() && goesOn(); ++i) {
        feature.Systems[i]->ExecuteMonitors();
        if (goesOn()) TakeStep<&System::Execute>(*feature.Systems[i]);
    }
    for (std::size_t i = 0; i < feature.Systems.size() && goesOn(); ++i) {
        TakeStep<&System::Cleanup>(*feature.Systems[i]);
    }
}

EcsRunner::Feature* EcsRunner::Find(const FeatureId& id) {
    const auto found =
        std::ranges::find_if(_features, [&](const Feature& each) { return each.Id == id && !each.IsDeleted; });
    return found == _features.end() ? nullptr : &*found;
}

} // namespace QEcs
