#include "base/math/random.h"
#include "data/save/migration.h"
#include "data/save/profile_storage.h"
#include "data/types.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

enum class Wind { Calm, Storm };
struct Weather : IProfileStorageSegment {
    Wind Wind = Wind::Calm;
    int Days = 0;
};
struct Island : ILocationStorageSegment {
    int Trees = 0;
};
struct PlayerFinanceStorage : IProfileStorageSegment {
    RawJson GlobalResources, LocationResources;
};

class ProfileDocument : public testing::Test {
protected:
    ProfileDocument() {
        DescribeData(_types);
        DescribeSave(_types);
        _types.Describe<Weather>("Tests.Weather", "#weather")
            .Base<IProfileStorageSegment>()
            .Member("Wind", &Weather::Wind)
            .Member("Days", &Weather::Days);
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

    TypeRegistry _types;
    JsonProfileSerializationService _service{_types};
};

} // namespace

TEST_F(ProfileDocument, KeepsItsForm) {
    ProfileStorage profile;
    EXPECT_EQ(_service.Save(profile), R"({"segments":[],"ClassVersion":2})");
    profile.Version = 12;
    profile.Time = 1;
    profile.MaxTime = 3;
    auto weather = std::make_shared<Weather>();
    weather->Wind = Wind::Storm;
    auto island = std::make_shared<Island>();
    island->SegmentId = DbEntityId("Campaign");
    profile.Segments = {weather, island};
    const std::string text = R"({"version":12,"time":1,"maxTime":3,"segments":[{"$type":"#weather","wind":"Storm"},)"
                             R"({"$type":"#island","segmentId":"Campaign"}],"ClassVersion":2})";
    EXPECT_EQ(_service.Save(profile), text);
    EXPECT_EQ(Pass(text + std::string(15, '\0')), text);
    EXPECT_EQ(_service.Load(""), nullptr);
}

TEST_F(ProfileDocument, KeepsWhatThisBuildCannotRead) {
    const LogLines errors;
    const std::string text =
        R"({"segments":[{"$type":"#sails","size":[1,{"b":2,"a":null}]},{"nameless":true},)"
        R"({"$type":"#weather","days":"many","wind":"Storm"},{"$type":"#weather","days":3}],"ClassVersion":2})";
    EXPECT_EQ(Pass(text), text);
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("segments[2].days: Expected Integer but found String")));
    EXPECT_THAT(_service.Load(R"({"segments":[null]})")->Segments, IsEmpty());
}

TEST_F(ProfileDocument, KeepsARecordThatNamesAMereMarker) {
    for (const char* marker :
        {"IProfileStorageSegment", "IStorageSegmentWithId", "ILocationStorageSegment", "IMissionStorageSegment"}) {
        const std::string text = Text::Format(
            R"({{"segments":[{{"$type":"Vantor.Client.Profile.{0}","trees":4}}],"ClassVersion":2}})", marker);
        EXPECT_EQ(Pass(text), text);
    }
}

TEST_F(ProfileDocument, ThatIsDamagedThrows) {
    for (const char* text : {"{", "null", "[]", R"({"version":"a"})", R"({"segments":{}})", R"({"segments":[1]})",
             R"({"ClassVersion":-1})", R"({"ClassVersion":"2"})"})
        EXPECT_THROW(_service.Load(text), Error) << text;
    EXPECT_THAT([&] { _service.Load(R"({"ClassVersion":3})"); },
        testing::ThrowsMessage<DataVersionTooHighException>(
            "Trying to load data type 'Vantor.Client.Profile.ProfileStorage' from json data at version 3. However "
            "current software only supports version 2. Please update your installation with a newer version."));
}

// No bytes whatever may do harm. The address sanitizer sees what this test does not.
TEST_F(ProfileDocument, SurvivesCutAndRandomBytes) {
    const std::string whole =
        R"({"version":12,"segments":[{"$type":"#weather","wind":"Storm","days":17},{"missionId":5,"buildings":[{}]},)"
        R"({"$type":"#finance","resources":[{"key":"SoftCurrency"}]},{"locationsList":[{"id":"Campaign","missionId":2}]}]})";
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
            text[position] = i % 2 ? static_cast<char>(random.Int(0, 256)) : "{}[]\",:0n"[random.Int(0, 9)];
        }
        tryToLoad(text);
    }
}

TEST_F(ProfileDocument, OldOnesAreBroughtUpToDate) {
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
        EXPECT_EQ(Pass(start + now + R"(],"<>ClassVersion":2})"), start + now + R"(],"ClassVersion":2})");
    }
    EXPECT_EQ(Pass("{}"), R"({"segments":[],"ClassVersion":2})");
}

TEST_F(ProfileDocument, ThatHasLostItsDataVersionStaysAsItIs) {
    const std::string start =
        R"({"segments":[{"$type":"#island","trees":1,"segmentId":"Campaign"},{"$type":"#island","segmentId":"Event"},)"
        R"({"$type":"#finance","locationResources":[{"locationId":"Campaign","resources":[{"value":3}]}]},)"
        R"({"$type":"#a","locationsList":[{"id":"Campaign","missionId":"2"}]},)"
        R"({"$type":"#b","missionId":"1","segmentId":"2","buildings":[{"buildingId":"Press_01"}]}],)";
    EXPECT_EQ(Pass(start + R"("ClassVersiom":2})"), start + R"("ClassVersion":2})");
}

TEST_F(ProfileDocument, OldBuildingsGetTheirIds) {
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
    EXPECT_THAT(idsOf(R"({"id":"Campaign","missionId":0})", 20), HasSubstr(R"({"buildingId":"Trade"},{}]})"));
    EXPECT_THAT(
        idsOf(R"({"id":"Campaign","missionId":7})", 23), HasSubstr(R"("Shredder_03"},{"buildingId":"Melting_01"})"));
    EXPECT_THAT(idsOf(R"({"id":"Event","missionId":2})", 2), HasSubstr(R"("buildings":[{},{}])"));
}
