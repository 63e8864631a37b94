/*
 * Loads rows of a text table into described classes, steered by marks on their members. The
 * fixture describes a chest with different kinds of columns and adds an importer that chooses the
 * class of a price from a cell. Load parses the text, gathers all its rows as one item and fills a
 * single chest from them. Faults arrive as RowValueException, whose text names the row and the
 * object being loaded.
 */
#include "base/math/big_int.h"
#include "core/dormant/tables/csv.h"
#include "core/values/db_entity_id.h"
#include "data/dormant/import/data_import.h"
#include "data/dormant/import/data_import_settings.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

enum class Rarity { Common, Rare };

struct IPrice {
    virtual ~IPrice() = default;
};
struct CoinPrice : IPrice {
    int Amount = 0;
};

// The lists are read in three ways: Cards from one cell, Slots from numbered columns and Notes
// from one cell in each row of the item.
struct Chest {
    DbEntityId Id;
    int Amount = 1;
    std::vector<Rarity> Cards;
    std::vector<BigInt> Slots;
    std::vector<std::string> Notes;
    std::unique_ptr<IPrice> Price;
    int Opened = 0; // only the program knows
};

// Runs on the chest after its values are read. An amount of 100 passes and 101 is refused. Making
// the error from the row adds the place to the message.
void CheckChest(const Chest& chest, const RawTableRow& row) {
    if (chest.Amount > 100) throw row.MakeError("Too many");
}

class DataImports : public testing::Test {
protected:
    DataImports() {
        _types.Describe<IPrice>("Chests.IPrice");
        _types.Describe<CoinPrice>("Chests.CoinPrice").Base<IPrice>().Member("Amount", &CoinPrice::Amount);
        // Each Mark belongs to the member named just before it, so moving a line changes what it
        // applies to. Amount and Notes may stay empty because of HasDefault. In Slots the {0}
        // counts from StartIndex 1 over at most three columns, which gives Slot1 to Slot3, and at
        // least one of them must be filled.
        _types.Describe<Chest>("Chests.Chest")
            .MarkType(ImportValidator(CheckChest))
            .Member("Id", &Chest::Id)
            .Mark(ColumnName{"Item"})
            .Member("Amount", &Chest::Amount)
            .Mark(HasDefault())
            .Member("Cards", &Chest::Cards)
            .Mark(ImportArray{.MinCount = 1})
            .Member("Slots", &Chest::Slots)
            .Mark(ColumnName{"Slot{0}"})
            .Mark(ImportArray{.MinCount = 1, .StartIndex = 1, .MaxCount = 3})
            .Member("Notes", &Chest::Notes)
            .Mark(HasDefault())
            .Member("Price", &Chest::Price)
            .Computed("Opened", &Chest::Opened);
        _import.AddImporter<std::unique_ptr<IPrice>>(
            [this](const RawTableRow& row, std::string_view, const ImportOptions&, std::unique_ptr<IPrice>& price) {
                // The ending is added where the cell leaves it out, so both "Coin" and "CoinPrice"
                // lead to CoinPrice. An empty cell gives null.
                const Type* type = _import.GetType<IPrice>(row, "PriceType", "", "Price");
                // The prefix is cut from the column names, so PriceAmount is read as the member
                // Amount.
                if (type) price = _import.LoadObject<IPrice>(row.SelectColumns("Price", true), *type);
                // False means that no price was found. Price has no default, so the import then
                // reports the column as empty.
                return type != nullptr;
            });
    }

    // All rows of the table as one item.
    std::unique_ptr<Chest> Load(std::string_view csv, ImportOptions options = {}) {
        // Cells are divided by '|' and quoted with '"', which leaves commas and semicolons free
        // for lists inside a cell.
        const RawTable table(ParseCsv(csv, '|', '"'), "Chests");
        const ItemRowList rows{"item", {table.begin(), table.end()}};
        return _import.LoadObject<Chest>(rows, options);
    }

    // Other exceptions are not caught and fail the test. "nothing" is returned when the load
    // succeeds, so a missing fault shows up in the comparison.
    std::string ErrorOf(std::string_view csv) {
        try {
            Load(csv);
        } catch (const RowValueException& error) {
            return error.what();
        }
        return "nothing";
    }

    TypeRegistry _types;
    // Has to stay below _types, which it is built from: members are constructed in the order of
    // their declaration.
    DataImport _import{_types};
};

