/*
 * Splits delimited text in a single pass over its bytes. The quoted state decides first: inside
 * qualifiers only another qualifier has a meaning, while outside line ends and delimiters close
 * what has been gathered. Finished fields move into the record and finished records into the
 * result, each leaving an empty one behind for the next.
 */
#include "core/tables/csv.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Vantor {

namespace {

constexpr std::string_view ByteOrderMark = "\uFEFF";

// Some blanks take several bytes in UTF-8, so they are compared as strings and not as single
// characters.
constexpr std::string_view Blanks[] = {" ", "\t", "\r", "\n", "\v", "\f", "\u0085", "\u00A0", "\u1680", "\u2000",
    "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008", "\u2009", "\u200A", "\u2028",
    "\u2029", "\u202F", "\u205F", "\u3000"};

// How many bytes the blank at the start of the text has; 0 when something else stands there.
std::size_t BlankAtStart(std::string_view text) {
    const auto found = std::ranges::find_if(Blanks, [&](std::string_view blank) { return text.starts_with(blank); });
    return found == std::end(Blanks) ? 0 : found->size();
}

} // namespace

std::vector<std::vector<std::string>> ParseCsv(std::string_view text, char delimiter, char qualifier) {
    std::vector<std::vector<std::string>> records;
    std::vector<std::string> record;
    std::string field;
    bool quoted = false;
    const auto endField = [&] { record.push_back(std::exchange(field, {})); };
    const auto endRecord = [&] {
        // A line without text or delimiter leaves no record, but a line of one delimiter gives two
        // empty fields.
        if (record.empty() && field.empty()) return;
        endField();
        records.push_back(std::exchange(record, {}));
    };

    if (text.starts_with(ByteOrderMark)) text.remove_prefix(ByteOrderMark.size());
    while (!text.empty()) {
        const char character = text.front();
        std::size_t read = 1;
        if (quoted) {
            if (character != qualifier) {
                field += character;
            } else if (text.substr(1).starts_with(qualifier)) {
                field += qualifier;
                read = 2;
            } else {
                quoted = false;
            }
        } else if (character == '\n') {
            endRecord();
        } else if (text.starts_with("\r\n")) {
            endRecord();
            read = 2;
        } else if (character == delimiter) {
            // Delimiters are tested before blanks, so a tab can part fields without being dropped
            // as a blank.
            endField();
        } else if (!field.empty()) {
            // Once the field has text, blanks and qualifiers are ordinary characters, so 5" keeps
            // its mark.
            field += character;
        } else if (character == qualifier) {
            quoted = true;
        } else if (const std::size_t blank = BlankAtStart(text)) {
            read = blank;
        } else {
            field += character;
        }
        text.remove_prefix(read);
    }
    // The last line may lack a line end; after one, this call adds nothing.
    endRecord();
    return records;
}

} // namespace Vantor
