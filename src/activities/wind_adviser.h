#pragma once

#include "ecs/contexts/game_context.h"
#include "game/missions/tutorial_object.h"

#include <optional>

namespace Vantor {
class GameTagsModel;
class IDbContext;
} // namespace Vantor

namespace Client {

class FinanceModel;
class FinanceProcessor;

// Where the player can do something.
struct StepPlace {
    EntityWeakRef Subject;                     // the building or manager whose window sells it; the ship for an order
    std::optional<TutorialObject> Button = {}; // in that window, where it has several things for sale
};

// Something that the player can do for the wind.
struct WindStep {
    StepPlace Place;
    std::string Name; // in the player's language: "Melting house: level 25"
    std::int64_t Wind = 0;
    double Cost = 0; // 1 for all coins that the player has and a minute brings in, or for a minute's wait

    double Worth() const;
};

// Knows the best way to gain wind now: what raises much and costs little. It names nothing that is out of reach, held
// up or done.
class WindAdviser {
public:
    WindAdviser(GameContext& game, const IDbContext& configs, const FinanceModel& amounts,
        const FinanceProcessor& finance, const GameTagsModel& tags)
        : _game(game), _configs(configs), _amounts(amounts), _finance(finance), _tags(tags) {}

    std::optional<WindStep> FindBest() const;

private:
    using Steps = std::vector<WindStep>;

    void AddBuilding(Steps& steps, Entity& building, double coins) const;
    void AddManagers(Steps& steps) const;
    void AddOrders(Steps& steps) const;

    GameContext& _game;
    const IDbContext& _configs;
    const FinanceModel& _amounts;
    const FinanceProcessor& _finance;
    const GameTagsModel& _tags;
};

} // namespace Client
