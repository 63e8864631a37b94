#pragma once

#include "base/services/container.h"
#include "ecs/systems/runner.h"
#include "engine/scene/behaviour.h"

#include <vector>

namespace Client {

// Stands in the scene that is loaded with every mission: makes the systems and gives them to the mission's runner.
// Which they are stands in systems.cpp.
class MissionEcsInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);

    void Install(Container& mission) override;
    void Initialize() override;

protected:
    // Makes the systems services of the mission, and puts them at the end of a feature.
    template <class... Systems> void Add(const QEcs::FeatureId& feature) {
        (_mission->Bind<Systems>().AsSelf(), ...);
        (_entries.push_back({feature, Get<Systems>}), ...);
    }

    // Two groups that the game does without (docs/events.md); after Install.
    void AddEventSystems();
    void AddVisualEventSystems();

private:
    struct Entry {
        QEcs::FeatureId Feature;
        QEcs::System& (*Get)(Container& mission);
    };

    void AddLogicSystems();
    virtual void AddVisualSystems(); // a test that plays without a picture has its own

    template <class T> static QEcs::System& Get(Container& mission) { return mission.Get<T>(); }

    Container* _mission = nullptr;
    std::vector<Entry> _entries;
};

} // namespace Client
