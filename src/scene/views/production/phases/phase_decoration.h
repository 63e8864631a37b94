#pragma once

#include "animation/production_visual_state.h"
#include "engine/scene/behaviour.h"

namespace Client {

// A decoration of a building that switches with the phase of its work, shown or not, and tells the logic nothing. It
// overrides the calls that it cares for.
class PhaseDecoration : public Engine::Behaviour, public IProductionVisualState {
public:
    void BeginPrecycleBeforeLoad() override {}
    void BeginPrecycleAfterLoad() override {}
    void EndPrecycle() override {}
    void BeginProduction(float /*totalSec*/, float /*leftSec*/) override {}
    void EndProduction() override {}
    void BeginPostCycleBeforeUnload() override {}
    void BeginPostCycleAfterUnload() override {}
    void EndPostCycle() override {}
};

} // namespace Client
