#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class WorksTemplates;
struct ClientConfig;

// Shows each trap filling, full, and being emptied, and takes the buoy out of a sector that is open. On a clean field
// no junk floats about.
class GPointVisualStateSystem : public System {
public:
    GPointVisualStateSystem(GameContext& game, const WorksTemplates& templates, const ClientConfig& config);

    void Subscribe() override;
    void Initialize() override;

private:
    void Process(const Entity& trap, bool isInitializing) const;

    Group& _traps;
    Group& _openedSectors;
    const WorksTemplates& _templates;
    const ClientConfig& _config;
};

// Gives each skiff the timeline of its state, and a bag while it is full.
class GathererStateVisualSystem : public System {
public:
    explicit GathererStateVisualSystem(GameContext& game);

    void Subscribe() override;

private:
    Group& _skiffs;
};

} // namespace Client
