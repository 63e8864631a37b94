/*
 * Turns fractions into text with two decimals, 2.5 into "2.50", and lists of parameters into pairs
 * of key and text.
 */
#include "analytics/analytics_parameter.h"

#include "base/error.h"
#include "base/text/format.h"

#include <algorithm>

namespace Client {

AnalyticsParameter::AnalyticsParameter(std::string key, double number)
    : _key(std::move(key)), _value(Text::Format("{0:0.00}", number)), _doubleValue(number) {}

TextParameters ToParamsDictionary(const AnalyticsParameters& parameters) {
    TextParameters texts;
    for (const AnalyticsParameter& parameter : parameters) {
        // The count includes the parameter itself, so 1 is normal. The numeric value stays behind;
        // only the text goes on.
        if (std::ranges::count(parameters, parameter.Key(), &AnalyticsParameter::Key) > 1)
            throw ArgumentError("The key '" + parameter.Key() + "' stands twice", "parameters");
        texts.emplace_back(parameter.Key(), parameter.Value());
    }
    return texts;
}

} // namespace Client
