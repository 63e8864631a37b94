#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/contexts/game_context.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/bubbles/video_bonus_controller.h"

namespace Client {

class BuildingsClickController;

// What a tap on a bubble does: it opens the window that the bubble calls to.
class BubbleClickController {
public:
    BubbleClickController(GameContext& game, BuildingsClickController& buildings, IVideoBonusController& bonuses)
        : _game(game), _buildings(buildings), _bonuses(bonuses) {}

    // A manager's bubble goes; that of the warehouse stays as long as its cause.
    void BubbleManagerClick(const DbEntityId& managerId, UIBubble::BubbleType type, UIBubble& bubble);
    void BubbleWarehouseClick(Entity& warehouse, UIBubble::BubbleType type);

private:
    GameContext& _game;
    BuildingsClickController& _buildings;
    IVideoBonusController& _bonuses;
};

} // namespace Client
