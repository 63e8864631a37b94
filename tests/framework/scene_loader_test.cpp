/*
 * Checks the order in which a SceneLoader brings scenes to life, the progress it reports and the
 * ways it fails. Two subscriptions write the name of each loaded scene and a final "all" into
 * _alive, and _report gathers the progress. Run and Progress hand over what has been gathered and
 * leave the lists empty, so one test can check several loads in a row.
 */
#include "base/error.h"
#include "framework/core_config.h"
#include "framework/floor.h"
#include "framework/flow/scene_loader.h"
#include "harness/scene_game.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

using namespace Vantor;
using Engine::Scenes;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct FrameworkTypes : TypeRegistry {
    FrameworkTypes() { DescribeFramework(*this); }
};

class SceneLoading : public testing::Test {
protected:
    SceneLoading() {
        const std::string twoObjects = R"({"objects": [{"name": "a"}, {"name": "b"}]})";
        for (const std::string scene : {"UiScene", "mission", "mission-logic"})
            _content.Add("scenes/" + scene + ".json", twoObjects);
        _content.Add("scenes/Empty.json", R"({"objects": []})");
        _content.Add("scene-sets/mission.json", R"({"scenes": ["mission", "mission-logic"]})");
    }
    // What a load has brought to life, and the progress that it has told.
    std::vector<std::string> Run(const Task<>& load) {
        _game.RunUntil(load, 1);
        // Not reached when the load throws, so the names then stay in _alive and add up over
        // several failures.
        return std::exchange(_alive, {});
    }
    std::vector<float> Progress() { return std::exchange(_progress, {}); }

    TestContent _content;
    FrameworkTypes _types;
    SceneGame _game{_types};
    CoreConfig _config;
    SceneLoader _loader{_config};
    std::vector<std::string> _alive;
    std::vector<float> _progress;
    const SceneLoader::Progress _report = [this](float done) { _progress.push_back(done); };
    // Declared after the lists that the callbacks write to, so the subscriptions are destroyed
    // before them.
    const Subscription _loaded =
        Scenes::Loaded().Subscribe([this](const std::string& name) { _alive.push_back(name); });
    const Subscription _all = _loader.ScenesLoaded.Subscribe([this] { _alive.push_back("all"); });
};

TEST_F(SceneLoading, ReplacesWhatIsThere) {
    EXPECT_THAT(Run(_loader.LoadSceneAsync("mission", _report, {})), ElementsAre("Empty", "mission", "UiScene", "all"));
    // Two scenes with two objects each make four steps of a quarter.
    EXPECT_THAT(Progress(), ElementsAre(0.25f, 0.5f, 0.75f, 1));

    _config.LoadUiBeforeLocation = true;
    EXPECT_THAT(Run(_loader.LoadMultiScenesAsync("mission", {}, {})),
        ElementsAre("Empty", "UiScene", "mission", "mission-logic", "all"));

    // Without a name for it, no UI scene is loaded at all.
    _config.UISceneName.clear();
    EXPECT_THAT(Run(_loader.LoadScenesAsync({"mission"}, {}, {})), ElementsAre("Empty", "mission", "all"));
    EXPECT_THAT(Run(_loader.LoadScenesAsync(
                    {"mission", "mission-logic"}, _report, {}, SceneLoaderOptions::DontUnloadCurrentScene)),
        ElementsAre("mission-logic", "all"));
    // The mission is there already and counts as done, so the first report is 0.5 + 0.25.
    EXPECT_THAT(Progress(), ElementsAre(0.75f, 1));

    // Going to the empty scene alone does not announce "all".
    EXPECT_THAT(Run(_loader.LoadEmptySceneAsync({})), ElementsAre("Empty"));
    EXPECT_FALSE(Scenes::IsLoaded("mission"));
}

TEST_F(SceneLoading, FailsWithTheNameOfWhatIsMissing) {
    EXPECT_THROW(Run(_loader.LoadSceneAsync("", {}, {})), ArgumentError);
    EXPECT_THROW(Run(_loader.LoadScenesAsync({}, {}, {})), ArgumentError);
    try {
        Run(_loader.LoadScenesAsync({"mission", "mission-7"}, {}, {}));
        FAIL();
    } catch (const KeyNotFoundError& error) {
        EXPECT_THAT(error.what(), HasSubstr("'mission-7'"));
    }
    // Three loads failed but Empty came up once: missing names are refused before anything is
    // unloaded. The unknown scene is found out after the old ones have made way, but before the
    // mission comes to life.
    EXPECT_THAT(_alive, ElementsAre("Empty"));

    CancellationSource flow;
    const Task<> load = _loader.LoadSceneAsync("mission", {}, flow.Token());
    // The load has already begun, so Empty still comes up a second time, and the mission does not.
    flow.Cancel();
    EXPECT_THROW(Run(load), Cancelled);
    EXPECT_THAT(_alive, ElementsAre("Empty", "Empty"));
}

} // namespace
