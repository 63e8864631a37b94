#pragma once

#include "guides/base_action.h"
#include "tutorial/chapters/condition_kinds.h"
#include "tutorial/chapters/trigger_kinds.h"

#include <algorithm>

namespace Client {

// One lesson: when it looks, what must hold then, and what it does.
struct StepNode {
    int Id = 0;            // in the save. One below the highest that is passed counts as passed at the next start
    bool Tutorial = true;  // it is part of the main tutorial, and goes when that is skipped
    bool Disabled = false; // it never runs

    std::vector<const TriggerKind*> Triggers; // "StepCompletedNode" where none is linked
    std::vector<StepCondition> Conditions;
    GuideActions Actions;

    bool CanStart(Container& mission) const {
        return std::ranges::all_of(Conditions, [&](const StepCondition& it) { return it(mission); });
    }
};

} // namespace Client
