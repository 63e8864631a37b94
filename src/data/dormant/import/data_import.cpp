/*
 * Makes objects from rows of a table by the descriptions of their classes. Load creates the object
 * and passes each member to LoadMember, which settles the column and where the value comes from:
 * one given in the options, a cell, several cells of one row, or one cell from each of many rows.
 * All that is read from cells ends in LoadValue, which picks the reader and decides whether a
 * missing value is a fault. An error leaves Load with the path of the objects that were being
 * imported.
 */
#include "data/dormant/import/data_import.h"

#include "base/log.h"
#include "base/math/big_int.h"
#include "base/text/text.h"
#include "core/dormant/tables/cell_readers.h"
#include "core/values/range.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Vantor {

namespace {

// Ids, colours: what documents hold as a text is the same text in a cell.
bool IsTextInDocuments(const ValueType& type) {
    // These three are special values too, but a cell may not hold them as documents do, so they go
    // to the cell readers.
    const auto is = [&](const std::type_info& native) { return *type.Native == native; };
    return type.Kind == ValueKind::Special && !is(typeid(BigInt)) && !is(typeid(Range)) && !is(typeid(RangeF));
}

// Where one element of a list stands.
struct Cell {
    // For a piece of a cell this is a copy of the row that holds only that piece in the column.
    RawTableRow Row;
    std::string Column;
};

void RequireValue(const RawTableRow& row, std::string_view column) {
    if (row.IsEmpty(column)) throw row.MakeError(Text::Format("{0} column must be non empty!", column));
}

std::vector<Cell> NumberedCells(const RawTableRow& row, const std::string& column, const ImportArray& array) {
    // Without the placeholder each number would give the same column.
    if (column.find("{0}") == column.npos)
        throw row.MakeError(
            Text::Format("'{0}' with [ImportArray] must have column name with '{{0}}' placeholder!", column));
    std::vector<Cell> cells;
    for (int i = 0; i < array.MaxCount; ++i) {
        const std::string numbered = Text::Format(column, *array.StartIndex + i);
        if (i < array.MinCount) RequireValue(row, numbered);
        // The first empty cell ends the list. With "Item{0}", a start of 1 and at most 3, a row
        // that fills Item1 and Item3 gives only Item1.
        if (row.IsEmpty(numbered)) break;
        cells.push_back({row, numbered});
    }
    return cells;
}

std::vector<Cell> PiecesOfCell(const RawTableRow& row, const std::string& column, int minCount) {
    if (minCount > 0) RequireValue(row, column);
    std::string text(row.RawValue(column).value_or(""));
    // All separators become commas, so one split is enough. "a; b,,c" gives a, b and c, as blank
    // pieces are dropped below.
    std::ranges::replace_if(text, [](char character) { return character == ';' || character == '\n'; }, ',');
    std::vector<Cell> cells;
    for (const std::string_view piece : Text::Split(text, ',')) {
        const std::string_view trimmed = Text::Trim(piece);
        // Each piece stands alone in the same column of its own row, so LoadValue can read it like
        // any other cell.
        if (!trimmed.empty()) cells.push_back({row.RawReplace(column, std::string(trimmed)), column});
    }
    // Counted after blank pieces are dropped: "a,,b" does not meet a minimum of 3.
    if (std::ssize(cells) >= minCount) return cells;
    constexpr std::string_view problem = "{0} at least {1} values required, but found only {2}!";
    throw row.MakeError(Text::Format(problem, column, minCount, cells.size()));
}

} // namespace

// The caller owns the result, which points to the `base` part of the new object. `type` must
// therefore be `base` or a class below it.
void* DataImport::Load(const RawTableRow& row, const Type& type, const Type& base, const ImportOptions& options) {
    // Names the objects being imported, from the outermost in. Both ways out remove the name
    // again, or later errors would show a wrong path.
    _stack.emplace_back(type.Name());
    try {
        if (!type.CanMake()) {
            throw row.MakeError(
                Text::Format("Class {0} is abstract! May be ICustomImporter missing for this type?", type.Name()));
        }
        const auto destroy = [&](void* object) { type.Destroy(object); };
        // Destroys the half-filled object if a member, the validator or the cast throws. It is
        // released only after the cast.
        std::unique_ptr<void, decltype(destroy)> object(type.Make(), destroy);
        for (const Member& member : type.Members()) {
            // Such a member takes the whole row instead of a cell, even if documents do not have
            // it.
            if (*member.Value->Native == typeid(RawTableRow))
                *static_cast<RawTableRow*>(member.Of(object.get())) = row;
            else if (member.InDocuments)
                LoadMember(row, member, member.Of(object.get()), options);
        }
        // The validator comes last because it may look at any of the members.
        if (const auto* validator = type.Get<ImportValidator>()) validator->Check(object.get(), row);
        void* made = type.CastTo(base, object.get());
        object.release();
        _stack.pop_back();
        return made;
    } catch (const std::exception& error) {
        // The path is joined before its last name is removed. If an importer calls Load for an
        // inner object, each level puts its own path in front of the message.
        const std::string importing = Text::Format("[Importing object {0}]", Text::Join(_stack, "/"));
        _stack.pop_back();
        Log::Exception(importing);
        throw row.MakeError(Text::Format("{0} {1}", importing, error.what()));
    }
}

