/*
 * Passes profile documents through the JSON service in both directions and compares the texts.
 * What the service can read must come back in the same form, and what it cannot read must come
 * back unchanged, so that a save loses nothing by passing through a build that knows less. A
 * document that is damaged as a whole and one that is merely too new end in different exceptions,
 * because callers treat the two files differently.
 */
#include "data/floor.h"
#include "data/save/migration.h"
#include "data/save/profile_storage.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using namespace Vantor;
using testing::AllOf;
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

class ProfileDocument : public testing::Test {
protected:
    ProfileDocument() {
        DescribeData(_types);
        // Each step raises the class version by one, so these two make it 2, the number at the end
        // of the texts below.
        const auto changeNothing = [](Json&) {};
        DescribeSave(_types, {changeNothing, changeNothing});
        _types.Describe<Weather>("Tests.Weather", "#weather")
            .Base<IProfileStorageSegment>()
            .Member("Wind", &Weather::Wind)
            .Member("Days", &Weather::Days);
        _types.Describe<Island>("Tests.Island", "#island")
            .Base<ILocationStorageSegment>()
            .Member("Trees", &Island::Trees);
    }

    // What a document has become after reading and writing.
    std::string Pass(std::string_view text) { return _service.Save(*_service.Load(text)); }

    TypeRegistry _types;
    JsonProfileSerializationService _service{_types};
};

} // namespace

TEST_F(ProfileDocument, KeepsItsForm) {
    ProfileStorage profile;
    // Fields that still have their default are left out, as are the weather's Days and the
    // island's Trees further down.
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
    // An enciphered file is filled up with zero bytes to whole blocks of 16, so up to 15 of them
    // can follow the text and must be ignored.
    EXPECT_EQ(Pass(text + std::string(15, '\0')), text);
    EXPECT_EQ(_service.Load(""), nullptr);
}

TEST_F(ProfileDocument, KeepsWhatThisBuildCannotRead) {
    const LogLines errors;
    const std::string text =
        R"({"segments":[{"$type":"#sails","size":[1,{"b":2,"a":null}]},{"nameless":true},)"
        R"({"$type":"#weather","days":"many","wind":"Storm"},{"$type":"#weather","days":3}],"ClassVersion":2})";
    // An unknown type, a record without a type and one with a wrong field all stay at their
    // places, with their fields in the old order. Only the third is logged, since its type is
    // known and reading it was tried.
    EXPECT_EQ(Pass(text), text);
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("segments[2].days: Expected Integer but found String")));
    EXPECT_THAT(_service.Load(R"({"segments":[null]})")->Segments, IsEmpty());
}

TEST_F(ProfileDocument, KeepsARecordThatNamesAMereMarker) {
    // These types are known to the registry but are bases without a record of their own. Their
    // names must be handled like unknown ones, with "trees" kept.
    for (const char* marker :
        {"IProfileStorageSegment", "IStorageSegmentWithId", "ILocationStorageSegment", "IMissionStorageSegment"}) {
        const std::string text = Text::Format(
            R"({{"segments":[{{"$type":"Vantor.Client.Profile.{0}","trees":4}}],"ClassVersion":2}})", marker);
        EXPECT_EQ(Pass(text), text);
    }
}

TEST_F(ProfileDocument, ThatIsDamagedThrows) {
    // Damage to the frame of the document ends in an exception, unlike damage within one record,
    // which is kept and logged.
    for (const char* text : {"{", "null", "[]", R"({"version":"a"})", R"({"segments":{}})", R"({"segments":[1]})",
             R"({"ClassVersion":-1})", R"({"ClassVersion":"2"})"})
        EXPECT_THROW(_service.Load(text), FormatError) << text;
}

TEST_F(ProfileDocument, ThatDoesNotFitThisBuildIsNotCalledDamaged) {
    EXPECT_THAT([&] { _service.Load(R"({"ClassVersion":3})"); },
        testing::ThrowsMessage<DataVersionTooHighException>(
            "Trying to load data type 'Vantor.Client.Profile.ProfileStorage' from json data at version 3. However "
            "current software only supports version 2. Please update your installation with a newer version."));

    TypeRegistry types;
    // "{}" names no class version and so begins at 0. The first step passes, and the second asks
    // for a member that is missing; the exception tells both the step and the cause.
    DescribeSave(types, {[](Json&) {}, [](Json& document) { document.at("crew"); }});
    EXPECT_THAT([&] { JsonProfileSerializationService(types).Load("{}"); },
        testing::ThrowsMessage<MigrationException>(AllOf(HasSubstr("from version 1 to 2: "), HasSubstr("crew"))));
}
