#pragma once

#include "core/dormant/tables/cell_readers.h"
#include "core/types/types.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace Vantor {

// An item that takes several rows. The first one is the main row.
struct ItemRowList {
    std::string ItemId;
    std::vector<RawTableRow> Rows;

    const RawTableRow& ItemRow() const; // throws OutOfRangeError for an item without rows

    // The same item with a main row that has a column for each key (see KeyValueTable).
    ItemRowList ToKeyValue(std::string_view keyColumn, std::string_view valueColumn) const;

    // Of every row: the columns that begin with a prefix, and the value in a column where there is one.
    std::vector<RawTableRow> SelectColumns(std::string_view prefix, bool removePrefix) const;
    template <class T> std::vector<T> LoadCollection(std::string_view column) const {
        std::vector<T> values;
        for (const RawTableRow& row : Rows) {
            if (!row.IsEmpty(column)) values.push_back(GetValue<T>(row, column));
        }
        return values;
    }
};

// What one import does differently. Columns go by the names that the record uses, in any letter case.
class ImportOptions {
public:
    // This value instead of the column's.
    template <class T> ImportOptions& WithValue(std::string_view column, T value) {
        return Give(column, [value = std::move(value)](const ValueType& type, void* target) {
            if (*type.Native != typeid(T)) return false;
            *static_cast<T*>(target) = value;
            return true;
        });
    }
    // Another column of the table.
    ImportOptions& WithName(std::string_view column, std::string tableColumn);
    // The rows that lists are gathered from. They must outlive the import.
    ImportOptions& WithRows(const ItemRowList& rows);

private:
    friend class DataImport;
    using Value = std::function<bool(const ValueType& type, void* target)>; // false: of another type
    ImportOptions& Give(std::string_view column, Value value);

    std::map<std::string, Value> _values; // both by column, in small letters
    std::map<std::string, std::string> _names;
    const ItemRowList* _rows = nullptr;
};

} // namespace Vantor
