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
class FinanceProcessor;
class IQuestTask;

// An arrow at a button of the main screen.
struct QuestHint {
    TutorialObject Anchor;
    TutorialArrowSide Side;

    bool operator==(const QuestHint&) const = default;
};

// Knows what to point at for an idle player. The table in the source file has it for each kind of quest. For a quest
// that is completed, and when none is left, it is the panel.
class QuestHints {
public:
    QuestHints(GameContext& game, const IDbContext& configs, const FinanceProcessor& finance,
        const BankItemController& bank, const GameTagsModel& tags)
        : _game(game), _configs(configs), _finance(finance), _bank(bank), _tags(tags) {}

    std::optional<QuestHint> For(const IQuestTask* followed) const;

private:
    struct Row;

    // Whether something can be done for a quest now
    bool CanUpgradeAnyMachine(const IQuestTask& quest) const;
    bool CanUpgradeItsSlot(const IQuestTask& quest) const;
    bool HasItsBuilding(const IQuestTask& quest) const;
    bool IsAnOrderWaiting(const IQuestTask& quest) const;
    bool IsFreeChestReady(const IQuestTask& quest) const;

    GameContext& _game;
    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    const BankItemController& _bank;
    const GameTagsModel& _tags;
};

} // namespace Client
