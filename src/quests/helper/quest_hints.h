#pragma once

#include "ecs/contexts/game_context.h"
#include "game/missions/tutorial_object.h"
#include "guides/pointing/arrow_place.h"

namespace Vantor {
class GameTagsModel;
class IDbContext;
} // namespace Vantor

namespace Client {

class BankItemController;
class CoreModel;
class IQuestTask;

// An arrow at a button.
struct QuestHint {
    TutorialObject Anchor;
    TutorialArrowSide Side;

    bool operator==(const QuestHint&) const = default;
};

// Knows what to suggest to an idle player: the quest panel, the orders or the shop, if the followed quest can be
// helped along there right now. With no quest left it is the panel, as long as there is an island to sail to. An order
// that waits goes first while the works stand because of a full warehouse. So does the first one until it is accepted,
// for the tutorial waits for that. A button that the tutorial has not brought yet is never suggested.
class QuestHints {
public:
    QuestHints(GameContext& game, const IDbContext& configs, const CoreModel& core, const BankItemController& bank,
        const GameTagsModel& tags);

    std::optional<QuestHint> For(const IQuestTask* followed) const;

private:
    bool IsFirstOrderOnOffer() const;
    bool IsAnOrderWaiting() const;
    bool IsFreeChestReady() const;

    GameContext& _game;
    const IDbContext& _configs;
    const CoreModel& _core;
    const BankItemController& _bank;
    const GameTagsModel& _tags;
    const Group& _orders;
};

} // namespace Client
