#pragma once

#include "ecs/contexts/game_context.h"
#include "game/bonuses/channel_definition.h"

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceProcessor;
class VideoBonusLogger;

// Chooses what a channel offers: by chance, among those of its bonuses that would be of use to the player now.
class SmartBonusController {
public:
    SmartBonusController(GameContext& game, const SystemContext& system, const IDbContext& configs,
        const FinanceProcessor& finance, VideoBonusLogger& logger);

    // Puts a bonus on the channel, with its amount, manager or building. False when there is none, or no video.
    bool SetNextBonus(Entity& channel);

    // Takes it off again, and ends the effects of its kind, whichever channel has started them.
    void RemoveAllComponents(Entity& channel);

private:
    bool IsForThisPlace(const BonusBaseDefinition& bonus);
    bool IsOfUse(const BonusBaseDefinition& bonus) const;
    void PrepareOffer(Entity& channel) const;

    std::vector<const Entity*> BuildingsForExtraIncome(const ExtraIncomeBonusDefinition& bonus) const;
    const Entity* SlowestBuilding(const DbEntityId& exceptSlotId) const;
    std::vector<const Entity*> ManagersInNeedOf(int cards) const;
    bool AreSectorsAtMost(float percentFull) const;
    int RoomOnPier() const; // in units of drift waste

    GameContext& _game;
    const SystemContext& _system;
    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    VideoBonusLogger& _logger;
    const PricePtr _anyVideo;
};

} // namespace Client
