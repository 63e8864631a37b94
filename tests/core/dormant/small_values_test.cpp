/*
 * Checks small conversions: four numbers packed into one, type names taken apart, JSON members
 * with a text form of their own, and entity ids in binary form. The tests are independent of each
 * other, and the last two write as well as read, so both directions have to agree on the format.
 */
#include "base/error.h"
#include "core/dormant/db_entity_id_serialization.h"
#include "core/dormant/encoding/convert_utils.h"
#include "core/dormant/json_converters.h"
#include "core/dormant/type_name_info.h"
#include "core/json/json_serializer.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::FieldsAre;

TEST(ConvertUtils, PacksFourNumbers) {
    // The first number takes the highest 16 bits, and of 0x10004 just the low 16 bits count, which
    // are 4.
    EXPECT_EQ(ConvertUtils::ToLong(1, 2, 3, 0x10004), 0x0001000200030004);
    // A negative number lowers the one above it: 0x10000 - 1 is 0xFFFF.
    EXPECT_EQ(ConvertUtils::ToLong(0, 0, 1, -1), 0xFFFF);
    EXPECT_THAT(ConvertUtils::ToShortArray(ConvertUtils::ToLong(-1, 2, 3, 4)), ElementsAre(-1, 2, 3, 4));
}

TEST(TypeNameInfo, SplitsAName) {
    EXPECT_THAT(TypeNameInfo::From("A.B, M.N"), FieldsAre("A.B, M.N", "A.B", "B"));
    // Without a dot or comma, or with one right at the start, all three parts are the whole text.
    for (const char* whole : {"", "A", ".A", ",A"})
        EXPECT_THAT(TypeNameInfo::From(whole), FieldsAre(whole, whole, whole));
}

TEST(JsonConverters, GiveMembersOtherForms) {
    // Static, because a template argument that points to an array needs one with static storage.
    static constexpr char Day[] = "dd.MM.yyyy";
    struct Fair {
        DecimalBigInt Prize;
        DateTimeConverter<Day> Opening;
    } fair;
    TypeRegistry types;
    types.Describe<Fair>("Fair").Member("Prize", &Fair::Prize).Member("Opening", &Fair::Opening);
    const JsonSerializer json(types);

    json.Read(R"({"prize": " -100000000000000000000 ", "opening": "29.02.2024"})", fair);
    EXPECT_EQ(ToText(fair.Opening.Value), "2024-02-29 00:00:00");
    EXPECT_EQ(json.Write(fair), R"({"prize":"-100000000000000000000","opening":"29.02.2024"})");
    // A bare number, trailing letters and a 29 February outside a leap year are refused.
    for (const char* bad : {R"({"prize": 5})", R"({"prize": "5 a"})", R"({"opening": "29.02.2023"})"})
        EXPECT_THROW(json.Read(bad, fair), FormatError) << bad;
}

TEST(DbEntityIdSerialization, WritesIdsAndListsOfThem) {
    using namespace DbEntityIdSerialization;
    const std::vector ids{DbEntityId("ab")};
    BinaryWriter writer;
    Write(writer, ids);
    Write(writer, std::nullopt);
    // An empty id is refused before any byte is written, as the bytes below show.
    EXPECT_THROW(Write(writer, DbEntityId()), ArgumentError);
    // The count 1 takes four bytes, lowest first, then come the length 2 and the letters. A
    // missing list is the count -1, so it differs from an empty one.
    EXPECT_THAT(writer.Bytes(), ElementsAre(1, 0, 0, 0, 2, 'a', 'b', 255, 255, 255, 255));

    BinaryReader reader(writer.Bytes());
    EXPECT_EQ(ReadDbEntityIdList(reader), ids);
    EXPECT_EQ(ReadDbEntityIdList(reader), std::nullopt);
    // Both lists are used up, so nothing is left to read.
    EXPECT_THROW(ReadDbEntityId(reader), FormatError);
}
