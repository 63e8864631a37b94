/*
 * Reads tables of records from JSON text and checks the context built from them. Load turns each
 * text into a table and hands them over together, so that ids can be resolved to pointers across
 * tables in whatever order they come. The tests look records up by class and id, follow the
 * pointers and compare the text of faults. The last one runs the asynchronous builder, which
 * fetches the files by label.
 */
#include "data/definitions/json_ctx_builder.h"
#include "data/harbour_definitions.h"
#include "harness/checks/error_of.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>

using namespace Vantor;
using namespace Harbours;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

// The class name is in another case on purpose and must still be found. Lanterns have no weight
// and keep the default.
constexpr std::string_view Goods = R"({ "typeName": "harbours.GOOD", "items": [
    { "$type": "Harbours.Good", "id": "rope", "weight": 3 }, { "$type": "Harbours.Good", "id": "lanterns" } ] })";
constexpr std::string_view Ports = R"({ "typeName": "Harbours.Harbour", "items": [
    { "$type": "Harbours.Harbour", "id": "north" }, { "$type": "Harbours.Harbour", "id": "south" } ] })";
// Each boat covers another case: wren lists the same good twice, auk refers to nothing, and gull
// has references inside its holds and its prize.
constexpr std::string_view Boats = R"({ "typeName": "Harbours.Boat", "items": [
    { "$type": "Harbours.Boat", "id": "wren", "harbourId": "south", "goodIds": ["lanterns", "rope", "lanterns"] },
    { "$type": "Harbours.Boat", "id": "auk" },
    { "$type": "Harbours.Boat", "id": "gull", "harbourId": "south", "holds": [{ "room": 2 }, { "goodId": "rope" }],
      "prize": { "$type": "Harbours.GoodPrize", "goodId": "lanterns" } } ] })";

class Definitions : public testing::Test {
protected:
    Definitions() { Harbours::Describe(_types); }

    DbContext Load(std::initializer_list<std::string_view> texts) {
        std::vector<IDbCollection> tables;
        for (const std::string_view text : texts) tables.push_back(ReadTable(_types, text));
        return DbContext(_types, std::move(tables));
    }

    TypeRegistry _types;
};

} // namespace

TEST_F(Definitions, AreFoundByClassAndId) {
    // The harbour text has no "items" and gives an empty table. Boats get no table at all, and the
    // two cases differ below: All gives an empty list for harbours but throws for boats.
    const DbContext configs =
        Load({Goods, R"({ "typeName": "Harbours.Rules", "items": [{ "$type": "Harbours.Rules" }] })",
            R"({ "typeName": "Harbours.Harbour" })"});

    std::vector<std::string> ids;
    for (const Good* good : configs.All<Good>()) ids.push_back(good->Id.Id());
    EXPECT_THAT(ids, ElementsAre("rope", "lanterns"));
    EXPECT_EQ(configs.Get<Good>(DbEntityId("rope"))->Weight, 3);
    // Ids are compared with case, unlike class names. TryGet gives null where Get throws.
    EXPECT_EQ(configs.TryGet<Good>(DbEntityId("Rope")), nullptr);
    // The row names no id. The constructor of Rules sets the single one, and reading leaves it
    // alone.
    EXPECT_EQ(configs.Unique<Rules>()->Id, DbEntityId::Single());
    EXPECT_TRUE(configs.All<Harbour>().IsEmpty());
    // Tables stay in the order in which they were loaded.
    EXPECT_EQ(configs.AllTables()[1].EntityType().Name(), "Rules");

    EXPECT_EQ(ErrorOf([&] { configs.Get<Good>(DbEntityId("sail")); }), "Cannot find Good id='sail'");
    EXPECT_EQ(ErrorOf([&] { configs.All<Boat>(); }), "Collection for type Harbours.Boat is not found!");
    EXPECT_EQ(
        ErrorOf([&] { configs.Unique<Harbour>(); }), "Cannot get unique item Harbour: expected 1 entity, but found 0");
}

