#pragma once

#include "base/error.h"

#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// A table holds something that cannot be used. The message names the row.
class RowValueException : public Error {
    using Error::Error;
};

// "Shop[row=3]"
std::string FormatLocation(std::string_view context, int rowIndex);

// One row of a table of texts, read by column name; letter case does not matter. Rows are values of their own: those
// made of other rows do not need them afterwards.
class RawTableRow {
public:
    struct Cell {
        std::string Column; // empty: the column has no name, and nobody can ask for it
        std::string Text;
        bool IsInHeader = true; // false: it can be read, but is no column of the row
    };

    RawTableRow() = default;
    RawTableRow(std::string location, std::vector<Cell> cells)
        : _location(std::move(location)), _cells(std::move(cells)) {}

    const std::string& Location() const { return _location; } // for error texts
    const std::vector<Cell>& Cells() const { return _cells; }
    std::vector<std::string> Headers() const; // the columns that have a name
    bool HasColumnInHeader(std::string_view column) const;

    // The text of a cell just as it stands. Nothing when the row has no such column.
    std::optional<std::string_view> RawValue(std::string_view column) const;

    // Whether there is nothing but blanks, in the whole row or in one column.
    bool IsEmpty() const;
    bool IsEmpty(std::string_view column) const;

    // What to throw for a bad value in this row, and for one that is missing.
    RowValueException MakeError(std::string_view message) const;
    RowValueException MakeMissingError(std::string_view column) const;

    // The columns that begin with the prefix: of "Reward.Id" and "Price", "Reward." selects "Reward.Id", or just "Id"
    // when the prefix is removed.
    RawTableRow SelectColumns(std::string_view prefix, bool removePrefix) const;

    // The same row with other texts. One for a column that the row lacks can be read, but the header stays as it is.
    RawTableRow RawReplace(std::string_view column, std::string text) const;
    RawTableRow RawReplace(const std::map<std::string, std::string>& texts) const;

private:
    friend class KeyValueTable;
    friend class RawTable;
    friend RawTableRow MakeRow(const std::map<std::string, std::string>& texts, std::string_view context, int rowIndex);
    const Cell* Find(std::string_view column) const;

    std::string _location;
    std::vector<Cell> _cells;
    std::optional<int> _index; // none for a row that is made of others
    bool _matchesCase = false;
    bool _hasKeys = false; // they count as content, even without values
};

// A row out of texts by column name, in the order of the alphabet. In such a row letter case does matter.
RawTableRow MakeRow(const std::map<std::string, std::string>& texts, std::string_view context = {}, int rowIndex = 0);

// All columns of several rows side by side. No two of them may have the same name.
RawTableRow Join(std::span<const RawTableRow> rows);

// The rows of a sheet below its header:
//
//     const RawTable shop(ParseCsv(text, ',', '"'), "Shop");
//     for (const RawTableRow& row : shop) …
class RawTable {
public:
    enum class Options { None, RemoveEmptyRows };
    struct RowData {
        std::string Location;
        std::vector<std::string> Values;
    };

    // The first row names the columns. A name that stands there twice throws FormatError. Records have their number as
    // their location.
    explicit RawTable(std::vector<RowData> rows, std::string name = {}, Options options = Options::None);
    explicit RawTable(
        std::vector<std::vector<std::string>> records, std::string name = {}, Options options = Options::None);

    const std::string& Name() const { return _name; }

    // Columns with a name, and where they stand in the sheet.
    int ColumnCount() const { return static_cast<int>(Headers().size()); }
    std::vector<std::string> Headers() const;
    bool HasColumnInHeader(std::string_view column) const;
    std::string GetHeaderByIndex(int index) const; // empty for a column without a name

    int RowCount() const { return static_cast<int>(_rows.size()); }
    const RawTableRow& GetRow(int rowIndex) const;
    static int GetRowIndex(const RawTableRow& row); // throws for a row that is made of others
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }

    // Adds the rows of a table that has just the same header.
    void Append(RawTable other);

private:
    std::string _name;
    std::vector<std::string> _header; // by position in the sheet
    std::vector<RawTableRow> _rows;
};

} // namespace Vantor
