#pragma once

namespace Client {

// A view that follows the phases of a building's work. They come in this order, but a view that joins late hears only
// of the present one.
class IProductionVisualState {
public:
    virtual ~IProductionVisualState() = default;

    virtual void BeginPrecycleBeforeLoad() = 0; // on the way to the store
    virtual void BeginPrecycleAfterLoad() = 0;  // taking a unit, and feeding the machine
    virtual void EndPrecycle() = 0;

    virtual void BeginProduction(float totalSec, float leftSec) = 0;
    virtual void EndProduction() = 0;

    virtual void BeginPostCycleBeforeUnload() = 0; // fetching the product
    virtual void BeginPostCycleAfterUnload() = 0;  // putting it away
    virtual void EndPostCycle() = 0;
};

} // namespace Client
