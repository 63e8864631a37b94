#include "ecs/systems/system.h"

namespace QEcs {

Monitor& System::OnAdded(Group& group, Processor processor) {
    return *_monitors.emplace_back(new Monitor(group, GroupEvent::Added, std::move(processor)));
}

Monitor& System::OnRemoved(Group& group, Processor processor) {
    return *_monitors.emplace_back(new Monitor(group, GroupEvent::Removed, std::move(processor)));
}

Monitor& System::OnAddedOrRemoved(Group& group, Processor processor) {
    return *_monitors.emplace_back(new Monitor(group, GroupEvent::AddedOrRemoved, std::move(processor)));
}

void System::ExecuteMonitors() {
    for (std::size_t i = 0; i < _monitors.size(); ++i) {
        if (_monitors[i]->IsIdle()) continue;
        const Shared<Monitor> monitor = _monitors[i]; // what it does may stop the feature and end all monitors
        monitor->Execute();
    }
}

} // namespace QEcs
