/*
 * Turns numbers into short texts with a unit, a range or a percent sign.
 */
#include "framework/dormant/more_number_texts.h"

#include "base/text/format.h"
#include "base/text/numbers.h"
#include "framework/text/localization_helper.h"
#include "framework/text/scientific_notation.h"

namespace Vantor {

std::string ScientificNotation::ToPerSeconds(double income) {
    return ToShortString(income) + "/" + LocalizationHelper::GetTranslation("timer/s");
}

std::string ScientificNotation::FormatRewardValue(double min, bool hasRandom) {
    // Only a certain reward goes through ToShortString; the lower bound of a random one is written
    // by Format.
    return hasRandom ? Text::Format("{0}+", min) : ToShortString(min);
}
std::string ScientificNotation::FormatRewardValue(double min, double max, bool hasRandom) {
    // Without chance max is ignored: 5 and 8 give the short form of 5.
    return hasRandom ? Text::Format("{0}-{1}", min, max) : ToShortString(min);
}

// Nothing is multiplied by 100 here, so 0.5 becomes "0.50%".
std::string ScientificNotation::GetPercentString(float percents) { return ToFixedText(percents, 2) + "%"; }
std::string ScientificNotation::GetIntPercentString(double percents) { return std::to_string(ToInt64(percents)) + "%"; }

} // namespace Vantor
