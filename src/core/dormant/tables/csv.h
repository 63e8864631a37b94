#pragma once

#include "base/namespace.h"

#include <iosfwd>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// Splits delimited text, as spreadsheets export it, into records: the fields of one line each. A field between two
// qualifiers may hold delimiters and line ends, and a doubled qualifier inside stands for one. Blanks in front of a
// field are dropped, and so are blank lines. No text is refused: a qualifier that is never closed holds to the end.
std::vector<std::vector<std::string>> ParseCsv(std::string_view text, char delimiter, char qualifier);

// The same record by record, for a text of any length. A stream that breaks throws Error.
//
//     CsvReader reader(file, ',', '"');
//     const auto header = reader.Next();
//     while (const auto record = reader.Next()) …
class CsvReader {
public:
    CsvReader(std::istream& stream, char delimiter, char qualifier)
        : _stream(stream), _delimiter(delimiter), _qualifier(qualifier) {}

    std::optional<std::vector<std::string>> Next(); // nothing at the end

private:
    void Read(std::string_view line);
    void EndField();

    std::istream& _stream;
    const char _delimiter, _qualifier;
    std::vector<std::string> _record;
    std::string _field;
    bool _isQuoted = false;
    bool _hasBegun = false;
};

} // namespace Vantor
