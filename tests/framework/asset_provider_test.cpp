/*
 * Checks loading and unloading of assets against content that each test adds itself. A load hands
 * back a task, the fixture runs frames until it can be read, and the test then looks at the asset
 * or at the logged errors. Provider and log capture belong to the fixture, so each test starts
 * with nothing loaded.
 */
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class AssetProviderTest : public SceneTest {
protected:
    // Loading needs frames to move on, so ten are run before the result is read; a failed load
    // comes out as an exception, which the EXPECT_THROW checks rely on.
    template <class T> T Finish(const Task<T>& task) {
        Frames.Run(10);
        return task.Result();
    }

    AssetProvider _assets;
    LogLines _errors;
};

TEST_F(AssetProviderTest, KeepsWhatIsLoadedUntilItsCategoryGoes) {
    Content.Add("templates/Splash.json", R"({"labels": ["Effects"], "object": {"name": "Splash"}})");
    Content.Add("templates/Foam.json", R"({"labels": ["Effects"], "object": {"name": "Foam"}})");

    const Ref<SceneObject> splash = Finish(_assets.LoadAsync<Template>("Splash", "Level"))->Object();
    const Ref<SceneObject> foam = Finish(_assets.LoadByLabelAsync<Template>("Effects")).at(0)->Object();
    EXPECT_EQ(foam->Name(), "Foam");
    // Splash was loaded twice, once for "Level" and once by label under the default category,
    // Persistent. Dropping one category leaves the other holding it.
    _assets.Unload("Level");
    EXPECT_TRUE(splash); // its other category
    _assets.Unload(AssetProvider::Persistent);
    EXPECT_FALSE(splash || foam);
}

TEST_F(AssetProviderTest, LoadsAListOfKeys) {
    Content.Add("templates/Splash.json", R"({"object": {}})");
    Content.Add("templates/Foam.json", R"({"object": {}})");
    const auto loaded = Finish(_assets.LoadAllAsync<Template>({"Splash", "Foam"}));
    EXPECT_EQ(loaded.at(0).Address() + loaded.at(1).Address(), "SplashFoam");
    EXPECT_THROW(Finish(_assets.LoadAllAsync<Template>({"Foam", "Nowhere"})), KeyNotFoundError);
}

TEST_F(AssetProviderTest, TellsWhatFails) {
    EXPECT_THROW(Finish(_assets.LoadAsync<Template>("Nowhere")), KeyNotFoundError);
    EXPECT_THAT(_errors.Lines, ElementsAre(HasSubstr("Error loading asset 'Nowhere'")));
    EXPECT_THROW(Finish(_assets.LoadByLabelAsync<Template>("")), Error);
}

TEST_F(AssetProviderTest, HasAllSpritesAtHand) {
    const std::string picture = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32"></svg>)";
    Content.Add("sprites/icons/Soft.svg", picture);
    Content.Add("sprites/faces/ada.svg", picture);
    Finish(_assets.InitializeAsync({}));

    EXPECT_EQ(_assets.GetSprite("soft").Address(), "Soft");
    EXPECT_EQ(_assets.GetSprite("ada")->Size().x, 64);
    // Sprite names match whatever their case, while Address() keeps the spelling of the file name.
    EXPECT_EQ(Finish(_assets.LoadAsync<Sprite>("SOFT")), _assets.GetSprite("soft"));
    // A missing sprite gives an empty result and a logged line, unlike a missing template, which
    // throws.
    EXPECT_FALSE(Finish(_assets.LoadAsync<Sprite>("bo")));
    EXPECT_THAT(_errors.Lines, ElementsAre("Cannot load sprite 'bo': atlas not loaded or not found!"));
}

} // namespace
