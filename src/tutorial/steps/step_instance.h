#pragma once

#include "base/text/format.h"
#include "tutorial/chapters/step_node.h"

namespace Client {

// A step that is still to come in the loaded mission. It listens to its triggers, says when it may start, and runs
// once.
class StepInstance {
public:
    StepInstance(const StepNode& node, Container& mission, std::function<void(StepInstance&)> stepTriggered);

    int Id() const { return _node.Id; }

    void Initialize(); // begins to listen, and looks at its conditions at once
    void Shutdown() { _listening.clear(); }

    // Its actions, one after the other. The first that fails or is cancelled ends it.
    Task<> ExecuteAsync(CancellationToken token);

    friend std::string ToText(const StepInstance& step) { return Text::Format("[Step #{0}]", step.Id()); }

private:
    void CheckConditions();

    const StepNode& _node;
    Container& _mission;
    const std::function<void(StepInstance&)> _stepTriggered;
    std::vector<Subscription> _listening;
    bool _isStarted = false;
};

} // namespace Client
