#pragma once

#include "base/math/big_int.h"

#include <string>
#include <utility>
#include <vector>

namespace Client {

// What the player owns of the resources that reports speak of, by their ids.
class IReportedBalances {
public:
    virtual ~IReportedBalances() = default;
    virtual std::vector<std::pair<std::string, BigInt>> Balances() const = 0;
};

} // namespace Client
