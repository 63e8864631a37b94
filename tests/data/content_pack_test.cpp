/*
 * Packs a folder of hand-written content into the form the game loads and checks both the output
 * and the faults. Each test starts from a small sound folder, overwrites or adds single files and
 * calls Pack, which returns the faults as text. An empty list means that the packed folder has
 * been written. Rules are extra checks that run over the loaded records and add to the same list.
 */
#include "base/files/files.h"
#include "base/files/resource.h"
#include "data/definitions/content_pack.h"
#include "data/definitions/json_ctx_builder.h"
#include "data/definitions/record_visit.h"
#include "data/harbour_definitions.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>

using namespace Vantor;
using namespace Harbours;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class ContentPack : public testing::Test {
protected:
    // These files must give no fault by themselves, since the tests compare the whole list of
    // faults. The boat table is there without rows, and tests that need boats write over it.
    ContentPack() {
        Harbours::Describe(_types);
        Put("version.json", R"({ "versionString": "0.1", "versionCode": 1 })");
        Put("cipher.json", Resource::Text("cipher"));
        Put("definitions/labels.json", R"(["DbConfigs"])");
        Put("definitions/Good.json",
            R"({ "typeName": "Harbours.Good", "items": [{ "id": "rope" }, { "id": "sails", "weight": 1 }] })");
        Put("definitions/Harbour.json", R"({ "typeName": "Harbours.Harbour", "items": [{ "id": "north" }] })");
        Put("definitions/Rules.json", R"({ "typeName": "Harbours.Rules", "items": [{ "wind": 2 }] })");
        Put("definitions/Boat.json", R"({ "typeName": "Harbours.Boat", "items": [] })");
    }

    void Put(std::string_view name, std::string_view text) { Files::Write(_folder.Path / "content" / name, text); }
    // An absent file reads as "missing", so its absence can be compared like any other text.
    std::string Packed(std::string_view name) {
        return Files::ReadText(_folder.Path / "packed" / name).value_or("missing");
    }
    std::vector<std::string> Pack(const std::vector<ContentRule>& rules = {}) {
        return PackContent(_types, rules, _folder / "content", _folder / "packed");
    }

    TypeRegistry _types;
    TestFolder _folder;
};

} // namespace

TEST_F(ContentPack, WhatPeopleWriteBecomesWhatTheGameLoads) {
    // Covers the short forms people may use: a class without its namespace, a row without "$type",
    // a default written out and a number in quotes. The second amount is 1 followed by 20 zeros,
    // too large for 64 bits, so it has to stand in quotes.
    Put("definitions/Boat.json", R"({ "typeName": "Harbours.Boat", "items": [
        { "$type": "Boat", "id": "wren", "harbourId": "north", "holds": [{ "goodId": "rope", "room": 0 }],
          "prize": { "$type": "CoinPrize", "amount": 200 } },
        { "id": "gull", "prize": { "$type": "CoinPrize", "amount": "100000000000000000000" } } ] })");
    EXPECT_THAT(Pack(), IsEmpty());
    // Members equal to their default are dropped, so room 0 vanishes, and so does the harbour that
    // gull never had. Lists are written even when empty. Computed members such as the index or the
    // pointers do not appear. CoinPrize was described with an id and is marked by its short form,
    // Boat without one by its name.
    EXPECT_EQ(Packed("definitions/Boat.json"), R"({
  "typeName": "Harbours.Boat",
  "items": [
    {
      "$type": "Harbours.Boat, Driftmill",
      "id": "wren",
      "harbourId": "north",
      "goodIds": [],
      "holds": [
        {
          "goodId": "rope"
        }
      ],
      "prize": {
        "$type": "#lD0KfUxcCU+PDEsaig+cAQ==",
        "amount": "yAA="
      }
    },
    {
      "$type": "Harbours.Boat, Driftmill",
      "id": "gull",
      "goodIds": [],
      "holds": [],
      "prize": {
        "$type": "#lD0KfUxcCU+PDEsaig+cAQ==",
        "amount": "AAAQYy1ex2sF"
      }
    }
  ]
})");
    EXPECT_EQ(Packed("definitions/labels.json"), R"(["DbConfigs"])");
    // The packed text must be readable by the same reader the game's tables go through, not only
    // look right.
    const IDbCollection boats = ReadTable(_types, Packed("definitions/Boat.json"));
    EXPECT_EQ(boats.Entries().size(), 2u);

    // a file that is gone does not stay behind
    Files::Write(_folder / "packed/definitions/Raft.json", "{}");
    EXPECT_THAT(Pack(), IsEmpty());
    EXPECT_EQ(Packed("definitions/Raft.json"), "missing");
}

