/*
 * Folds a list of key and value rows into the cells of a single row, so that the lookups inherited
 * from RawTableRow work on keys as they do on columns. The other columns of the first row go in
 * first, then one cell for each key. The source rows are also kept in _rows for GetRowByKey.
 */
#include "core/dormant/tables/key_value_table.h"

#include "base/text/text.h"

namespace Vantor {

KeyValueTable::KeyValueTable(
    std::span<const RawTableRow> rows, std::string_view keyColumn, std::string_view valueColumn) {
    _location = Text::Format("(key-value pairs {0}={1})", keyColumn, valueColumn);
    if (rows.empty()) return;
    _location.insert(0, rows.front().Location() + " ");
    // Find returns the first cell that matches, so the order of the cells decides which one wins.
    TakeOtherColumns(rows.front(), keyColumn, valueColumn); // first, so that they win where a key has their name

    for (const RawTableRow& row : rows) {
        const std::string_view key = row.RawValue(keyColumn).value_or("");
        if (key.empty() || key.starts_with('~')) continue;
        // Keys that differ only in letter case collide here: after "Gold", "gold" throws.
        if (!_rows.emplace(Text::ToLower(key), row).second)
            throw row.MakeError(Text::Format("Duplicate key found in column '{0}': '{1}'", keyColumn, key));
        _cells.push_back({std::string(key), std::string(row.RawValue(valueColumn).value_or(""))});
        _hasKeys = true;
    }
}

KeyValueTable::KeyValueTable(const RawTable& table, std::string_view keyColumn, std::string_view valueColumn)
    : KeyValueTable(std::span(table.begin(), table.end()), keyColumn, valueColumn) {
    // Without rows the other constructor returns before it checks the columns. A row of empty
    // texts made from the header takes the place of the first row, so a missing key or value
    // column still throws.
    if (table.RowCount() > 0) return;
    RawTableRow header;
    for (const std::string& column : table.Headers()) header._cells.push_back({column, ""});
    TakeOtherColumns(header, keyColumn, valueColumn);
}

void KeyValueTable::TakeOtherColumns(
    const RawTableRow& first, std::string_view keyColumn, std::string_view valueColumn) {
    for (const std::string_view column : {keyColumn, valueColumn}) {
        if (!first.HasColumnInHeader(column))
            throw RowValueException(Text::Format("Required column in header is not found: {0}", column));
    }
    for (const Cell& cell : first.Cells()) {
        if (cell.Column.empty()) continue;
        if (!Text::EqualsIgnoreCase(cell.Column, keyColumn) && !Text::EqualsIgnoreCase(cell.Column, valueColumn))
            _cells.push_back(cell);
    }
}

const RawTableRow* KeyValueTable::GetRowByKey(std::string_view key) const {
    // The key is lowered just as it was when stored. The row pointed to belongs to this table.
    const auto found = _rows.find(Text::ToLower(key));
    return found == _rows.end() ? nullptr : &found->second;
}

} // namespace Vantor
