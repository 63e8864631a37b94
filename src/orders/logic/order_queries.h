#pragma once

#include "economy/chests/chest_reward.h"
#include "ecs/entities/group.h"
#include "orders/components.h"

namespace Client {

struct GlobalConstsDefinition;

// What lies in the warehouse, storage by storage.
Units GetStock(const Entity& warehouse);
bool IsEnoughStock(const Entity* warehouse, const GlobalConstsDefinition& consts); // for an order; not without one

Entity* FindOrder(const Group& orders, TradeOrderType type); // null while there is none of that kind

// From being accepted until it has paid. Only one is at a time, and it holds up the others.
bool IsOrderActive(const Entity& order);
bool IsAnyOrderActive(const Group& orders);

// The accepted variant, or the only one of a special order. Null while the order has none.
const std::pair<TradeOrderSize, GeneratedOrderModel>* GetFirstVariant(const Entity& order);
std::shared_ptr<const ChestReward> FindChest(const GeneratedOrderModel& variant); // null for one without
bool CostsVideo(const Entity& order, const GeneratedOrderModel& variant);         // to accept it

// For what the content check would have found. An order logs its first such fault, and no more.
void ReportOrderFault(Entity& order, std::string_view fault);

} // namespace Client
