/*
 * Checks helpers for big numbers, for saves sent by mail and for scene objects. The tests are
 * independent of each other, and the last one sets up its own types, frames and scenes. It
 * destroys one object at the start to see how the helpers treat a reference to something that is
 * gone.
 */
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/math_extensions.h"
#include "framework/state/save_game_utils.h"
#include "harness/surroundings/build_version.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>

#include <cmath>
#include <limits>

using namespace Engine;
using testing::ElementsAre;

TEST(MathExtensions, TakesAmountsOfAnySize) {
    const double most = std::numeric_limits<double>::max();
    // The fraction is cut towards zero; rounding down would give -3.
    EXPECT_EQ(ToBigInteger(-2.9), -2);
    // Positive infinity is held to the greatest double, while NaN and negative infinity throw.
    EXPECT_EQ(ToBigInteger(std::numeric_limits<double>::infinity()).ToDouble(), most);
    EXPECT_THROW(ToBigInteger(std::nan("")), OverflowError);
    EXPECT_THROW(ToBigInteger(-std::numeric_limits<double>::infinity()), OverflowError);
}

TEST(SaveGameUtils, PacksASaveForTheMail) {
    const BuildVersion version(42);
    EXPECT_EQ(SaveGameUtils::GetMailFileName(), "Profile-042.maildata");
    // The data follows four leading bytes in reverse order, so 1, 2, 3 ends as 3, 2, 1.
    EXPECT_THAT(SaveGameUtils::GetMailEncodedData(std::vector<std::uint8_t>{1, 2, 3}),
        ElementsAre(0xAF, 0xBF, 0xCF, 0xDF, 3, 2, 1));
}

TEST(GameObjectExtensions, WorkOnWhatIsThere) {
    TypeRegistry types;
    ManualFrames frames;
    Scenes scenes(frames.Loop, types);
    const Ref<SceneObject> quay = NewObject("Quay"), bell = NewObject("Bell", &quay->Tm()), gone = NewObject("Gone");
    DestroyNow(gone);

    const Ref<Camera> camera = bell->Add<Camera>();
    EXPECT_EQ(GetExistingComponent<Camera>(bell), camera);
    const auto messageFor = [](Ref<SceneObject> object) -> std::string {
        try {
            GetExistingComponent<Camera>(object);
        } catch (const MissingObjectError& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(messageFor(quay), "/Quay: required component not found: Camera");
    // A destroyed object has no path to show, so the message begins at the colon.
    EXPECT_EQ(messageFor(gone), ": required component not found: Camera");

    // The destroyed object is passed over, and the one after it is still switched.
    SetActive(std::vector{gone, bell}, false);
    EXPECT_FALSE(bell->IsActive());
    SetActive(std::vector{camera}, true);
    EXPECT_TRUE(bell->IsActive());

    bell->Tm().SetParent(nullptr, Keep::World);
    bell->Tm().SetLocalPosition({1, 2, 3});
    bell->Tm().SetLocalAngles({0, 90, 0});
    bell->Tm().SetLocalScale(Vec3(2));
    // Attaching clears the place, angles and scale set above. The quay has none of its own, so the
    // world matrix is the identity.
    AddChildResetPRS(quay->Tm(), bell->Tm());
    EXPECT_EQ(bell->Tm().ToWorldMatrix(), glm::mat4(1));
    EXPECT_EQ(bell->FullPath(), "/Quay/Bell");
}
