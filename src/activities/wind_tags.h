#pragma once

#include "base/namespace.h"

#include <cstdint>
#include <string>

namespace Client {

class CoreModel;
class FinanceProcessor;

// What a tag says of the wind that something raises: "+3" and the wind's sign. Nothing once the sail is full, and on
// the last island.
class WindTags {
public:
    WindTags(const CoreModel& core, const FinanceProcessor& finance) : _core(core), _finance(finance) {}

    std::string ToText(std::int64_t wind) const;

private:
    const CoreModel& _core;
    const FinanceProcessor& _finance;
};

} // namespace Client
