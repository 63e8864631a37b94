/*
 * Gives access to an item's rows and collects the exceptions for one import, keyed by column in
 * small letters so that lookups can ignore case.
 */
#include "data/import/import_options.h"

#include "base/text/text.h"

namespace Vantor {

const RawTableRow& ItemRowList::ItemRow() const {
    if (Rows.empty()) throw OutOfRangeError("Item '" + ItemId + "' has no rows");
    return Rows.front();
}

ItemRowList ItemRowList::ToKeyValue(std::string_view keyColumn, std::string_view valueColumn) const {
    // The namespace is needed, because the member of the same name would otherwise hide the free
    // function.
    ItemRowList list{ItemId, {Vantor::ToKeyValue(Rows, keyColumn, valueColumn)}};
    // The gathered row replaces the first one, so copying starts at the second.
    if (!Rows.empty()) list.Rows.insert(list.Rows.end(), Rows.begin() + 1, Rows.end());
    return list;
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
