/*
 * Checks enum names, values and flag sets. Three enums stand for the different needs: negative
 * values and gaps, second names with values far apart, and flags. What the lookup does not find by
 * itself is listed in specializations, and the tests show how such members are read and which name
 * is written back.
 */
#include "base/error.h"
#include "core/types/enums.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;

namespace {

enum class Waste : signed char { None = -1, Wood, Glass = 5 };
// Ground shares the value 2 with Shore, and Both is the sum of World and Shore.
enum class Layers : unsigned { None, World = 1, Shore = 2, Both = 3, Canvas = 1u << 20, Ground = 2 };
enum class Reply { Lost = -7, Fine = 0, Default = 0, Late = 2, NotFound = 404 };

} // namespace

// The specializations have to stand before the first use of these templates for the same enum.
template <> inline constexpr bool Vantor::IsFlags<Layers> = true;
template <> inline constexpr Enums::Member Enums::MoreMembers<Layers>[] = {{"Ground", Layers::Ground}};
template <>
inline constexpr Enums::Member Enums::MoreMembers<Reply>[] = {
    {"NotFound", Reply::NotFound}, {"Default", Reply::Default}, {"Lost", Reply::Lost}};

TEST(Enums, MembersAreKnownByNameAndNumber) {
    EXPECT_EQ(Enums::Count<Waste>(), 3);
    EXPECT_THAT(Enums::Values<Waste>(), ElementsAre(Waste::None, Waste::Wood, Waste::Glass));
    EXPECT_EQ(Enums::Name(Waste::Glass), "Glass");
    EXPECT_EQ(Enums::ToEnum<Waste>("glass", true), Waste::Glass);
    EXPECT_EQ(Enums::ToEnum<Waste>("-1"), Waste::None);
    // Without the second argument the letter case counts. 256 does not fit into the signed char
    // beneath Waste and must not wrap round to 0, which is Wood.
    for (const char* bad : {"glass", "", "5x", "256"})
        EXPECT_THROW(Enums::ToEnum<Waste>(bad), InvalidOperationError) << bad;
}

TEST(Enums, SecondNamesAndFarValuesAreKnownOnceListed) {
    // Five names but four values, since Fine and Default are both 0.
    EXPECT_EQ(Enums::Count<Reply>(), 4);
    EXPECT_THAT(Enums::Values<Reply>(), ElementsAre(Reply::Lost, Reply::Fine, Reply::Late, Reply::NotFound));
    EXPECT_EQ(Enums::ToEnum<Reply>("Default"), Reply::Fine);
    EXPECT_EQ(Enums::ToEnum<Reply>("Lost"), Reply::Lost);
    EXPECT_EQ(Enums::Name(Reply::Default), "Fine");
    EXPECT_EQ(Enums::Name(Reply::NotFound), "NotFound");
    // Ground is understood when read, but the value 2 is written as Shore.
    EXPECT_EQ(Enums::Name(Enums::ToEnum<Layers>("Ground, Canvas")), "Shore, Canvas");
}

TEST(Enums, FlagsFormSets) {
    const Layers set = Layers::World | Layers::Canvas;
    EXPECT_EQ(Enums::Name(set), "World, Canvas");
    // World and Shore together are 3, so the member that covers both is named instead of the two.
    EXPECT_EQ(Enums::Name(set | Layers::Shore), "Both, Canvas");
    EXPECT_EQ(Enums::ToEnum<Layers>("World, Canvas"), set);

    EXPECT_TRUE(Enums::Has(set, Layers::Canvas));
    // None asks for no bits, so any set has it.
    EXPECT_TRUE(Enums::Has(set, Layers::None));
    // All bits of Both are needed, and Shore is missing.
    EXPECT_FALSE(Enums::Has(set, Layers::Both));
    // Removing Shore does no harm although it was not set.
    EXPECT_EQ(Enums::Remove(set, Layers::Both), Layers::Canvas);
    EXPECT_EQ(Enums::With(set, Layers::Shore, true), Layers::Both | Layers::Canvas);
    EXPECT_EQ(Enums::With(set, Layers::World, false), Layers::Canvas);
}
