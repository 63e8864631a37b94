#pragma once

#include "core/dormant/tables/raw_table.h"

namespace Vantor {

// A list of keys and values as one row, in which every key is a column. Rows without a key are left out, and so are
// those whose key begins with "~". The other columns stay as they are in the first row. A key that stands there twice
// throws RowValueException, and so does a missing key or value column.
class KeyValueTable : public RawTableRow {
public:
    KeyValueTable(std::span<const RawTableRow> rows, std::string_view keyColumn, std::string_view valueColumn);
    KeyValueTable(const RawTable& table, std::string_view keyColumn, std::string_view valueColumn);

    const RawTableRow* GetRowByKey(std::string_view key) const; // null for an unknown one

private:
    void TakeOtherColumns(const RawTableRow& first, std::string_view keyColumn, std::string_view valueColumn);

    std::map<std::string, RawTableRow> _rows; // by their keys in small letters
};

} // namespace Vantor
