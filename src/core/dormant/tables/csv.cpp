/*
 * Cuts delimited text into records by walking each line with a small state that lasts from one
 * line to the next. Next hands lines to Read until a record is complete; Read collects characters
 * in _field, and EndField moves the finished field to _record. ParseCsv runs the same reader over
 * a copy of its text, so both ways in follow the same rules.
 */
#include "core/dormant/tables/csv.h"

#include "base/error.h"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <utility>

namespace Vantor {

namespace {

constexpr std::string_view ByteOrderMark = "\uFEFF";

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
    std::istringstream stream{std::string(text)};
    CsvReader reader(stream, delimiter, qualifier);
    std::vector<std::vector<std::string>> records;
    while (auto record = reader.Next()) records.push_back(*std::move(record));
    return records;
}

std::optional<std::vector<std::string>> CsvReader::Next() {
    const auto isBlank = [&] { return _record.empty() && _field.empty(); };
    for (std::string line; std::getline(_stream, line);) {
        if (!std::exchange(_hasBegun, true) && line.starts_with(ByteOrderMark)) line.erase(0, ByteOrderMark.size());
        // getline takes the line end away, but a quoted field must keep it and Read knows the end
        // of a line by it. A last line without one gets none.
        if (!_stream.eof()) line += '\n';
        Read(line);
        // An open qualifier carries the record on to the next line, and a blank line has left
        // nothing behind to return.
        if (!_isQuoted && !isBlank()) break;
    }
    if (_stream.bad()) throw Error("The table cannot be read to its end");
    if (isBlank()) return {};
    EndField();
    return std::exchange(_record, {});
}

void CsvReader::Read(std::string_view line) {
    while (!line.empty()) {
        const char character = line.front();
        std::size_t read = 1;
        if (_isQuoted) {
            if (character != _qualifier) {
                _field += character;
            } else if (line.substr(1).starts_with(_qualifier)) {
                _field += _qualifier;
                read = 2;
            } else {
                _isQuoted = false;
            }
        } else if (line == "\n" || line == "\r\n") {
            return;
        } else if (character == _delimiter) {
            // Tested before the blanks below, so that a tab can be the delimiter.
            EndField();
        } else if (!_field.empty()) {
            // Once a field has text, qualifiers and blanks are ordinary characters: 5" stays 5",
            // and trailing blanks are kept.
            _field += character;
        } else if (character == _qualifier) {
            _isQuoted = true;
        } else if (const std::size_t blank = BlankAtStart(line)) {
            read = blank;
        } else {
            _field += character;
        }
        line.remove_prefix(read);
    }
}

void CsvReader::EndField() { _record.push_back(std::exchange(_field, {})); }

} // namespace Vantor
