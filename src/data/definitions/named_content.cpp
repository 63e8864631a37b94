/*
 * Compares what a definition names with the texts and assets that the engine has. The checks use
 * the record and the member's name only to word a fault, and they add to the caller's list instead
 * of throwing, so one run can gather the faults of many members. CheckNumbers finds nothing wrong
 * with a missing text; CheckTerm is what reports that.
 */
#include "data/definitions/named_content.h"

#include "base/text/numbers.h"
#include "core/text/strings.h"
#include "data/definitions/record_visit.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/text/texts.h"

#include <algorithm>

namespace Vantor {

namespace {

// The member is put right under an empty place that stands for the record, so the line shows its
// bare name.
std::string FaultOfMember(const IDbEntity& record, std::string_view member, std::string_view fault) {
    const RecordPlace whole;
    return DescribeFault(record, {.Above = &whole, .Name = member}, fault);
}

} // namespace

void CheckTerm(
    const IDbEntity& record, std::string_view member, std::string_view term, std::vector<std::string>& faults) {
    for (const std::string& language : Engine::Texts::Languages()) {
        if (!Engine::Texts::Find(term, language))
            faults.push_back(FaultOfMember(record, member, Text::Format("There is no '{0}' in {1}", term, language)));
    }
}

void CheckNumbers(const IDbEntity& record, std::string_view member, std::string_view term,
    const std::vector<double>& numbers, std::vector<std::string>& faults) {
    constexpr auto digits = "0123456789";
    for (const std::string& language : Engine::Texts::Languages()) {
        const std::string text = Engine::Texts::Find(term, language).value_or("");
        std::size_t from = 0;
        // "12 hours, not just 4" gives "12" and "4". If `numbers` holds 12 and 6, the 4 is a
        // fault.
        while ((from = text.find_first_of(digits, from)) != text.npos) {
            // Digits may end the text, where the search answers npos; size() then stops the next
            // search.
            const std::size_t end = std::min(text.find_first_not_of(digits, from), text.size());
            const std::string number = text.substr(from, end - from);
            from = end;
            if (std::ranges::none_of(numbers, [&](double right) { return ToText(right) == number; }))
                faults.push_back(FaultOfMember(record, member,
                    Text::Format("'{0}' says {1} in {2}, and not {3}", term, number, language,
                        Text::JoinToString(numbers, " or "))));
        }
    }
}

void CheckAsset(const IDbEntity& record, std::string_view member, std::string_view folders, std::string_view address,
    std::vector<std::string>& faults) {
    // A binary search needs the addresses sorted, or it can miss one that is there.
    if (!std::ranges::binary_search(Engine::Assets::Addresses(folders), address))
        faults.push_back(FaultOfMember(record, member, Text::Format("There is no '{0}' in {1}", address, folders)));
}

void CheckInlineSprite(
    const IDbEntity& record, std::string_view member, std::string_view name, std::vector<std::string>& faults) {
    using Engine::Assets, Engine::Sprite;
    // File is asked only about a sprite that exists. The folder right above it must be "text"; a
    // folder further down does not count.
    if (!Assets::Has<Sprite>(name) || Assets::File(Sprite::Folders, name).Path.parent_path().filename() != "text")
        faults.push_back(FaultOfMember(record, member, Text::Format("There is no '{0}' in sprites/text", name)));
}

} // namespace Vantor
