/*
 * Waits until a step's conditions hold, then reports to the callback it was given. It does not
 * start itself: the receiver calls ExecuteAsync, which hands the actions to the GuideRunner in
 * their order.
 */
#include "tutorial/steps/step_instance.h"

#include "base/log.h"
#include "base/services/container.h"
#include "base/time/clock.h"
#include "guides/guide_runner.h"

namespace Client {

StepInstance::StepInstance(const StepNode& node, Container& mission, std::function<void(StepInstance&)> stepTriggered)
    : _node(node), _mission(mission), _stepTriggered(std::move(stepTriggered)) {
    std::string triggers;
    for (const TriggerKind* trigger : node.Triggers) triggers.append(triggers.empty() ? "" : ",").append(trigger->Name);
    Log::Info("[Tutorial] Create node #{0}; triggers={1}", node.Id, triggers);
}

void StepInstance::Initialize() {
    // Listening comes before the first look, so that no change in between is missed.
    for (const TriggerKind* trigger : _node.Triggers)
        trigger->Listen(_mission, [this] { CheckConditions(); }, _listening);
    CheckConditions();
}

void StepInstance::CheckConditions() {
    // Until the step runs, each trigger may report it again, so the receiver must cope with
    // duplicates.
    if (!_isStarted && _node.CanStart(_mission)) _stepTriggered(*this);
}

Task<> StepInstance::ExecuteAsync(CancellationToken token) {
    // Set before the first action, so a second call ends without running anything.
    if (std::exchange(_isStarted, true)) co_return;
    for (const GuideAction& action : _node.Actions) {
        const BaseAction& it = *action;
        const std::string name = TypeName(typeid(it));
        Log::Info("Tutorial {0} start {1}", Clock::Frame(), name);
        co_await _mission.Get<GuideRunner>().RunAsync(action, token);
        token.ThrowIfCancelled();
        Log::Info("Tutorial {0} end {1}", Clock::Frame(), name);
    }
}

} // namespace Client
