/*
 * Adds up the weights of units and sets them against CWeightCapacity, for a single holder or for
 * all storages of a building together.
 */
#include "buildings/model/weights.h"

#include "buildings/model/child_components.h"

namespace Client {

int CalcTotalWeight(const Units& units) {
    int weight = 0;
    for (const ProductionResourceDefinition* unit : units) weight += unit->Weight;
    return weight;
}

int CalcFreeWeight(const Entity& holder) {
    const int capacity = holder.GetValue<CWeightCapacity>();
    const CStoredResources* stored = holder.Get<CStoredResources>();
    // The result is not cut off at 0: a capacity of 10 with units of 12 in all gives -2.
    return capacity > 0 && stored ? capacity - CalcTotalWeight(stored->Value) : 0;
}

float CalcWeightPercent(const Entity& building) {
    int capacity = 0, stored = 0;
    for (const Entity& storage : building.GetValue<CChildStorages>()) {
        capacity += storage.GetValue<CWeightCapacity>();
        stored += CalcTotalWeight(storage.GetValue<CStoredResources>());
    }
    // Sums are divided, not percentages averaged, so large storages count for more: 10 of 10 and 0
    // of 30 give 25. Without any capacity the result is 0, and IsFull says no.
    return capacity > 0 ? static_cast<float>(stored) / static_cast<float>(capacity) * 100 : 0;
}

} // namespace Client
