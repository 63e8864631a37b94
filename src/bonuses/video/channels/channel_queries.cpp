/*
 * Looks through the mission's entities for a channel or a pier and gives null when there is none,
 * and words the error for a bonus that is not of the wanted kind.
 */
#include "bonuses/video/channels/channel_queries.h"

#include "base/text/format.h"
#include "buildings/model/building_components.h"

namespace Client {

Entity* GetChannel(GameContext& game, const DbEntityId& channelId) {
    for (Entity& channel : game.AllOf<CChannel>()) {
        if (channel.GetValue<CChannel>()->Id == channelId) return &channel;
    }
    return nullptr;
}

void ThrowNoSuchBonus(const Entity& channel, const std::type_info& kind) {
    const ChannelDefinition* definition = channel.GetValue<CChannel>();
    // Null for a channel without a bonus, which GetBonusDef sends here too; its place in the text
    // then stays empty.
    const BonusBaseDefinition* bonus = channel.GetValue<CBonus>();
    throw InvalidOperationError(Text::Format("Cannot get bonus definition of type {0} from {1}/{2}", TypeName(kind),
        definition ? ToText(*definition) : "", bonus ? ToText(*bonus) : ""));
}

Entity* GetPier(GameContext& game) { return game.AllOf<CBuildingTransportType>().First(); }

} // namespace Client
