#pragma once

#include "base/shared.h"
#include "ecs/systems/monitor.h"

namespace QEcs {

// One job in the game's frame. A system overrides what it needs; what fails in there is logged, and the frame goes on.
//
//     class BuildingAutomationSystem : public System {
//     public:
//         explicit BuildingAutomationSystem(GameContext& game) : _buildings(game.AllOf<CBuilding, COpened>()) {}
//         void Execute() override;
//
//     private:
//         Group& _buildings;
//     };
//
// An EcsRunner runs the systems, grouped into features.
class System {
public:
    System() = default;
    System(const System&) = delete;
    System& operator=(const System&) = delete;
    virtual ~System() = default;

    // When its feature starts: first every system says what it wants to hear of, then each one is initialized.
    virtual void Subscribe() {}
    virtual void Initialize() {}

    // Every frame: first all systems execute, each after its monitors, then all clean up.
    virtual void Execute() {}
    virtual void Cleanup() {}

    // When its feature stops. The monitors are gone by then.
    virtual void TearDown() {}

protected:
    // For Subscribe. Once entities have begun or ceased to match the group, the processor runs at this system's next
    // turn. A change of a component that the group names counts as both.
    //
    //     OnAdded(_buildings, [this](Entity& building) { UpdateParameters(building); });
    //     OnAddedOrRemoved(_bonuses, [this] { UpdateAll(); });
    Monitor& OnAdded(Group& group, Processor processor);
    Monitor& OnRemoved(Group& group, Processor processor);
    Monitor& OnAddedOrRemoved(Group& group, Processor processor);

private:
    friend class EcsRunner;
    friend class Systems;
    void ExecuteMonitors();
    virtual void EndMonitors() { _monitors.clear(); }

    std::vector<Shared<Monitor>> _monitors;
};

} // namespace QEcs
