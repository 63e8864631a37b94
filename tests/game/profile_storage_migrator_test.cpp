/*
 * Checks how save documents of older shapes come out after one load and one save. The fixture
 * describes the save types and two segment types of its own to one registry, and Pass sends a text
 * through the service built on it. The tests compare the output with expected text, and one feeds
 * in damaged documents.
 */
#include "base/math/random.h"
#include "base/text/format.h"
#include "data/floor.h"
#include "data/save/profile_storage.h"
#include "game/saving/profile_storage_migrator.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::HasSubstr;

namespace {

struct Island : ILocationStorageSegment {
    int Trees = 0;
};
struct PlayerFinanceStorage : IProfileStorageSegment {
    RawJson GlobalResources, LocationResources;
};

class OldSaves : public testing::Test {
protected:
    OldSaves() {
        DescribeData(_types);
        DescribeSave(_types, ProfileStorageMigrator::Steps(_types));
        _types.Describe<Island>("Tests.Island", "#island")
            .Base<ILocationStorageSegment>()
            .Member("Trees", &Island::Trees);
        _types.Describe<PlayerFinanceStorage>("Tests.PlayerFinanceStorage", "#finance")
            .Base<IProfileStorageSegment>()
            .Member("GlobalResources", &PlayerFinanceStorage::GlobalResources)
            .Member("LocationResources", &PlayerFinanceStorage::LocationResources);
    }

    // What a document has become after reading and writing.
    std::string Pass(std::string_view text) { return _service.Save(*_service.Load(text)); }

    // Must stay above _service, whose initialiser takes it. Both exist before the constructor body
    // describes the types.
    TypeRegistry _types;
    JsonProfileSerializationService _service{_types};
};

} // namespace

// No bytes whatever may do harm. The address sanitizer sees what this test does not.
TEST_F(OldSaves, SurviveCutAndRandomBytes) {
    // An undamaged text with members that the steps rewrite: an island without a segment id,
    // numeric mission ids, a building without an id and the old money list.
    const std::string whole =
        R"({"version":12,"segments":[{"$type":"#island","trees":17},{"missionId":5,"buildings":[{}]},)"
        R"({"$type":"#finance","resources":[{"key":"SoftCurrency"}]},{"locationsList":[{"id":"Campaign","missionId":2}]}]})";
    // The fixed seed gives the same damage on each run, so a failure can be repeated.
    Random random(7);
    const auto tryToLoad = [&](const std::string& text) {
        try {
            if (const auto profile = _service.Load(text)) _service.Save(*profile);
        } catch (const std::exception&) {
        }
    };
    for (std::size_t length = 0; length <= whole.size(); ++length) tryToLoad(whole.substr(0, length));
    for (int i = 0; i < 5000; ++i) {
        std::string text = whole;
        for (int changes = random.Int(1, 4); changes > 0; --changes) {
            const auto position = static_cast<std::size_t>(random.Int(0, static_cast<int>(text.size())));
            // Odd rounds write an arbitrary byte, even rounds a sign that JSON itself uses, which
            // is more likely to break the structure than a mere value.
            text[position] = i % 2 ? static_cast<char>(random.Int(0, 256)) : "{}[]\",:0n"[random.Int(0, 9)];
        }
        tryToLoad(text);
    }
}

