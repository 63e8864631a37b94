/*
 * Checks the distance field of a disc, whose true distances are known by formula, for three radii
 * and a centre that lies off the grid.
 */
#include "engine/text/distance_field.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Engine;

// How much of each point a disc covers, and then how far it says that each point lies from its edge.
TEST(DistanceField, TellsHowFarTheEdgeIs) {
    constexpr int size = 32, samples = 16;
    for (const float radius : {2.5f, 6.f, 12.3f}) {
        const auto distance = [&](float x, float y) { return radius - std::hypot(x - 16.3f, y - 15.6f); };
        Bytes disc({size, size});
        for (int i = 0; i < size * size * samples * samples; ++i) {
            const int x = i % (size * samples), y = i / (size * samples);
            const bool isInside = distance((x + 0.5f) / samples, (y + 0.5f) / samples) > 0;
            // Each of a point's 16 x 16 = 256 samples that lies inside adds 1; the count stops at
            // 255, since a byte would wrap to 0.
            disc.At(x / samples, y / samples) += isInside && disc.At(x / samples, y / samples) < 255;
        }
        const Bytes field = DistanceField(disc);
        ASSERT_EQ(field.Size, disc.Size + 2 * DistanceReach);
        for (int y = 0; y < field.Size.y; ++y) {
            for (int x = 0; x < field.Size.x; ++x) {
                const float expected = distance(x - DistanceReach + 0.5f, y - DistanceReach + 0.5f);
                // A byte of 0 means a full reach outside, 127.5 the edge and 255 a full reach
                // inside. The byte can go no further than that, so the last half point at either
                // end is not compared.
                const float found = (field.At(x, y) / 127.5f - 1) * DistanceReach;
                if (std::abs(expected) > DistanceReach - 0.5f) continue;
                ASSERT_NEAR(found, expected, 0.1f) << "radius " << radius << " at " << x << ", " << y;
            }
        }
        EXPECT_EQ(field.At(0, 0), 0);
    }
}