// Ends with a line break, so that rows can be appended directly.
constexpr std::string_view Header = "Item|Amount|Cards|Slot1|Slot2|Slot3|Notes|PriceType|PriceAmount\n";
std::string Row(std::string_view row) { return std::string(Header) + std::string(row); }

} // namespace

TEST_F(DataImports, ARowBecomesARecord) {
    // The empty amount becomes 1. The cards cell is split at both ';' and ',', names are matched
    // without case, and the number 1 stands for Rare. 1e3 is read as 1000, and the empty Slot3
    // adds nothing. The second row only brings another note.
    const auto chest = Load(Row("large||rare;Common, 1|1e3|7||first|Coin|25\nlarge||||||second||"));
    EXPECT_EQ(chest->Id, "large");
    EXPECT_EQ(chest->Amount, 1);
    EXPECT_THAT(chest->Cards, ElementsAre(Rarity::Rare, Rarity::Common, Rarity::Rare));
    EXPECT_THAT(chest->Slots, ElementsAre(1000, 7));
    EXPECT_THAT(chest->Notes, ElementsAre("first", "second"));
    EXPECT_EQ(dynamic_cast<const CoinPrice&>(*chest->Price).Amount, 25);
}

TEST_F(DataImports, OptionsReplaceColumnsAndValues) {
    // WithName reads the id from "Key" instead of "Item", and WithValue supplies lists for which
    // the table has no columns. Columns are named without regard to case, numbered ones by their
    // pattern. Amount and Notes are missing too, but have defaults.
    const auto chest =
        Load("Key|PriceType|PriceAmount\nsmall|CoinPrice|1", ImportOptions()
                                                                 .WithName("item", "Key")
                                                                 .WithValue("CARDS", std::vector{Rarity::Rare})
                                                                 .WithValue("Slot{0}", std::vector<BigInt>{5}));
    EXPECT_EQ(chest->Id, "small");
    EXPECT_THAT(chest->Cards, ElementsAre(Rarity::Rare));
    EXPECT_THAT(chest->Notes, IsEmpty());
}

TEST_F(DataImports, AFaultNamesRowColumnAndTheWayToIt) {
    LogLines log;
    // Each row differs from a valid one in a single respect. In the fifth, Slot2 is filled but
    // Slot1 is not, and the list still counts as empty. In the eighth, the fault lies in the
    // price, so the path grows to Chest/CoinPrice while the outer chest is named as well.
    const struct {
        std::string_view Row, Fault;
    } cases[] = {
        {"|1|Rare|1||||Coin|1", "'Item' column not found or empty!'"},
        {"a|abc|Rare|1||||Coin|1", "Cannot convert column 'Amount' (abc) to int32!"},
        {"a|1||1||||Coin|1", "Cards column must be non empty!"},
        {"a|1|Gold|1||||Coin|1", "Unknown enum (Rarity) value: 'Gold'"},
        {"a|1|Rare||2|||Coin|1", "Slot1 column must be non empty!"},
        {"a|1|Rare|1||||Gold|1", "Unsupported type 'GoldPrice'"},
        {"a|1|Rare|1|||||", "'Price' column not found or empty!'"},
        {"a|1|Rare|1||||Coin|x", "[Importing object Chest/CoinPrice]"},
        {"a|101|Rare|1||||Coin|1", "Too many"},
    };
    for (const auto& [row, fault] : cases) {
        // The header is not counted as a row of data, so the only row is row 1.
        EXPECT_THAT(
            ErrorOf(Row(row)), AllOf(HasSubstr("[row=1]"), HasSubstr("[Importing object Chest] "), HasSubstr(fault)));
    }
    // Faults are written to the log as well as thrown.
    EXPECT_THAT(log.Lines.front(), HasSubstr("[Importing object Chest]"));
    EXPECT_EQ(Load(Row("a|1|Rare|1||||Coin|1"))->Id, "a"); // faults leave nothing behind
}

TEST_F(DataImports, AListWithoutItsRowsIsRefused) {
    const RawTable table(ParseCsv(Row("a|1|Rare|1||||Coin|1"), '|', '"'));
    // A single row is passed here instead of the list of rows that Load builds. Notes collects its
    // values over rows and cannot be read from one alone.
    EXPECT_THROW(_import.LoadObject<Chest>(table.GetRow(0)), RowValueException);
}

