#include "base/error.h"
#include "core/types/value_type.h"
#include "core/values/text_id.h"

#include <gtest/gtest.h>

#include <unordered_set>

using namespace Vantor;

namespace {

struct SlotId : TextId<SlotId> {
    [[maybe_unused]] static constexpr std::string_view TypeName = "Client.SlotId";
    using TextId::TextId;
};
struct SkinId : TextId<SkinId> {
    [[maybe_unused]] static constexpr std::string_view TypeName = "Client.SkinId";
    using TextId::TextId;
};

static_assert(HasJsonForm<SlotId>);
static_assert(!std::equality_comparable_with<SlotId, SkinId>);

} // namespace

TEST(TextId, IsItsText) {
    const SlotId empty, upper("Press"), lower("press");
    EXPECT_NE(upper, lower);
    EXPECT_LT(empty, upper);
    EXPECT_LT(upper, lower);
    EXPECT_EQ(upper, "Press");
    EXPECT_EQ(empty, "");
    EXPECT_TRUE(empty.IsEmpty());
    EXPECT_EQ(std::hash<SlotId>()(empty), 0u);
    EXPECT_EQ((std::unordered_set{upper, lower, upper}).size(), 2u);
    EXPECT_EQ(SlotId(" ").Id(), " ");
}

TEST(TextId, RefusesAnEmptyText) {
    try {
        SlotId("");
        FAIL();
    } catch (const ArgumentError& error) {
        EXPECT_EQ(error.Argument(), "id");
    }
}