TEST_F(Definitions, IdsBecomePointers) {
    // Boats come before the tables they refer to, so their pointers can be set only after all the
    // tables have been read.
    const DbContext configs = Load({Boats, Ports, Goods});
    const auto [wren, auk, gull] = std::tuple(configs.Get<Boat>(DbEntityId("wren")),
        configs.Get<Boat>(DbEntityId("auk")), configs.Get<Boat>(DbEntityId("gull")));
    const auto [rope, lanterns] =
        std::tuple(configs.Get<Good>(DbEntityId("rope")), configs.Get<Good>(DbEntityId("lanterns")));

    // The pointers follow the ids one by one, with order and repeats kept.
    EXPECT_THAT(wren->Goods, ElementsAre(lanterns, rope, lanterns));
    EXPECT_EQ(wren->Harbour, configs.Get<Harbour>(DbEntityId("south")));
    // An empty id means no reference. It gives a null pointer and is not a fault.
    EXPECT_EQ(auk->Harbour, nullptr);
    EXPECT_TRUE(auk->Goods.empty());
    // The list of a harbour is gathered from the boats whose foreign key names it, in table order.
    // Auk has no harbour and so appears in neither list.
    EXPECT_THAT(wren->Harbour->Boats, ElementsAre(wren, gull));
    EXPECT_TRUE(configs.Get<Harbour>(DbEntityId("north"))->Boats.empty());

    // whatever stands inside a record takes part
    EXPECT_EQ(gull->Index, 2);
    EXPECT_EQ(gull->Holds[1].Index, 2);
    EXPECT_EQ(gull->Holds[0].Good, nullptr);
    EXPECT_EQ(gull->Holds[1].Good, rope);
    // The cast is unchecked and relies on the "$type" given to the prize of gull in the text
    // above.
    EXPECT_EQ(static_cast<const GoodPrize&>(*gull->Prize).Good, lanterns);
}

TEST_F(Definitions, AllMissingRecordsAreNamedTogether) {
    // Both boats have faults, and one message names them all, a line for each. The empty hold adds
    // none, since it refers to nothing.
    constexpr std::string_view boats = R"({ "typeName": "Harbours.Boat", "items": [
        { "$type": "Harbours.Boat", "id": "wren", "harbourId": "east", "goodIds": ["rope", "sails"] },
        { "$type": "Harbours.Boat", "id": "gull", "holds": [{}, { "goodId": "Rope" }] } ] })";
    EXPECT_EQ(ErrorOf([&] { Load({boats, Ports, Goods}); }),
        "Boat 'wren': harbourId: [Boat] Cannot find 'Harbour' item with id='east'\n"
        "Boat 'wren': goodIds[1]: [Boat] Cannot find 'Good' item with id='sails'\n"
        "Boat 'gull': holds[1].goodId: [Hold] Cannot find 'Good' item with id='Rope'");
    // With no harbour table at all, the table is reported as missing.
    EXPECT_THAT(
        ErrorOf([&] { Load({Boats, Goods}); }), HasSubstr("Collection for type Harbours.Harbour is not found!"));
}

