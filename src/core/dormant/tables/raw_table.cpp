/*
 * Builds tables from records and reads their rows by column name. The RawTable constructor turns
 * the first record into the header and gives every cell of the later ones its own copy of the
 * column name, which is why a row can outlive its table. Rows made by SelectColumns, RawReplace
 * and Join come from the public constructor and so have no _index. GetRowIndex depends on that
 * field, which MakeRow, the table constructor and Append set.
 */
#include "core/dormant/tables/raw_table.h"

#include "base/text/text.h"

#include <algorithm>
#include <set>

namespace Vantor {

namespace {

using Cell = RawTableRow::Cell;

bool IsBlank(std::string_view text) { return Text::Trim(text).empty(); }

// Numbers the records from 0 with the header included, so the first row below it is "[row=1]"
// although its index in the table is 0.
std::vector<RawTable::RowData> WithLocations(std::vector<std::vector<std::string>> records) {
    std::vector<RawTable::RowData> rows;
    for (std::vector<std::string>& record : records)
        rows.push_back({FormatLocation("", static_cast<int>(rows.size())), std::move(record)});
    return rows;
}

} // namespace

std::string FormatLocation(std::string_view context, int rowIndex) {
    return Text::Format("{0}[row={1}]", context, rowIndex);
}

std::vector<std::string> RawTableRow::Headers() const {
    std::vector<std::string> headers;
    for (const Cell& cell : _cells) {
        if (!cell.Column.empty() && cell.IsInHeader) headers.push_back(cell.Column);
    }
    return headers;
}

const Cell* RawTableRow::Find(std::string_view column) const {
    // Cells without a name hold an empty column, which an empty request would otherwise match.
    if (column.empty()) return nullptr;
    const auto found = std::ranges::find_if(_cells, [&](const Cell& cell) {
        return _matchesCase ? cell.Column == column : Text::EqualsIgnoreCase(cell.Column, column);
    });
    return found == _cells.end() ? nullptr : &*found;
}

bool RawTableRow::HasColumnInHeader(std::string_view column) const {
    const Cell* cell = Find(column);
    return cell && cell->IsInHeader;
}

std::optional<std::string_view> RawTableRow::RawValue(std::string_view column) const {
    const Cell* cell = Find(column);
    // The view points into the cell, so it must not be used after the row is gone or its text has
    // changed.
    return cell ? std::optional<std::string_view>(cell->Text) : std::nullopt;
}

bool RawTableRow::IsEmpty() const {
    // Cells outside the header are passed over, so a text that RawReplace added does not make a
    // row count as filled.
    return !_hasKeys &&
           std::ranges::all_of(_cells, [](const Cell& cell) { return !cell.IsInHeader || IsBlank(cell.Text); });
}

// A column that the row lacks counts as empty too.
bool RawTableRow::IsEmpty(std::string_view column) const { return IsBlank(RawValue(column).value_or("")); }

RowValueException RawTableRow::MakeError(std::string_view message) const {
    return RowValueException(Text::Format("Error at location:\n{0}\n\n'{1}'", _location, message));
}

RowValueException RawTableRow::MakeMissingError(std::string_view column) const {
    return MakeError(Text::Format("'{0}' column not found or empty!'", column));
}

RawTableRow RawTableRow::SelectColumns(std::string_view prefix, bool removePrefix) const {
    std::vector<Cell> selected;
    for (const Cell& cell : _cells) {
        const std::string_view column = cell.Column;
        if (column.empty() || !cell.IsInHeader) continue;
        // For a column shorter than the prefix, substr yields the whole name, which then fails the
        // comparison.
        if (!Text::EqualsIgnoreCase(column.substr(0, prefix.size()), prefix)) continue;
        // A column named exactly like the prefix is left without a name when the prefix is
        // removed, and can then be reached only through Cells.
        selected.push_back({std::string(column.substr(removePrefix ? prefix.size() : 0)), cell.Text});
    }
    return RawTableRow(_location, std::move(selected));
}

RawTableRow RawTableRow::RawReplace(std::string_view column, std::string text) const {
    return RawReplace({{std::string(column), std::move(text)}});
}

RawTableRow RawTableRow::RawReplace(const std::map<std::string, std::string>& texts) const {
    // Copies location and cells but not the index, since the new row has no place in a table.
    RawTableRow row(_location, _cells);
    row._matchesCase = _matchesCase;
    std::erase_if(row._cells, [](const Cell& cell) { return cell.Column.empty(); });
    for (const auto& [column, text] : texts) {
        for (Cell& cell : row._cells) {
            if (Text::EqualsIgnoreCase(cell.Column, column)) cell.Text = text;
        }
        if (!row.Find(column)) row._cells.push_back({column, text, false});
    }
    return row;
}

RawTableRow MakeRow(const std::map<std::string, std::string>& texts, std::string_view context, int rowIndex) {
    RawTableRow row(FormatLocation(context, rowIndex), {});
    for (const auto& [column, text] : texts) row._cells.push_back({column, text});
    // The map orders by character code, which puts "B" before "a". Sorting by small letters puts
    // "a" first, and the name itself settles the order of "ID" and "Id".
    std::ranges::sort(
        row._cells, {}, [](const Cell& cell) { return std::pair(Text::ToLower(cell.Column), cell.Column); });
    row._index = rowIndex;
    // The map may hold names that differ only in letter case, and each must stay within reach.
    row._matchesCase = true;
    return row;
}

RawTableRow Join(std::span<const RawTableRow> rows) {
    if (rows.empty()) throw ArgumentError("Rows must be non-empty collection!", "rows");
    std::vector<Cell> cells;
    std::set<std::string> names; // in small letters
    for (const RawTableRow& row : rows) {
        for (const Cell& cell : row.Cells()) {
            if (!cell.IsInHeader) continue;
            // Cells without a name never collide, so several of them may be joined.
            if (!cell.Column.empty() && !names.insert(Text::ToLower(cell.Column)).second) {
                throw RowValueException(
                    Text::Format("Cannot join rows: duplicate header name='{0}' found", cell.Column));
            }
            cells.push_back(cell);
        }
    }
    return RawTableRow(rows.front().Location(), std::move(cells));
}

RawTable::RawTable(std::vector<std::vector<std::string>> records, std::string name, Options options)
    : RawTable(WithLocations(std::move(records)), std::move(name), options) {}

RawTable::RawTable(std::vector<RowData> rows, std::string name, Options options) : _name(std::move(name)) {
    if (rows.empty()) throw OutOfRangeError("Table '" + _name + "' has no header");
    for (const std::string& cell : rows.front().Values) {
        const std::string_view column = Text::Trim(cell);
        // Looks only at the names taken so far, without regard to letter case. Columns without a
        // name may repeat.
        if (!column.empty() && HasColumnInHeader(column)) {
            throw FormatError(
                Text::Format("Another column with name '{0}' already exists (table '{1}')", column, _name));
        }
        _header.emplace_back(column);
    }

    for (auto& [location, texts] : std::span(rows).subspan(1)) {
        // The longer of the two lengths counts: with three names and two texts the third cell is
        // empty, and with four texts the last cell has no name but keeps its text.
        std::vector<Cell> cells(std::max(texts.size(), _header.size()));
        for (std::size_t k = 0; k < _header.size(); ++k) cells[k].Column = _header[k];
        for (std::size_t k = 0; k < texts.size(); ++k) cells[k].Text = std::move(texts[k]);
        RawTableRow row(std::move(location), std::move(cells));
        // Counts only the rows kept so far, so indexes have no gaps where empty rows were dropped,
        // while locations keep the numbers of the source.
        row._index = RowCount();
        if (options != Options::RemoveEmptyRows || !row.IsEmpty()) _rows.push_back(std::move(row));
    }
}

std::vector<std::string> RawTable::Headers() const {
    std::vector<std::string> headers;
    std::ranges::copy_if(_header, std::back_inserter(headers), [](const std::string& name) { return !name.empty(); });
    return headers;
}

bool RawTable::HasColumnInHeader(std::string_view column) const {
    return !column.empty() &&
           std::ranges::any_of(_header, [&](const std::string& name) { return Text::EqualsIgnoreCase(name, column); });
}

std::string RawTable::GetHeaderByIndex(int index) const {
    return index >= 0 && index < std::ssize(_header) ? _header[static_cast<std::size_t>(index)] : "";
}

const RawTableRow& RawTable::GetRow(int rowIndex) const {
    if (rowIndex >= 0 && rowIndex < RowCount()) return _rows[static_cast<std::size_t>(rowIndex)];
    throw RowValueException(Text::Format("Row index '{0}' must be in range [0..{1}]", rowIndex, RowCount() - 1));
}

int RawTable::GetRowIndex(const RawTableRow& row) {
    if (!row._index) throw RowValueException("Row is not a RawTableRow!");
    return *row._index;
}

void RawTable::Append(RawTable other) {
    // Writes each name with its position, so the headers "a,,b" and "a,b" differ: [b, 2] against
    // [b, 1]. Letter case counts here, unlike in lookups.
    const auto text = [](const RawTable& table) {
        std::vector<std::string> pairs;
        for (std::size_t i = 0; i < table._header.size(); ++i) {
            if (!table._header[i].empty()) pairs.push_back(Text::Format("[{0}, {1}]", table._header[i], i));
        }
        return Text::Join(pairs, ",");
    };
    const std::string own = text(*this), others = text(other);
    if (own != others) {
        throw InvalidOperationError(
            Text::Format("Cannot append table '{0}' to table '{1}': different headers:\n{1}: {2}\n{0}: {3}",
                other._name, _name, own, others));
    }
    for (RawTableRow& row : other._rows) {
        // Continues the numbering of this table: after three rows the first new one gets index 3.
        // Its location still names where it came from.
        row._index = RowCount();
        _rows.push_back(std::move(row));
    }
}

} // namespace Vantor
