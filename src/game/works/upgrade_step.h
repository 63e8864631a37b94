#pragma once

#include "core/collections.h"

#include <vector>

namespace Client {

// Something that holds for a building from a level on, until the next step of its list: a look, a multiplier, a gate.
// Such lists ascend.
struct UpgradeStep {
    int Level = 0;
};

// The step that holds at a level: the last one that has been reached. Below the first there is none, -1 or null.
template <std::derived_from<UpgradeStep> Step> int FindStepIndex(const std::vector<Step>& steps, int level) {
    return LastIndexOf(steps, [level](const Step& step) { return step.Level <= level; });
}
template <std::derived_from<UpgradeStep> Step> const Step* FindStep(const std::vector<Step>& steps, int level) {
    const int index = FindStepIndex(steps, level);
    return index < 0 ? nullptr : &steps[index];
}

} // namespace Client
