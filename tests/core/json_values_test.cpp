#include "base/error.h"
#include "base/math/big_int.h"
#include "base/math/color.h"
#include "base/math/vector.h"
#include "core/json/json_serializer.h"
#include "core/values/range.h"
#include "core/values/text_id.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Vantor;

namespace {

enum class Layers : unsigned { None, World = 1, Shore = 2, Both = 3, Canvas = 1u << 31 };
enum class Phase : signed char { Idle, Loading, Lost = -1 };

struct SlotId : TextId<SlotId> {
    static constexpr std::string_view TypeName = "Client.SlotId";
    using TextId::TextId;
};

class JsonValues : public testing::Test {
protected:
    template <class T> T Read(std::string_view text) {
        T value{};
        _json.Read(text, value);
        return value;
    }
    template <class T> void ExpectForm(const T& value, std::string_view text) {
        EXPECT_EQ(_json.Write(value), text);
        EXPECT_EQ(Read<T>(text), value) << text;
    }
    template <class T> void ExpectError(std::string_view text, std::string_view message, std::string_view cause = {}) {
        try {
            Read<T>(text);
            ADD_FAILURE() << text << " was read";
        } catch (const FormatError& error) {
            EXPECT_EQ(error.what(), message);
            EXPECT_EQ(error.Cause() != nullptr, !cause.empty());
            if (!error.Cause()) return;
            try {
                std::rethrow_exception(error.Cause());
            } catch (const FormatError& inner) {
                EXPECT_EQ(inner.what(), cause);
            }
        }
    }

    TypeRegistry _types;
    JsonSerializer _json{_types};
};

} // namespace

template <> inline constexpr bool Vantor::IsFlags<Layers> = true;

TEST_F(JsonValues, BigNumbersAreTheirBytes) {
    const std::pair<BigInt, std::string_view> cases[] = {{0, "AA=="}, {1, "AQ=="}, {-1, "/w=="}, {127, "fw=="},
        {128, "gAA="}, {255, "/wA="}, {256, "AAE="}, {-129, "f/8="}, {1000, "6AM="},
        {*BigInt::Parse("1000000000000000000000000"), "AAAAoe3MzhvC0wA="}};
    for (const auto& [number, text] : cases) ExpectForm(number, "\"" + std::string(text) + "\"");
    EXPECT_EQ(Read<BigInt>("\"\""), 0);
    EXPECT_EQ(Read<BigInt>("null"), 0);
    ExpectError<BigInt>("5", "Expected String but found Integer while reading a big number");
}

TEST_F(JsonValues, EnumerationsAreNames) {
    ExpectForm(Phase::Loading, R"("Loading")");
    ExpectForm(Phase::Lost, R"("Lost")");
    ExpectForm(static_cast<Phase>(9), "9");
    ExpectError<Phase>("300", "300 is out of range");
    ExpectError<Phase>(R"("Loaded")", "Unknown enum (Phase) value: 'Loaded'");

    ExpectForm(Layers::None, R"(["None"])");
    ExpectForm(Layers::World, R"(["None","World"])");
    ExpectForm(Layers::Both, R"(["None","World","Shore","Both"])");
    ExpectForm(Layers::Canvas | Layers::Shore, R"(["None","Shore","Canvas"])");
    EXPECT_EQ(Read<Layers>(R"(["World", "Unknown", null, [], 2])"), Layers::Both);
    EXPECT_EQ(Read<Layers>("[]"), Layers::None);
    ExpectError<Layers>(R"("World")", "StartArray required but found String");
}

TEST_F(JsonValues, RangesAreOneOrTwoNumbers) {
    ExpectForm(Range(3), "3");
    ExpectForm(Range(1, 4), "[1,4]");
    ExpectForm(RangeF(0.5f, 4), "[0.5,4]");
    ExpectForm(RangeF(0, std::numeric_limits<float>::infinity()), R"([0,"Infinity"])");
    EXPECT_EQ(Read<Range>("[7, 2, 9]"), Range(2, 7));
    EXPECT_EQ(Read<Range>("[4]"), Range(4));
    EXPECT_EQ(Read<RangeF>("1.5"), RangeF(1.5f));
    ExpectError<Range>("1.5", "Error parsing Range from '1.5'",
        "Wrong data for Range type in a json, expected Integer or [min, max] but found '1.5'");
    ExpectError<RangeF>("[]", "Error parsing Range from ''",
        "Wrong data for Range type in a json, expected Float or [min, max] but found ''");
}

TEST_F(JsonValues, VectorsRotationsAndColorsAreArrays) {
    ExpectForm(Vec2(1.5f, -2), "[1.5,-2]");
    ExpectForm(Vec3(1, 2, 3), "[1,2,3]");
    ExpectForm(Vec4(1, 2, 3, 4), "[1,2,3,4]");
    ExpectError<Vec2>("[1, 2, 3]", "Error parsing Vector2 from ''",
        "Wrong data for Vector2 type in a json, expected [x, y] but found  ''");
    ExpectError<Vec3>("null", "Error parsing Vector3 from ''",
        "Wrong data for Vector3 type in a json, expected [x, y, z] but found ''");
    ExpectError<Vec2>(R"([1, "2"])", "Error parsing Vector2 from '2'", "Expected Float but found String");
    ExpectError<Vec2>("[1, 1e300]", "Error parsing Vector2 from '1e+300'", "1e+300 is out of range");

    const Vec3 angles = ToEuler(Read<Quaternion>("[10, 90, 350]"));
    EXPECT_NEAR(angles.x, 10, 1e-3);
    EXPECT_NEAR(angles.y, 90, 1e-3);
    EXPECT_NEAR(angles.z, 350, 1e-3);

    ExpectForm(Color{1, 0, 0, 1}, "[255,0,0,255]");
    EXPECT_EQ(Read<Color>(R"("#00FF0080")"), Color::FromBytes({0, 255, 0, 128}));
    for (const char* bad : {"5", "[1, 2, 3]", "[1, 2, 3, 256]"}) {
        ExpectError<Color>(bad,
            bad == std::string("5") ? "Error parsing Color from '5'" : "Error parsing Color from ''",
            "Wrong data for Color type in a json, expected [r, g, b, a] or '#RRGGBB' or '#RRGGBBAA'");
    }
}

TEST_F(JsonValues, IdsAreTheirText) {
    ExpectForm(std::vector{SlotId("Press"), SlotId()}, R"(["Press",null])");
    EXPECT_EQ(Read<SlotId>("\"\""), SlotId());
    ExpectError<SlotId>("42", "Expected String but found Integer while reading Client.SlotId");
}

TEST_F(JsonValues, MapsKeepTheirKeys) {
    ExpectForm(std::map<std::string, int>{{"SoftCurrency", 1}, {"coins", 0}}, R"({"SoftCurrency":1,"coins":0})");
    ExpectForm(std::map<SlotId, int>{{SlotId(), 1}, {SlotId("Press"), 2}}, R"({"":1,"Press":2})");
    ExpectForm(std::map<Phase, int>{{Phase::Idle, 1}}, R"({"Idle":1})");
    ExpectForm(std::map<int, bool>{{-7, true}}, R"({"-7":true})");
    using Numbered = std::map<int, int>;
    ExpectError<Numbered>(R"({"7x":1})", "7x: Not a key");
}