// One run has to report all of this, in a fixed order: the version, files with equal names,
// layouts, then the tables by file name. References that lead nowhere come last, because they can
// be checked only once the tables have been read.
TEST_F(ContentPack, AllFaultsAreNamedAndNothingIsWritten) {
    Put("version.json", R"({ "versionString": "0.1", "versionCode": 0 })");
    // The two files lie in different folders and still clash, as the name alone counts within a
    // kind.
    Put("sprites/goods/rope.svg", "");
    Put("sprites/signs/rope.svg", "");
    // The path counts from 0, so the second entry of "with" is with/1. A repeated key must be
    // noticed while parsing, since a finished JSON object usually holds just one of the two.
    Put("layouts/Signs.json", R"({ "with": [{ "type": "Image" }, { "_sprite": "rope", "_sprite": "sails" }] })");
    // The first row has three faults: a text as weight, a misspelt member and a second id. The
    // second repeats the id "rope", the third has none, the fourth is a number and the fifth is of
    // another class. Rows are counted from 1 in the messages, unlike the entries of lists.
    Put("definitions/Good.json", R"({ "typeName": "Harbours.Good", "items": [
        { "id": "rope", "weight": "heavy", "wieght": 2, "id": "rope" }, { "id": "rope" }, { "weight": 1 }, 7, { "$type": "Boat", "id": "raft" }] })");
    Put("definitions/Harbour.json", R"({ "typeName": "Harbours.Harbour", "item": [], "items": [], "items": [] })");
    Put("definitions/Rules.json", R"({ "typeName": "Harbours.Rules" })");
    // The first hold names no good, which is allowed. "Rope" fails because ids are compared with
    // case, and "sails" because the goods above no longer contain it. For gull the class of the
    // prize is missing, for auk it is a class that is no prize, and both get the same message.
    Put("definitions/Boat.json", R"({ "typeName": "Harbours.Boat", "items": [
        { "id": "wren", "goodIds": ["rope", "sails"], "holds": [{ "room": 1 }, { "room": 1.5, "goodId": "Rope" }],
          "prize": { "$type": "CoinPrize", "amount": 1.5 } },
        { "id": "gull", "prize": { "amount": 1 } },
        { "id": "auk", "harbourId": "east", "prize": { "$type": "Good" } } ] })");
    Put("definitions/Raft.json", R"({ "typeName": "Harbours.Raft" })");
    EXPECT_THAT(Pack(),
        ElementsAre( //
            "version.json: Needs a \"versionCode\" from 1 to 32767, which names the files of saves",
            HasSubstr("/rope.svg: Another file of this kind has the same name"),
            "layouts/Signs.json: with/1/_sprite: Stands there twice",
            "Boat 'wren': holds[1].room: Expected Integer but found Float",
            "Boat 'wren': prize.amount: Needs a whole number, in quotes when it has more than 19 digits",
            "Boat 'gull': prize: Needs a \"$type\": CoinPrize, GoodPrize",
            "Boat 'auk': prize: Needs a \"$type\": CoinPrize, GoodPrize",
            "Good 'rope': weight: Expected Integer but found String", "Good 'rope': wieght: Good has no such member",
            "Good 'rope': id: Stands there twice", "Good: Two rows have the id 'rope'", "Good: Row 3 has no id",
            "Good: Row 4 is not a Good", "Good: Row 5 is not a Good", "Harbour: A table has no \"item\"",
            "Harbour: \"items\" stands there twice", "Raft: Needs a \"typeName\" that is a class of definitions",
            "Rules: Needs exactly one row", "Boat 'wren': goodIds[1]: [Boat] Cannot find 'Good' item with id='sails'",
            "Boat 'wren': holds[1].goodId: [Hold] Cannot find 'Good' item with id='Rope'",
            "Boat 'auk': harbourId: [Boat] Cannot find 'Harbour' item with id='east'"));
    // Even one fault keeps the packed folder from being written.
    EXPECT_EQ(Packed("definitions/Boat.json"), "missing");
}

