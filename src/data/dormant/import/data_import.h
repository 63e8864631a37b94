#pragma once

#include "data/dormant/import/import_options.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// Turns rows of the design spreadsheets into records, for the tools that make content. Every member that documents hold
// is read from the column of its name, and a computed one that is a RawTableRow gets the row. Marks say what is
// special:
//
//     types.Describe<ChestDefinition>("Vantor.Client.Chests.Definitions.ChestDefinition", "…")
//         .Member("Id", &ChestDefinition::Id).Mark(ColumnName{"Chest"})
//         .Member("Price", &ChestDefinition::Price).Mark(HasDefault())
//         .Member("Cards", &ChestDefinition::Cards).Mark(ImportArray{.MinCount = 1});
//
//     DataImport import(types);
//     for (const RawTableRow& row : table) chests.push_back(import.LoadObject<ChestDefinition>(row));
namespace Vantor {

// The column of a member that does not have the member's name.
struct ColumnName {
    std::string Name;
};

// An empty cell leaves the member as its class makes it. Other members need a value.
struct HasDefault {};

// A list from one row. Without a StartIndex it stands in one cell, between commas, semicolons or line ends. With one it
// stands in numbered columns: "Slot{0}" from 1 on is Slot1, Slot2 and so forth, up to the first empty one. A list
// without this mark takes an element from each row of its item.
struct ImportArray {
    int MinCount = 0;
    std::optional<int> StartIndex = {};
    int MaxCount = 0; // of numbered columns
};

// A mark for the class: looks at each new record and throws `row.MakeError` for a bad one.
struct ImportValidator {
    template <class T>
    explicit ImportValidator(void (*check)(const T& record, const RawTableRow& row))
        : Check([check](const void* record, const RawTableRow& row) { check(*static_cast<const T*>(record), row); }) {}

    std::function<void(const void* record, const RawTableRow& row)> Check;
};

class DataImport {
public:
    explicit DataImport(TypeRegistry& types) : _types(types) {}

    // What one cell cannot say: a price from two columns, a reward of a class that the row names. The importer gets the
    // member's column and answers whether there is a value.
    template <class T>
    using CustomImporter =
        std::function<bool(const RawTableRow& row, std::string_view column, const ImportOptions& options, T& value)>;
    template <class T> void AddImporter(CustomImporter<T> import) {
        const auto untyped = [import = std::move(import)](const RawTableRow& row, std::string_view column,
                                 const ImportOptions& options,
                                 void* value) { return import(row, column, options, *static_cast<T*>(value)); };
        if (!_importers.emplace(&typeid(T), untyped).second) throw InvalidOperationError("This type has an importer");
    }

    // A new record. Whatever goes wrong is logged and thrown as RowValueException, which names the row and, where
    // records import their parts, the way to the fault: "[Importing object Chest/Reward] …".
    template <class T> std::unique_ptr<T> LoadObject(const RawTableRow& row, const ImportOptions& options = {}) {
        return LoadObject<T>(row, _types.Get<T>(), options);
    }
    template <class T>
    std::unique_ptr<T> LoadObject(const RawTableRow& row, const Type& objectType, const ImportOptions& options = {}) {
        return std::unique_ptr<T>(static_cast<T*>(Load(row, objectType, _types.Get<T>(), options)));
    }
    template <class T> std::unique_ptr<T> LoadObject(const ItemRowList& rows, ImportOptions options = {}) {
        return LoadObject<T>(rows.ItemRow(), options.WithRows(rows));
    }

    // Single values and lists, read as the members of records are.
    template <class T>
    T LoadValue(const RawTableRow& row, std::string_view column, std::optional<T> defaultValue = {},
        const ImportOptions& options = {}) {
        T value{};
        const bool isThere = LoadValue(row, column, _types.Value<T>(), &value, defaultValue.has_value(), options);
        return isThere ? std::move(value) : *std::move(defaultValue);
    }
    template <class T>
    std::vector<T> LoadArray(const RawTableRow& row, const std::string& column, const ImportArray& array,
        const ImportOptions& options = {}) {
        std::vector<T> list;
        LoadList(row, column, array, _types.Value<std::vector<T>>(), &list, options);
        return list;
    }
    template <class T>
    std::vector<T> LoadArray(const ItemRowList& rows, const std::string& column, bool mayBeEmpty = false,
        const ImportOptions& options = {}) {
        std::vector<T> list;
        LoadList(rows, column, mayBeEmpty, _types.Value<std::vector<T>>(), &list, options);
        return list;
    }

    // The class below T that a cell names. The name may lack the prefix and suffix that all of them have. Null when the
    // cell is empty or, if that is allowed, names none.
    template <class T>
    const Type* GetType(const RawTableRow& row, std::string_view column, std::string_view prefix = {},
        std::string_view suffix = {}, bool optional = false) {
        return FindType(row, column, _types.Get<T>(), prefix, suffix, optional);
    }

private:
    using Importer = std::function<bool(const RawTableRow&, std::string_view, const ImportOptions&, void*)>;

    void* Load(const RawTableRow& row, const Type& type, const Type& base, const ImportOptions& options);
    void LoadMember(const RawTableRow& row, const Member& member, void* value, const ImportOptions& options);
    void LoadList(const RawTableRow& row, const std::string& column, const ImportArray& array, const ValueType& type,
        void* list, const ImportOptions& options);
    void LoadList(const ItemRowList& rows, const std::string& column, bool mayBeEmpty, const ValueType& type,
        void* list, const ImportOptions& options);
    bool LoadValue(const RawTableRow& row, std::string_view column, const ValueType& type, void* value, bool hasDefault,
        const ImportOptions& options);
    const Type* FindType(const RawTableRow& row, std::string_view column, const Type& base, std::string_view prefix,
        std::string_view suffix, bool optional);

    TypeRegistry& _types;
    std::unordered_map<const std::type_info*, Importer> _importers;
    std::vector<std::string> _stack; // the classes of the imports under way
};

// Rows out of numbered columns: "Costs[0].Resource", "Costs[0].Amount", "Costs[1].Resource" and so on. Entries without
// a key are left out.
std::vector<RawTableRow> LoadKeyValueArray(const RawTableRow& row, std::string_view arrayName,
    std::string_view keyColumn, const std::vector<std::string>& valueColumns);

} // namespace Vantor
