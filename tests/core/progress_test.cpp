#include "core/progress.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(Progress, OfAStepFillsItsPartOfTheWhole) {
    float shown = 0;
    const auto report = RemapProgress({0.3f, 1}, [&](float done) { shown = done; });
    for (const auto& [done, whole] : {std::pair(0.f, 0.3f), {0.5f, 0.65f}, {1.f, 1.f}, {2.f, 1.f}}) {
        report(done);
        EXPECT_FLOAT_EQ(shown, whole);
    }
    EXPECT_FALSE(RemapProgress({0, 1}, nullptr));
}
