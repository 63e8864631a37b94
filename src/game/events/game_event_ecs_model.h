#pragma once

#include "data/save/player_profile_model.h"
#include "ecs/contexts/game_context.h"
#include "game/events/event_storage.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class IEventController;

// Makes the entity of the timed event when a mission loads, and keeps it in the save.
class GameEventEcsModel : public PlayerProfileModel<EventStorage, LifeTime::AfterSceneLoaded> {
public:
    GameEventEcsModel(GameContext& game, IEventController& controller, const IDbContext& configs);

    std::shared_ptr<EventStorage> Save() override; // null while there is no entity
    bool Load(std::shared_ptr<EventStorage> saved) override;

private:
    void LoadRating(const DbEntityId& ratingId);
    DbEntityId SkinOrDefault(const DbEntityId& skinId) const;

    GameContext& _game;
    IEventController& _controller;
    const IDbContext& _configs;
    const Group& _events;
    DbEntityId _unknownRatingId; // of another build: it stays in the save until a place is reached in this one
};

} // namespace Client
