#pragma once

#include "base/time/interval.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

#include <set>

namespace Client {

class BuildingsClickController;
class FinanceModel;

// Marks where goods pile up because a part of the works is too slow: if a machine runs short of them, or if more of
// that part costs next to nothing. A tap opens the window of what is too slow.
class PileMarkVisualSystem : public System {
public:
    PileMarkVisualSystem(
        GameContext& game, VisualContext& visuals, const FinanceModel& wallet, BuildingsClickController& clicks);

    void Execute() override;

private:
    void FindPiles();
    const Entity* FindPile(const Entity& bottleneck) const;
    bool FindsNoRoom(const Entity& carrier) const;
    void MarkPiles();
    bool CostsATrifle(const Entity& carrier) const; // to improve

    GameContext& _game;
    Group& _waiting;
    Group& _carriers;
    Group& _stores;
    const FinanceModel& _wallet;
    BuildingsClickController& _clicks;
    Interval _look{0.5};
    std::set<const Entity*> _piles; // stores that were half full, and have not been nearly empty since
};

} // namespace Client
