#pragma once

#include "economy/notices/notice.h"
#include "ecs/contexts/game_context.h"
#include "game/bonuses/bonus_definitions.h"

namespace Vantor {
class LocationAdaptiveItemsService;
}

namespace Client {

class GameResourceService;
struct GameResourceReward;
struct ProductionResourceDefinition;

// Words the notice for each kind of bonus.
class FeedbackNotices {
public:
    FeedbackNotices(
        const GameContext& game, const GameResourceService& resources, const LocationAdaptiveItemsService& items)
        : _game(game), _resources(resources), _items(items) {}

    NoticePtr OfCurrency(const BonusBaseDefinition& bonus, const GameResourceReward& reward);
    NoticePtr OfWaste(const BonusBaseDefinition& bonus, const ProductionResourceDefinition& waste, int count);

    // In the frame in which it begins, while the income is still that from before. Null for a kind that has none.
    NoticePtr OfEffect(const TimedBonusDefinition& bonus, float factor);

private:
    NoticePtr OfIncome(const TimedBonusDefinition& bonus, float factor, std::string_view descTerm);
    NoticePtr Make(const BonusBaseDefinition& bonus, std::string header, std::string_view text, bool isGolden = false);

    const GameContext& _game;
    const GameResourceService& _resources;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
