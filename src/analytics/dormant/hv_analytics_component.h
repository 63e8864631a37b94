#pragma once

#include "analytics/queue/hv_analytics_configuration.h"
#include "engine/scene/behaviour.h"

namespace Client {

class HVAnalytics;

// Starts the event queue from a scene, for a build that has no reporter for it. Where the queue runs already, its
// object goes.
class HVAnalyticsComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(HVAnalytics& queue) { _queue = &queue; }

private:
    void OnStart() override;

    HVAnalytics* _queue = nullptr;
    std::optional<HVAnalyticsConfiguration> _configuration;
};

} // namespace Client
