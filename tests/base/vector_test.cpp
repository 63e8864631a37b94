#include "base/math/vector.h"

#include <glm/ext/quaternion_geometric.hpp>
#include <gtest/gtest.h>

#include <cmath>

using namespace Vantor;

namespace {

void ExpectNear(Vec3 a, Vec3 b, float tolerance = 1e-4f) {
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(a[i], b[i], tolerance) << "axis " << i;
}

} // namespace

TEST(Rotation, TurnsAboutZThenXThenY) {
    ExpectNear(FromEuler({0, 90, 0}) * Vec3(0, 0, 1), {1, 0, 0}); // a heading grows from +z towards +x
    ExpectNear(FromEuler({90, 0, 90}) * Vec3(1, 0, 0), {0, 0, 1});
    ExpectNear(FromEuler({90, 90, 0}) * Vec3(0, 1, 0), {1, 0, 0});
}

TEST(Rotation, ReadsBackAsAnglesFrom0To360) {
    for (const Vec3& angles : {Vec3(0), Vec3(10, 200, 350), Vec3(330, 45, 180), Vec3(0, 359.5f, 0), Vec3(89, 30, 10)})
        ExpectNear(ToEuler(FromEuler(angles)), angles, 1e-3f);
    EXPECT_EQ(ToEuler(FromEuler({0, -1e-7f, 0})).y, 0); // not 360

    // The same rotation has other angles when x passes a quarter turn, and looking straight down z counts as y.
    for (const Vec3& angles : {Vec3(120, 10, 20), Vec3(90, 50, 20), Vec3(270, 50, 20)}) {
        const Quaternion rotation = FromEuler(angles), again = FromEuler(ToEuler(rotation));
        EXPECT_NEAR(std::abs(glm::dot(rotation, again)), 1, 1e-5f);
    }
    ExpectNear(ToEuler(FromEuler({90, 50, 20})), {90, 30, 0}, 0.1f);
}

TEST(Rotation, NoneIsTheBeginningAndFourZerosToo) {
    EXPECT_EQ(Quaternion() * Vec3(1, 2, 3), Vec3(1, 2, 3));
    EXPECT_EQ(ToEuler(Quaternion(0, 0, 0, 0)), Vec3());
    EXPECT_EQ(glm::normalize(Quaternion(0, 0, 0, 0)), Quaternion());
}
