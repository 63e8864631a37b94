/*
 * Gives access to the rows of an item and keeps what one import does differently. The setters of
 * ImportOptions return the object itself for chaining, and a second call for the same column
 * replaces the first.
 */
#include "data/dormant/import/import_options.h"

#include "base/text/text.h"
#include "core/dormant/tables/key_value_table.h"

namespace Vantor {

const RawTableRow& ItemRowList::ItemRow() const {
    if (Rows.empty()) throw OutOfRangeError("Item '" + ItemId + "' has no rows");
    return Rows.front();
}

ItemRowList ItemRowList::ToKeyValue(std::string_view keyColumn, std::string_view valueColumn) const {
    // The key-value row takes the place of the old main row, so an item of three rows has three
    // again. The check guards begin() + 1, which is valid only where there is a row.
    ItemRowList list{ItemId, {KeyValueTable(Rows, keyColumn, valueColumn)}};
    if (!Rows.empty()) list.Rows.insert(list.Rows.end(), Rows.begin() + 1, Rows.end());
    return list;
}

std::vector<RawTableRow> ItemRowList::SelectColumns(std::string_view prefix, bool removePrefix) const {
    std::vector<RawTableRow> selected;
    for (const RawTableRow& row : Rows) selected.push_back(row.SelectColumns(prefix, removePrefix));
    return selected;
}

ImportOptions& ImportOptions::Give(std::string_view column, Value value) {
    _values[Text::ToLower(column)] = std::move(value);
    return *this;
}

ImportOptions& ImportOptions::WithName(std::string_view column, std::string tableColumn) {
    _names[Text::ToLower(column)] = std::move(tableColumn);
    return *this;
}

ImportOptions& ImportOptions::WithRows(const ItemRowList& rows) {
    _rows = &rows;
    return *this;
}

} // namespace Vantor