TEST_F(ContentPack, WhatEditorsLeaveThereDoesNotCount) {
    Put("layouts/Signs.json", "{}");
    // The text is no valid JSON, so reading any of these files would produce a fault and break the
    // empty list expected below.
    for (const char* name :
        {"definitions/._Good.json", "definitions/Good.json~", "definitions/.Good.json.swp", "layouts/Signs.json~",
            "layouts/#Signs.json#", "layouts/.trash/Signs.json", ".DS_Store", "layouts/.DS_Store"})
        Put(name, "{ half");
    // The link points to a file that does not exist. Anything that follows it would fail, so it
    // has to be passed over by name.
    std::filesystem::create_symlink("somebody@here:123", _folder / "content/layouts/.#Signs.json");
    EXPECT_THAT(Pack(), IsEmpty());
}

TEST_F(ContentPack, NamesTheFaultsOfWhatTheStartReadsFirst) {
    // Each case breaks one file in one way: a wrong type, a missing member, a number above 32767,
    // an unknown label or text that ends too early.
    for (const auto& [file, text] : std::vector<std::pair<std::string, std::string>>{
             {"version.json", R"({ "versionString": 0.1, "versionCode": 1 })"},
             {"version.json", R"({ "versionCode": 1 })"},
             {"version.json", R"({ "versionString": "0.1", "versionCode": 40000 })"},
             {"cipher.json", R"({ "viKey": "first-wave-at-sea" })"},
             {"cipher.json", "{"},
             {"definitions/labels.json", R"(["DbConfig"])"},
             {"definitions/labels.json", "["},
         }) {
        // The sound text is put back after each case, so that exactly one fault is left to find.
        // The file has to exist already, as the result is dereferenced unchecked.
        const std::string sound = *Files::ReadText(_folder.Path / "content" / file);
        Put(file, text);
        EXPECT_THAT(Pack(), ElementsAre(testing::StartsWith(file + ": "))) << text;
        Put(file, sound);
    }
}

TEST_F(ContentPack, ATextThatIsNoJsonIsNamedWithThePlace) {
    Put("definitions/Good.json", "{ \"typeName\": \"Harbours.Good\",\n  \"items\": [,] }");
    EXPECT_THAT(Pack(), testing::Contains(HasSubstr("Good: line 2")));
}

TEST_F(ContentPack, RulesAddWhatTheGameReliesOn) {
    // Rope has no weight in its row and gets the default 1, sails has 1 written out, so both are
    // below 2. The empty path makes the fault speak of the record as a whole.
    const ContentRule ropes = [](const IDbContext& configs, std::vector<std::string>& faults) {
        for (const Good* good : configs.All<Good>()) {
            if (good->Weight < 2) faults.push_back(DescribeFault(*good, {}, "Too light"));
        }
    };
    // No good is called "tar", so Get throws. The message joins the list of faults, after those of
    // the earlier rule, instead of ending the run.
    const ContentRule broken = [](const IDbContext& configs, std::vector<std::string>&) {
        configs.Get<Good>(DbEntityId("tar"));
    };
    EXPECT_THAT(Pack({ropes, broken}),
        ElementsAre("Good 'rope': Too light", "Good 'sails': Too light", "Cannot find Good id='tar'"));
}
