#pragma once

#include "screens/managers/purchase/purchase_args.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceModel;
class FinanceProcessor;
class GameResourceService;

// Works out what the window of a missing resource says.
class ResourcePurchaseFactory {
public:
    ResourcePurchaseFactory(const FinanceModel& model, const FinanceProcessor& finance,
        const GameResourceService& resources, const IDbContext& configs)
        : _model(model), _finance(finance), _resources(resources), _configs(configs) {}

    // Nothing for a price that the player can pay. One that is not in a resource throws NotSupportedError.
    std::optional<PurchaseResourceArgs> Create(const PricePtr& price) const;

private:
    const FinanceModel& _model;
    const FinanceProcessor& _finance;
    const GameResourceService& _resources;
    const IDbContext& _configs;
};

} // namespace Client
