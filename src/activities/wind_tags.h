#pragma once

#include "data/definitions/db_context.h"
#include "orders/panels/order_wind.h"

namespace Client {

class CoreModel;
class FinanceProcessor;

// What a tag says of the wind that something raises: "+3" and the wind's sign. Nothing once the sail is full, and on
// the last island.
class WindTags : public IOrderWind {
public:
    WindTags(const IDbContext& configs, const CoreModel& core, const FinanceProcessor& finance)
        : _configs(configs), _core(core), _finance(finance) {}

    std::string ToText(std::int64_t wind) const;
    std::string WindForOrder(TradeOrderType type) const override;

private:
    const IDbContext& _configs;
    const CoreModel& _core;
    const FinanceProcessor& _finance;
};

} // namespace Client