TEST_F(Definitions, MarksOnUnfitMembersAreFaults) {
    // Each marked member breaks the condition of its mark. Good names a key member that Odd lacks,
    // and Harbour names one that is a string instead of an id. Index is a float instead of an int,
    // and Goods expects a foreign key to Odd, which the class Good does not have.
    struct Odd : IDbEntity {
        std::string Place;
        const Good* Good = nullptr;
        const Harbour* Harbour = nullptr;
        float Index = 0;
        // The full name is needed, because Good alone now means the member declared above.
        std::vector<const Harbours::Good*> Goods;
    };
    _types.Describe<Odd>("Harbours.Odd")
        .Base<IDbEntity>()
        .Member("Place", &Odd::Place)
        .Computed("Good", &Odd::Good)
        .Mark(KeyValue{"GoodId"})
        .Computed("Harbour", &Odd::Harbour)
        .Mark(KeyValue{"Place"})
        .Computed("Index", &Odd::Index)
        .Mark(CalculatedIndex())
        .Computed("Goods", &Odd::Goods)
        .Mark(TableReference());
    // The faults do not come in the order of the members: the one for Goods, described last, leads
    // the list.
    EXPECT_EQ(ErrorOf([&] {
        Load({R"({ "typeName": "Harbours.Odd", "items": [{ "$type": "Harbours.Odd" }] })",
            R"({ "typeName": "Harbours.Harbour" })", Goods});
    }),
        "[Odd] Cannot find FK property in ref type 'Harbours.Good' with [ForeignKey(Harbours.Odd)]\n"
        "[Odd] Cannot find property or field in type 'Harbours.Odd' with name 'GoodId'\n"
        "[Odd] ValueRef field 'Place' must be of type 'DbEntityId'\n"
        "[Calculated(CalculatedType.Index)] expected 'int' property type!");
}

TEST_F(Definitions, ATableIsRefused) {
    // These faults show within a single table, so ReadTable throws before a context exists. A
    // record of the wrong class is named by its id, which is empty here.
    const struct {
        std::string_view Text, Fault;
    } cases[] = {
        {"null", "Invalid collection: no type specified"},
        {R"({ "items": [] })", "Invalid collection: no type specified"},
        {R"({ "typeName": "Harbours.Raft" })", "Cannot find type 'Harbours.Raft'"},
        {R"({ "typeName": "Harbours.Good", "items": [null] })", "[Good]: A record is null"},
        {R"({ "typeName": "Harbours.Good", "items": [{ "$type": "Harbours.Harbour" }] })",
            "[Good]: '' is of another class"},
        {R"({ "typeName": "Harbours.Good", "items": [{ "$type": "Harbours.Good", "id": "a" }, { "$type": "Harbours.Good", "id": "a" }] })",
            "[Good]: Two records have the id 'a'"},
    };
    for (const auto& [text, fault] : cases) {
        EXPECT_EQ(ErrorOf([&] { ReadTable(_types, text); }), fault) << text;
    }
    // Each of the two tables is fine by itself. Only the context, which sees both, can refuse the
    // second.
    EXPECT_EQ(ErrorOf([&] { Load({Goods, Goods}); }), "There are two tables of Harbours.Good");
}

TEST_F(Definitions, AreBuiltFromLabelledFiles) {
    std::string label;
    std::vector<JsonCtxBuilder::TextFile> files{
        {"Good", std::string(Goods)}, {"Harbour", std::string(Ports)}, {"Boat", std::string(Boats)}};
    // The loader captures the files by reference and is called anew for each build, so the change
    // to files[1] further down reaches the second build.
    JsonCtxBuilder builder(
        [&](std::string wanted) -> Task<std::vector<JsonCtxBuilder::TextFile>> {
            label = wanted;
            co_return files;
        },
        _types);

    LogLines log(LogLevel::Info);
    std::vector<float> progress;
    const auto task = builder.BuildAsync([&](float done) { progress.push_back(done); });
    EXPECT_EQ(task.Result()->Get<Boat>(DbEntityId("wren"))->Harbour->Id, "south");
    EXPECT_EQ(label, "DbConfigs");
    // The reports include both ends: 0 before the work and 1 when it is done.
    EXPECT_THAT(progress, ElementsAre(0.0f, 0.2f, 0.4f, 0.6f, 0.8f, 1.0f));
    EXPECT_THAT(log.Lines, ElementsAre("[Data] Found 3 tables: Good,Harbour,Boat"));

    // The file is still called Harbour although its text now holds goods. The message uses the
    // name of the file, and [0] is the first row counted from 0.
    files[1].Text = R"({ "typeName": "Harbours.Good", "items": [{ "$type": "Harbours.Good", "weight": "3" }] })";
    EXPECT_EQ(ErrorOf([&] { builder.BuildAsync().Result(); }),
        "Collection Harbour loading error: [0].weight: Expected Integer but found String");
}
