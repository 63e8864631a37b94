/*
 * Checks tables whose first record is the header and whose rows are read by column name. Table
 * parses a CSV text into such a table, and the tests then follow the rows through appending,
 * selecting, replacing and joining. The last test turns rows of keys and values into one row with
 * the keys as columns. Locations are checked throughout, since error messages use them to lead
 * back to the source.
 */
#include "core/dormant/tables/csv.h"
#include "core/dormant/tables/key_value_table.h"
#include "core/dormant/tables/raw_table.h"
#include "harness/checks/error_of.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;

namespace {

RawTable Table(std::string_view text, std::string name = {}, RawTable::Options options = RawTable::Options::None) {
    return RawTable(ParseCsv(text, ',', '"'), std::move(name), options);
}

} // namespace

TEST(RawTable, ColumnsAreFoundByTrimmedNameInAnyLetterCase) {
    const RawTable table = Table("Id, Name ,,Price\na,b,c\n");
    // The nameless column is not counted but keeps its place: index 2 gives an empty name and
    // Price stays at index 3.
    EXPECT_EQ(table.ColumnCount(), 3);
    EXPECT_THAT(table.Headers(), ElementsAre("Id", "Name", "Price"));
    EXPECT_TRUE(table.HasColumnInHeader("NAME"));
    EXPECT_FALSE(table.HasColumnInHeader(""));
    EXPECT_EQ(table.GetHeaderByIndex(1) + table.GetHeaderByIndex(2) + table.GetHeaderByIndex(9), "Name");

    EXPECT_EQ(
        ErrorOf([] { Table("Id,Name,,id", "Shop"); }), "Another column with name 'id' already exists (table 'Shop')");
    // An empty text has no record that could serve as header.
    EXPECT_THROW(Table(""), OutOfRangeError);
}

TEST(RawTable, RowsMayBeShorterOrLongerThanTheHeader) {
    const RawTable table = Table("Id,Name,Price\na,\"  \"\nb,c,d,e\n");
    const RawTableRow& row = table.GetRow(0);
    // Three answers must be told apart: the raw text with its blanks, "" where the row ends too
    // early, and nullopt for a column the table lacks.
    EXPECT_EQ(row.RawValue("name"), "  ");
    EXPECT_EQ(row.RawValue("Price"), "");
    EXPECT_EQ(row.RawValue("Count"), std::nullopt);
    EXPECT_TRUE(row.IsEmpty("Name") && row.IsEmpty("Price") && row.IsEmpty("Count"));
    EXPECT_FALSE(row.IsEmpty());
    // The fourth field of this row has no header and so no name to read it by.
    EXPECT_EQ(table.GetRow(1).RawValue("Price"), "d");

    // Locations count rows from 1, GetRow counts from 0. The reader tests cut the inner message
    // out of this very form.
    EXPECT_EQ(row.MakeError("no").what(), std::string("Error at location:\n[row=1]\n\n'no'"));
    EXPECT_EQ(ErrorOf([&] { table.GetRow(2); }), "Row index '2' must be in range [0..1]");
}

TEST(RawTable, RowsMayBringTheirLocation) {
    const std::vector<RawTable::RowData> rows{{"Sheet 1", {"Id"}}, {"Sheet 2, A7", {"a"}}, {"", {"\u00A0"}}};
    const RawTable table(rows);
    EXPECT_EQ(table.GetRow(0).Location(), "Sheet 2, A7");
    // A no-break space counts as blank, too.
    EXPECT_TRUE(table.GetRow(1).IsEmpty());
}

TEST(RawTable, EmptyRowsStayUnlessTheyAreToGo) {
    constexpr std::string_view text = "Id,Name\n,\" \"\na,b\n";
    EXPECT_EQ(Table(text).RowCount(), 2);
    const RawTable table = Table(text, {}, RawTable::Options::RemoveEmptyRows);
    ASSERT_EQ(table.RowCount(), 1);
    // The location was given before the empty row went, so it still points to the right place in
    // the source.
    EXPECT_EQ(table.GetRow(0).Location(), "[row=2]");
}

TEST(RawTable, OnlyTablesWithTheSameHeaderAreAppended) {
    RawTable table = Table("Id,Name\na,b\n", "A");
    table.Append(Table("Id,Name\n,\nc,d\n", "B"));
    ASSERT_EQ(table.RowCount(), 3);
    // Appended rows keep the location from their own table, so this is the second row of B.
    EXPECT_EQ(table.GetRow(2).Location(), "[row=2]");
    // Appending a table to itself must not trip over rows added on the way: 3 rows become 6, and
    // the copies get indices of their own.
    table.Append(table);
    EXPECT_EQ(RawTable::GetRowIndex(table.GetRow(4)), 4);
    EXPECT_EQ(table.RowCount(), 6);
    // Names and positions both belong to the comparison, so the empty column that moves "name" to
    // 2 shows in the message.
    EXPECT_EQ(ErrorOf([&] { table.Append(Table("Id,,name\n", "B")); }),
        "Cannot append table 'B' to table 'A': different headers:\nA: [Id, 0],[Name, 1]\nB: [Id, 0],[name, 2]");
}