TEST_F(DataImports, OnlyAListCanBeMarkedAsOne) {
    struct Barrel {
        int Size = 0;
    };
    // Describing the class passes. The unfit mark is noticed only when an object is loaded.
    _types.Describe<Barrel>("Chests.Barrel").Member("Size", &Barrel::Size).Mark(ImportArray());
    EXPECT_THAT([&] { _import.LoadObject<Barrel>(MakeRow({{"Size", "1"}})); },
        testing::ThrowsMessage<RowValueException>(HasSubstr("'Size' with [ImportArray] must have array type!")));
}

TEST_F(DataImports, NumberedEntriesBecomeRows) {
    // Entry 1 has an empty key and is skipped, and entry 3 is absent, which ends the search before
    // entry 4. That leaves wood and rope, and the amount that rope lacks reads as empty text.
    const RawTableRow row = MakeRow({{"Costs[0].Resource", "wood"}, {"Costs[0].Amount", "3"}, {"Costs[1].Resource", ""},
        {"Costs[2].Resource", "rope"}, {"Costs[4].Resource", "sail"}});
    const auto costs = LoadKeyValueArray(row, "Costs", "Resource", {"Amount"});
    ASSERT_EQ(costs.size(), 2u);
    EXPECT_EQ(costs[0].RawValue("Amount"), "3");
    EXPECT_EQ(costs[1].RawValue("Resource"), "rope");
    EXPECT_EQ(costs[1].RawValue("Amount"), "");
}

TEST(DataImportSettings, ThePasswordComesFromTheEnvironmentOnly) {
    ::unsetenv("DRIFTMILL_SHEETS_PASSWORD");
    // The variable is removed beforehand, so a value set on the machine cannot hide the error.
    EXPECT_THROW(DataImportSettings::Password(), InvalidOperationError);
    ::setenv("DRIFTMILL_SHEETS_PASSWORD", "oyster", 1);
    // The password is looked up at each call: the failed attempt above does not stick. The
    // variable is removed again afterwards so that later tests do not see it.
    EXPECT_EQ(DataImportSettings::Password(), "oyster");
    ::unsetenv("DRIFTMILL_SHEETS_PASSWORD");
}

TEST_F(DataImports, ValuesAndListsAreReadWithoutARecord) {
    // The last two rows are shorter than the header, and their missing cells count as empty.
    const RawTable table(ParseCsv("Size|Cards|Slot1|Slot2\n3|rare;common|4|5\n||6\n7", '|', '"'));
    const ItemRowList rows{"item", {table.begin(), table.end()}};
    const RawTableRow& row = rows.ItemRow();
    EXPECT_EQ(_import.LoadValue<int>(row, "Size"), 3);
    // There is no column "Depth", so the given 9 is returned.
    EXPECT_EQ(_import.LoadValue<int>(row, "Depth", 9), 9);
    EXPECT_THAT(_import.LoadArray<Rarity>(row, "Cards", {}), ElementsAre(Rarity::Rare, Rarity::Common));
    const ImportArray numbered{.StartIndex = 1, .MaxCount = 3};
    // Reads Slot1 and Slot2 and stops there, as the table has no Slot3.
    EXPECT_THAT(_import.LoadArray<int>(row, "Slot{0}", numbered), ElementsAre(4, 5));
    // Without a {0} in the name there is nothing to put the number into, so a numbered list is
    // refused.
    EXPECT_THROW(_import.LoadArray<int>(row, "Slot1", numbered), RowValueException);
    // Given all rows, the list takes one value from each and leaves out the empty cell of the
    // second.
    EXPECT_THAT(_import.LoadArray<int>(rows, "Size"), ElementsAre(3, 7));
    EXPECT_THAT(rows.LoadCollection<int>("Slot1"), ElementsAre(4, 6));
    // With the prefix cut off, Slot1 is called "1". Index 1 is the second row, where it holds 6.
    EXPECT_EQ(rows.SelectColumns("Slot", true).at(1).RawValue("1"), "6");

    struct Note {
        RawTableRow Row;
    };
    _types.Describe<Note>("Chests.Note").Computed("Row", &Note::Row);
    // A member that is itself a row receives the row being loaded, although no column has its
    // name.
    EXPECT_EQ(_import.LoadObject<Note>(row)->Row.RawValue("Size"), "3");
}
