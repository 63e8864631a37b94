/*
 * Lists the balances of hard and upgrade currency under their resource ids, read from the finance
 * model at each call, so the list is a snapshot that later changes do not touch.
 */
#pragma once

#include "analytics/reported_balances.h"
#include "economy/finance/finance_model.h"

namespace Client {

// Reports speak of pearls and cogs.
class ReportedBalances : public IReportedBalances {
public:
    explicit ReportedBalances(const FinanceModel& finance) : _finance(finance) {}

    std::vector<std::pair<std::string, BigInt>> Balances() const override {
        const GameResourceId &hard = GameResourceId::HardCurrency, &upgrade = GameResourceId::UpgradeCurrency;
        return {{hard.Id(), _finance.Get(hard)}, {upgrade.Id(), _finance.Get(upgrade)}};
    }

private:
    const FinanceModel& _finance;
};

} // namespace Client
