#pragma once

#include "base/namespace.h"

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Client {

// One thing that an event says: a key with a text, a whole number or a fraction. parameters.h has the usual ones.
class AnalyticsParameter {
public:
    AnalyticsParameter(std::string key, std::string text) : _key(std::move(key)), _value(std::move(text)) {}
    AnalyticsParameter(std::string key, std::integral auto number)
        : _key(std::move(key)), _value(std::to_string(number)), _longValue(static_cast<std::int64_t>(number)) {}
    AnalyticsParameter(std::string key, double number);

    const std::string& Key() const { return _key; }
    const std::string& Value() const { return _value; } // numbers too; a fraction with a point and two decimals
    std::optional<std::int64_t> LongValue() const { return _longValue; }
    std::optional<double> DoubleValue() const { return _doubleValue; }

    friend std::string ToText(const AnalyticsParameter& parameter) {
        return "[" + parameter._key + "=" + parameter._value + "]";
    }

private:
    std::string _key, _value;
    std::optional<std::int64_t> _longValue;
    std::optional<double> _doubleValue;
};

using AnalyticsParameters = std::vector<AnalyticsParameter>;

// Keys with their texts, in the order given. A key that stands twice throws ArgumentError.
using TextParameters = std::vector<std::pair<std::string, std::string>>;
TextParameters ToParamsDictionary(const AnalyticsParameters& parameters);

} // namespace Client
