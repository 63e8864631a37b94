#include "base/error.h"
#include "core/encoding/convert_utils.h"
#include "core/json/json_converters.h"
#include "core/json/json_serializer.h"
#include "core/math.h"
#include "core/types/type_name_info.h"
#include "core/values/db_entity_id_serialization.h"
#include "core/values/range.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::FieldsAre;

TEST(Ranges, Reckon) {
    EXPECT_EQ(Range(5, 2).Length(), 4);
    EXPECT_EQ(Range(1, 2).GetMiddle(), 2);
    EXPECT_EQ(Range(2, 3).GetMiddle(), 2);
    EXPECT_EQ(Range(2, 3).Lerp(0.5f), 2.5f);
    EXPECT_EQ(RangeF(0, 10).ClampDelta(8, 5), 2);
    EXPECT_EQ(RangeF(0, 10).ClampDelta(3, -5), -3);
    EXPECT_EQ(RangeF(1, 2) * -1, RangeF(-2, -1));
    EXPECT_EQ(RangeF(4, 8) / RangeF(1, 4), RangeF(2, 4));
    EXPECT_TRUE(EqualsEpsilon(1.f, 1.0000005f));
    EXPECT_FALSE(EqualsEpsilon(0.f, 0.000001f));
}

TEST(ConvertUtils, PacksFourNumbers) {
    EXPECT_EQ(ConvertUtils::ToLong(1, 2, 3, 0x10004), 0x0001000200030004);
    EXPECT_EQ(ConvertUtils::ToLong(0, 0, 1, -1), 0xFFFF);
    EXPECT_THAT(ConvertUtils::ToShortArray(ConvertUtils::ToLong(-1, 2, 3, 4)), ElementsAre(-1, 2, 3, 4));
}

TEST(TypeNameInfo, SplitsAName) {
    EXPECT_THAT(TypeNameInfo::From("A.B, M.N"), FieldsAre("A.B, M.N", "A.B", "B"));
    for (const char* whole : {"", "A", ".A", ",A"})
        EXPECT_THAT(TypeNameInfo::From(whole), FieldsAre(whole, whole, whole));
}

TEST(JsonConverters, GiveMembersOtherForms) {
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
    for (const char* bad : {R"({"prize": 5})", R"({"prize": "5 a"})", R"({"opening": "29.02.2023"})"})
        EXPECT_THROW(json.Read(bad, fair), FormatError) << bad;
}

TEST(DbEntityIdSerialization, WritesIdsAndListsOfThem) {
    using namespace DbEntityIdSerialization;
    const std::vector ids{DbEntityId("ab")};
    BinaryWriter writer;
    Write(writer, ids);
    Write(writer, std::nullopt);
    EXPECT_THROW(Write(writer, DbEntityId()), ArgumentError);
    EXPECT_THAT(writer.Bytes(), ElementsAre(1, 0, 0, 0, 2, 'a', 'b', 255, 255, 255, 255));

    BinaryReader reader(writer.Bytes());
    EXPECT_EQ(ReadDbEntityIdList(reader), ids);
    EXPECT_EQ(ReadDbEntityIdList(reader), std::nullopt);
    EXPECT_THROW(ReadDbEntityId(reader), FormatError);
}