TEST(RawTable, RowsAreMadeOfOtherRows) {
    const RawTable table = Table("Id,Reward.Id,reward.Count\na,gold,5\n");
    const RawTableRow& row = table.GetRow(0);

    // The prefix is found in any letter case, and true removes it from the names. The row's own Id
    // lacks the prefix and is left out, so the new Id is the one of the reward.
    const RawTableRow reward = row.SelectColumns("reward.", true);
    EXPECT_THAT(reward.Headers(), ElementsAre("Id", "Count"));
    EXPECT_EQ(reward.RawValue("id"), "gold");
    EXPECT_THAT(row.SelectColumns("reward.", false).Headers(), ElementsAre("Reward.Id", "reward.Count"));

    EXPECT_EQ(row.RawReplace("ID", "").RawValue("Id"), "");
    // A single replacement adds a column that is missing; the list of replacements below ignores
    // it, so the header stays the same.
    EXPECT_EQ(row.RawReplace("Size", "3").RawValue("size"), "3");
    const RawTableRow replaced = row.RawReplace({{"id", "b"}, {"Size", "3"}});
    EXPECT_EQ(replaced.RawValue("Id"), "b");
    EXPECT_EQ(replaced.Headers(), row.Headers());
    EXPECT_FALSE(replaced.HasColumnInHeader("Size"));
    // The changed row no longer belongs to the table and has no index there.
    EXPECT_THROW(RawTable::GetRowIndex(replaced), RowValueException);

    const RawTableRow made = MakeRow({{"b", "1"}, {"a", "2"}});
    // The columns come out sorted by name, not in the order given.
    EXPECT_THAT(made.Headers(), ElementsAre("a", "b"));
    EXPECT_EQ(made.RawValue("a"), "2");
    EXPECT_EQ(made.RawReplace("A", "3").RawValue("a"), "3");
    // Text under an empty header does not keep a row from being empty.
    EXPECT_TRUE(RawTableRow("", {{"Id", "a"}, {"", "a remark"}}).RawReplace("Id", "").IsEmpty());
    // A row from MakeRow is searched in exact letter case, but RawReplace above gives a row that
    // is not.
    EXPECT_EQ(made.RawValue("A"), std::nullopt);
    EXPECT_EQ(made.Location(), "[row=0]");

    EXPECT_THAT(Join({{made, row}}).Headers(), ElementsAre("a", "b", "Id", "Reward.Id", "reward.Count"));
    // Without its prefix the reward's Id collides with the Id of the row.
    EXPECT_EQ(ErrorOf([&] { Join({{row, reward}}); }), "Cannot join rows: duplicate header name='Id' found");
    EXPECT_THROW(Join({}), ArgumentError);
}

TEST(RawTable, KeysBecomeColumns) {
    const RawTable table = Table("Note,Key,Value\nfirst,Speed,5\n,~Old,6\n,,7\n,Note,8\n,size,\n");
    const KeyValueTable row(table, "key", "value");
    // Empty keys and keys that begin with ~ give no column. Note appears twice, once as an
    // ordinary column and once as a key; reading it gives the ordinary one, taken from the first
    // row.
    EXPECT_THAT(row.Headers(), ElementsAre("Note", "Speed", "Note", "size"));
    EXPECT_EQ(row.RawValue("speed"), "5");
    EXPECT_EQ(row.RawValue("Note"), "first");
    EXPECT_EQ(row.RawValue("Size"), "");
    EXPECT_EQ(row.RawValue("~Old"), std::nullopt);
    EXPECT_EQ(row.Location(), "[row=1] (key-value pairs key=value)");
    // The row found by its key is the original one with its own location.
    EXPECT_EQ(row.GetRowByKey("SIZE")->Location(), "[row=5]");
    EXPECT_EQ(row.GetRowByKey("~Old"), nullptr);
    // A key with an empty value is enough for the row not to be empty.
    EXPECT_FALSE(KeyValueTable(Table("Key,Value\na,"), "Key", "Value").IsEmpty());
    EXPECT_THROW(KeyValueTable(Table("Key"), "Key", "Value"), RowValueException);

    // Keys are compared in any letter case. The row with ~b is skipped but still counted, so the
    // second key stands in row 3.
    EXPECT_EQ(ErrorOf([] { KeyValueTable(Table("Key,Value\na,1\n~b,2\nA,3\n"), "Key", "Value"); }),
        "Error at location:\n[row=3]\n\n'Duplicate key found in column 'Key': 'A''");
    EXPECT_EQ(ErrorOf([&] { KeyValueTable(table, "Key", "Text"); }), "Required column in header is not found: Text");
    // A table without any header is accepted, while a header that lacks the value column is an
    // error.
    EXPECT_TRUE(KeyValueTable({}, "Key", "Value").IsEmpty());
}
