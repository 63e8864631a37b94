#pragma once

#include "ecs/systems/system.h"

namespace QEcs {

// Several systems that stand in a feature, or in another one of these, as one. Each takes its steps as if it stood
// there itself.
class Systems : public System {
public:
    explicit Systems(std::vector<System*> systems) : _systems(std::move(systems)) {}

    void Subscribe() override;
    void Initialize() override;
    void Execute() override;
    void Cleanup() override;
    void TearDown() override;

private:
    void EndMonitors() override;
    template <auto Step> void TakeUntilStopped();

    const std::vector<System*> _systems;
    int _stops = 0; // one of them may stop the feature: the others rest from then on
};

} // namespace QEcs
