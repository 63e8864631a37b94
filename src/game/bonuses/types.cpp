#include "game/bonuses/types.h"

#include "ecs/components/describe_components.h"
#include "game/bonuses/channel_components.h"

namespace Client {

void DescribeChannelComponents(TypeRegistry& types) {
    DescribeComponents<CChannel, CChannelState, CBonus, CBuildingAffected>(
        types, "Client.VideoBonus.Components", In::Game);
}

} // namespace Client
