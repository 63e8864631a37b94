/*
 * Compares the texts of each language with the English ones, first from English to the language
 * and then back, and adds one line to the faults for each difference instead of stopping at the
 * first.
 */
#include "base/text/format.h"
#include "core/json/json_parser.h"
#include "engine/assets.h"
#include "engine/text/texts.h"
#include "framework/floor.h"

#include <nlohmann/json.hpp>

#include <map>
#include <set>

using namespace Engine;

namespace Vantor {

namespace {

// The file has to be one flat JSON object whose values are all strings, or the conversion throws.
std::map<std::string, std::string> TextsByTerm(const std::string& language) {
    return ParseJson(Assets::File("texts", language).Read()).get<std::map<std::string, std::string>>();
}

// "{0}" and "{1:00}", in whatever order and however often they stand.
std::set<std::string> PlaceholdersOf(const std::string& text) {
    std::set<std::string> found;
    // The closing brace is left out, so "Day {0}" yields "{0". The format belongs to the
    // placeholder: {0} and {0:00} differ. A brace that is not closed takes in the rest of the
    // text.
    for (std::size_t from = text.find('{'); from != text.npos; from = text.find('{', from + 1))
        found.insert(text.substr(from, text.find('}', from) - from));
    return found;
}

} // namespace

void CheckTexts(const IDbContext&, std::vector<std::string>& faults) {
    const std::string code = "Language/Code";
    const auto english = TextsByTerm("English");
    for (const std::string& language : Texts::Languages()) {
        const auto fault = [&](const std::string& term, std::string_view text) {
            faults.push_back(Text::Format("texts/{0}: '{1}' {2}", language, term, text));
        };
        const auto texts = TextsByTerm(language);
        for (const auto& [term, text] : english) {
            if (!texts.contains(term))
                fault(term, "is missing");
            else if (PlaceholdersOf(texts.at(term)) != PlaceholdersOf(text))
                fault(term, "has other placeholders than in English");
        }
        for (const auto& [term, text] : texts) {
            if (!english.contains(term)) fault(term, "is not in English");
        }
        // The loops above accept an English code in another language, as the term exists and its
        // placeholders agree. The English texts must have this term, since at throws without it.
        if (language != "English" && texts.contains(code) && texts.at(code) == english.at(code))
            fault(code, "is that of English");
    }
}

} // namespace Vantor
