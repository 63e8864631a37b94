/*
 * Looks the term up, fills its placeholders and only then picks word forms, since that choice
 * reads the digits just inserted. After a FormatError the translation comes back untouched, with
 * its brackets.
 */
#include "framework/text/localization_helper.h"

#include "base/error.h"
#include "base/log.h"
#include "engine/text/texts.h"
#include "framework/text/word_forms.h"

namespace Vantor {

std::string LocalizationHelper::Translate(std::string_view term, std::span<const FormatArgument> inserts) {
    std::string translation = Engine::Texts::Get(term);
    try {
        return FitWordsToNumbers(Text::FormatArguments(translation, inserts));
    } catch (const FormatError& error) {
        Log::Error("GetTranslation : {0} = {1}\n{2}", term, translation, error.what());
        return translation;
    }
}

} // namespace Vantor