void DataImport::LoadMember(const RawTableRow& row, const Member& member, void* value, const ImportOptions& options) {
    const auto* named = member.Get<ColumnName>();
    std::string column = named ? named->Name : member.Name;
    // The keys of the options are looked up in lower case, so they must be stored that way.
    const auto other = options._names.find(Text::ToLower(column));
    if (other != options._names.end()) column = other->second;

    // Looked up by the column's final name: where the options rename "Count" to "Amount", a given
    // value must stand under "amount". It goes before anything in the row.
    const auto given = options._values.find(Text::ToLower(column));
    if (given != options._values.end()) {
        if (!given->second(*member.Value, value))
            throw InvalidCastError("The value for '" + column + "' is of another type");
    } else if (member.Value->Kind != ValueKind::List) {
        if (member.Has<ImportArray>())
            throw row.MakeError(Text::Format("'{0}' with [ImportArray] must have array type!", member.Name));
        LoadValue(row, column, *member.Value, value, member.Has<HasDefault>(), options);
    } else if (const auto* array = member.Get<ImportArray>()) {
        // The mark goes before the rows of the options: such a list comes from this one row.
        LoadList(row, column, *array, *member.Value, value, options);
    } else if (options._rows) {
        LoadList(*options._rows, column, member.Has<HasDefault>(), *member.Value, value, options);
    } else {
        constexpr std::string_view problem =
            "Array '{0}' can be imported only from ItemRowList class or with [ImportArray] attribute!";
        throw row.MakeError(Text::Format(problem, member.Name));
    }
}

void DataImport::LoadList(const RawTableRow& row, const std::string& column, const ImportArray& array,
    const ValueType& type, void* list, const ImportOptions& options) {
    // A start index means a column for each element; without one, a single cell holds them all.
    const std::vector<Cell> cells =
        array.StartIndex ? NumberedCells(row, column, array) : PiecesOfCell(row, column, array.MinCount);
    // Sized once before any element is taken, as resizing could move those already there.
    type.Resize(list, cells.size());
    for (std::size_t i = 0; i < cells.size(); ++i)
        LoadValue(cells[i].Row, cells[i].Column, *type.Element, type.At(list, i), false, options);
}

void DataImport::LoadList(const ItemRowList& rows, const std::string& column, bool mayBeEmpty, const ValueType& type,
    void* list, const ImportOptions& options) {
    std::size_t count = 0;
    for (const RawTableRow& row : rows.Rows) {
        // Makes room for one more value, and a row with an empty cell leaves that room to the
        // next. Cells "5", "" and "7" give a list of 5 and 7.
        type.Resize(list, count + 1);
        if (LoadValue(row, column, *type.Element, type.At(list, count), true, options)) ++count;
    }
    // Drops the place that stays unused when the last rows are empty.
    type.Resize(list, count);
    if (count == 0 && !mayBeEmpty)
        throw rows.ItemRow().MakeError(Text::Format("Column {0} must be non-empty!", column));
}

// Whether there was a value. Without a default there must be one.
bool DataImport::LoadValue(const RawTableRow& row, std::string_view column, const ValueType& type, void* value,
    bool hasDefault, const ImportOptions& options) {
    const auto importer = _importers.find(type.Native);
    bool isThere = !row.IsEmpty(column);
    // An importer for the class goes before the other readers. It is asked even when the cell is
    // empty, and its answer alone tells whether there was a value.
    if (importer != _importers.end()) {
        isThere = importer->second(row, column, options, value);
    } else if (IsTextInDocuments(type)) {
        if (isThere) type.Read(std::string(*row.RawValue(column)), value);
    } else if (isThere || !hasDefault) {
        // Without a default the reader gets an empty cell too, and may still find a value in it.
        isThere = TryGetValue(row, column, type, value);
    }
    if (!isThere && !hasDefault) throw row.MakeMissingError(column);
    return isThere;
}

const Type* DataImport::FindType(const RawTableRow& row, std::string_view column, const Type& base,
    std::string_view prefix, std::string_view suffix, bool optional) {
    // An empty cell gives null even when the type is not optional; that flag only excuses a name
    // that is unknown.
    if (row.IsEmpty(column)) return nullptr;
    std::string name(*row.RawValue(column));
    // Cells may leave out the common parts of a name. With prefix "Get" and suffix "Step", both
    // "Item" and "GetItemStep" lead to "GetItemStep".
    if (!name.starts_with(prefix)) name.insert(0, prefix);
    if (!name.ends_with(suffix)) name += suffix;
    const Type* type = _types.FindBelow(base, name);
    if (!type && !optional) throw row.MakeError(Text::Format("Unsupported type '{0}'", name));
    return type;
}

// Makes a small row for each numbered entry, with the location of the row it came from. For the
// array "Args" and the key "Name" it reads "Args[0].Name", "Args[1].Name" and so on.
std::vector<RawTableRow> LoadKeyValueArray(const RawTableRow& row, std::string_view arrayName,
    std::string_view keyColumn, const std::vector<std::string>& valueColumns) {
    std::vector<RawTableRow> entries;
    for (int i = 0;; ++i) {
        const auto cell = [&](std::string_view column) {
            return row.RawValue(Text::Format("{0}[{1}].{2}", arrayName, i, column));
        };
        const auto key = cell(keyColumn);
        // Only a key column that does not exist ends the array. A blank key skips its entry: with
        // keys "a", "" and "b" there are two rows.
        if (!key) return entries;
        if (key->empty()) continue;
        std::vector<RawTableRow::Cell> cells{{std::string(keyColumn), std::string(*key)}};
        // A value column that is missing gives an empty cell, so all the rows have the same
        // columns.
        for (const std::string& column : valueColumns)
            cells.push_back({column, std::string(cell(column).value_or(""))});
        entries.emplace_back(FormatLocation(row.Location(), 0), std::move(cells));
    }
}

} // namespace Vantor
