/*
 * Registers the path retry timer for In::Game, under the namespace string of the transporter
 * components.
 */
#include "buildings/transport/types.h"

#include "buildings/movement/movable_controller.h"
#include "ecs/components/describe_components.h"

namespace Client {

void DescribeTransport(TypeRegistry& types) {
    DescribeComponents<CPathRetryTimer>(types, "Client.Buildings.Components.Transporter", In::Game);
}

} // namespace Client