TEST_F(OldSaves, AreBroughtUpToDate) {
    // One segment before and after. In the finance case HardCurrency goes to the global list and
    // the rest to Campaign, with SoftCurrency first although it came last. Without any old money
    // Campaign still gets an empty list.
    struct Case {
        const char* Old;
        const char* New;
    };
    for (const auto& [old, now] :
        std::vector<Case>{
            // step 1: who belongs where, and whose money it is
            {R"({"$type":"#x","missionId":5})", R"({"$type":"#x","missionId":5,"segmentId":"5"})"},
            {R"({"$type":"#island","trees":1})", R"({"$type":"#island","trees":1,"segmentId":"Campaign"})"},
            {R"({"$type":"#finance","resources":[{"key":"UpgradeCurrency","value":1},{"key":"HardCurrency","value":2},)"
             R"({"key":"SoftCurrency","value":3}]})",
                R"({"$type":"#finance","globalResources":[{"key":"HardCurrency","value":2}],)"
                R"("locationResources":[{"locationId":"Campaign","resources":[{"key":"SoftCurrency","value":3},)"
                R"({"key":"UpgradeCurrency","value":1}]}]})"},
            {R"({"$type":"#finance"})",
                R"({"$type":"#finance","locationResources":[{"locationId":"Campaign","resources":[]}]})"},
        }) {
        const std::string start = R"({"version":1,"segments":[)";
        EXPECT_EQ(Pass(start + old + "]}"), start + now + R"(],"ClassVersion":2})");
        // A document already at version 2 must come out unchanged apart from the spelling of the
        // version key.
        EXPECT_EQ(Pass(start + now + R"(],"<>ClassVersion":2})"), start + now + R"(],"ClassVersion":2})");
    }
    EXPECT_EQ(Pass("{}"), R"({"segments":[],"ClassVersion":2})");
}

// Ids that are already there must survive: the island at Event may not be moved to Campaign, and
// segment id "2" may not be replaced by the mission id "1".
TEST_F(OldSaves, ThatHaveLostTheirDataVersionStayAsTheyAre) {
    const std::string start =
        R"({"segments":[{"$type":"#island","trees":1,"segmentId":"Campaign"},{"$type":"#island","segmentId":"Event"},)"
        R"({"$type":"#finance","locationResources":[{"locationId":"Campaign","resources":[{"value":3}]}]},)"
        R"({"$type":"#a","locationsList":[{"id":"Campaign","missionId":"2"}]},)"
        R"({"$type":"#b","missionId":"1","segmentId":"2","buildings":[{"buildingId":"Press_01"}]}],)";
    EXPECT_EQ(Pass(start + R"("ClassVersiom":2})"), start + R"("ClassVersion":2})");
}

TEST_F(OldSaves, GiveBuildingsTheirIds) {
    // Returns the text from #b on, which leaves out the location list, so that mission ids 2 and
    // "2" can be compared below by the buildings alone. The first {} stands before the loop, so a
    // count of 21 adds 20 more.
    const auto idsOf = [&](std::string_view locations, int count) {
        std::string buildings = "{}";
        for (int i = 1; i < count; ++i) buildings += ",{}";
        const std::string text = Pass(Text::Format(
            R"({{"segments":[{{"$type":"#a","locationsList":[{0}]}},{{"$type":"#b","buildings":[{1}]}}],"ClassVersion":1}})",
            locations, buildings));
        return text.substr(text.find("#b"));
    };
    const std::string second = idsOf(R"({"id":"Campaign","missionId":2})", 21);
    EXPECT_THAT(second, HasSubstr(R"({"buildingId":"SortingPoint_01"},{"buildingId":"SortingPoint_02"},)"
                                  R"({"buildingId":"Transport_Cubes"})"));
    EXPECT_THAT(second, HasSubstr(R"({"buildingId":"Transport_Trade"},{"buildingId":"Trade"}]})"));
    EXPECT_EQ(idsOf(R"({"id":"Campaign","missionId":"2"})", 21), second);
    // With 20 buildings for mission 0 the 19th is Trade and the 20th stays empty: buildings beyond
    // the list of ids get none.
    EXPECT_THAT(idsOf(R"({"id":"Campaign","missionId":0})", 20), HasSubstr(R"({"buildingId":"Trade"},{}]})"));
    EXPECT_THAT(
        idsOf(R"({"id":"Campaign","missionId":7})", 23), HasSubstr(R"("Shredder_03"},{"buildingId":"Melting_01"})"));
    EXPECT_THAT(idsOf(R"({"id":"Event","missionId":2})", 2), HasSubstr(R"("buildings":[{},{}])"));
}
