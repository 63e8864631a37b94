#include "analytics/analytics_parameter.h"

#include "base/error.h"
#include "base/text/format.h"
#include "core/text/culture.h"

namespace Client {

AnalyticsParameter::AnalyticsParameter(std::string key, double number)
    : _key(std::move(key)), _value(Text::Format("{0:0.00}", number)), _doubleValue(number) {
    if (const auto point = _value.find('.'); point != _value.npos)
        _value.replace(point, 1, CurrentCulture.DecimalSeparator);
}

std::map<std::string, std::string> ToParamsDictionary(const AnalyticsParameters& parameters) {
    std::map<std::string, std::string> texts;
    for (const AnalyticsParameter& parameter : parameters) {
        if (!texts.emplace(parameter.Key(), parameter.Value()).second)
            throw ArgumentError("The key '" + parameter.Key() + "' stands twice", "parameters");
    }
    return texts;
}

} // namespace Client
