#pragma once

#include "buildings/model/storage_components.h"
#include "ecs/entities/entity.h"

// Room is measured in weight.
namespace Client {

int CalcTotalWeight(const Units& units);

// What still fits into a storage or a vehicle: 0 without a capacity, below 0 when it holds too much.
int CalcFreeWeight(const Entity& holder);

// How full the storages of a building are together, from 0 to 100.
float CalcWeightPercent(const Entity& building);
inline bool IsFull(const Entity& building) { return CalcWeightPercent(building) >= 100; }

} // namespace Client
