#pragma once

#include "base/services/service_hooks.h"
#include "ecs/systems/system.h"

#include <list>
#include <string_view>

namespace QEcs {

// Names a part of the frame that starts and stops as a whole. Lower priorities run earlier.
struct FeatureId {
    std::string_view Name;
    int Priority = 0;

    bool operator==(const FeatureId& other) const { return Name == other.Name; }
};

// Runs the systems of a scene, feature by feature. It begins paused. Each scene has its own: the systems of a mission
// go with its scene.
class EcsRunner : public ITickable, public IDisposable {
public:
    // Puts systems at the end of a feature. In one that has started they start at once.
    void Register(const FeatureId& id, const std::vector<System*>& systems);
    std::vector<System*> Systems(const FeatureId& id); // in the order in which they run

    // These do nothing for a feature without systems.
    void Start(const FeatureId& id);
    void Stop(const FeatureId& id);
    void Delete(const FeatureId& id);      // stops it and forgets its systems
    void ForceUpdate(const FeatureId& id); // one frame of this feature, even if it is stopped or the runner paused

    bool IsPaused() const { return _isPaused; }
    void SetPaused(bool isPaused) { _isPaused = isPaused; }

    void Tick() override;
    void Dispose() override; // stops everything

private:
    struct Feature {
        FeatureId Id;
        std::vector<System*> Systems{};
        bool IsStarted = false;
        bool IsDeleted = false;
    };

    Feature* Find(const FeatureId& id);
    static void Stop(Feature& feature);
    static void Update(Feature& feature);

    std::list<Feature> _features; // in the order of their priorities
    bool _isPaused = true;
};

} // namespace QEcs
