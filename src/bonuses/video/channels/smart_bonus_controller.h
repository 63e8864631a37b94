#pragma once

#include "economy/finance/prices/price.h"
#include "ecs/contexts/game_context.h"

namespace QEcs {
class SystemContext;
}

namespace Client {

class VideoBonusLogger;
struct BonusBaseDefinition;
struct BonusSetting;

// Chooses what a channel offers: by chance, among those of its bonuses that the works are ready for.
class SmartBonusController {
public:
    SmartBonusController(const BonusSetting& setting, const SystemContext& system, VideoBonusLogger& logger);

    // Puts a bonus on the channel, with its amount, manager or building. False when there is none, or no video.
    bool SetNextBonus(Entity& channel);

    // Takes it off again, and ends the effects of its kind, whichever channel has started them.
    void RemoveAllComponents(Entity& channel);

private:
    bool IsForThisPlace(const BonusBaseDefinition& bonus);

    const BonusSetting& _setting;
    const SystemContext& _system;
    VideoBonusLogger& _logger;
    const PricePtr _anyVideo;
};

} // namespace Client
