#pragma once

#include "ecs/contexts/game_context.h"
#include "game/bonuses/bonus_definitions.h"

namespace Vantor {
class LocationAdaptiveItemsService;
}

namespace Client {

class GameResourceService;
class NoticeController;
struct GameResourceReward;
struct ProductionResourceDefinition;

// Words the notice for each kind of bonus, and queues it.
class FeedbackNotices {
public:
    FeedbackNotices(const GameContext& game, NoticeController& notices, const GameResourceService& resources,
        const LocationAdaptiveItemsService& items)
        : _game(game), _notices(notices), _resources(resources), _items(items) {}

    void TellOfCurrency(const BonusBaseDefinition& bonus, const GameResourceReward& reward);
    void TellOfWaste(const BonusBaseDefinition& bonus, const ProductionResourceDefinition& waste, int count);

    // In the frame in which it begins, while the income is still that from before.
    void TellOfEffect(const TimedBonusDefinition& bonus, float factor);

private:
    void TellOfIncome(const TimedBonusDefinition& bonus, float factor, std::string_view descTerm);
    void Tell(const BonusBaseDefinition& bonus, std::string header, std::string_view text, bool isGolden = false);

    const GameContext& _game;
    NoticeController& _notices;
    const GameResourceService& _resources;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
