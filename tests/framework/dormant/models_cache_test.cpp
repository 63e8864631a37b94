/*
 * Fills a model cache from two labelled templates and reads them back by class, key and filter.
 * The options say what to load and in which form to keep it, and ApplyAsync carries them out over
 * several frames. Later lookups depend on the form chosen for a class.
 */
#include "engine/scene/template.h"
#include "framework/dormant/models_cache_options.h"
#include "harness/checks/error_of.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using ModelsCache = SceneTest;

TEST_F(ModelsCache, KeepsModelsAtHandByTheirClass) {
    const auto finish = [this](const Task<>& task) {
        Frames.Run(10);
        task.Result();
    };
    Content.Add("templates/A.json", R"({"labels": ["Effects"], "object": {"name": "Splash"}})");
    Content.Add("templates/B.json", R"({"labels": ["Effects"], "object": {"name": "Foam"}})");
    const auto nameOf = [](const Template& effect) { return effect.Object().Name(); };
    AssetProvider assets;
    ModelsCacheService cache(assets);
    finish(cache.ApplyAsync(ModelsCacheOptions()
            .PreloadOnly<Template>("Effects")
            .AsList<Template>("Effects", nameOf)
            .AsSingle<Template>("A", nameOf)));

    // Keys come from nameOf, not from the addresses, so template A is found as "Splash"; Foam
    // stands first although its address is B.
    EXPECT_THAT(
        cache.GetList<Template>(), ElementsAre(cache.GetByKey<Template>("Foam"), cache.GetByKey<Template>("Splash")));
    EXPECT_EQ(cache.GetList<Template>([&](const Template& effect) { return nameOf(effect) == "Foam"; }).size(), 1);
    EXPECT_EQ(cache.GetByKey<Template>("Spray"), nullptr);
    // The converter's result is what gets stored, so this single is filed under std::string and
    // does not clash with the list of Template.
    EXPECT_EQ(*cache.GetSingle<std::string>(), "Splash");

    EXPECT_EQ(ErrorOf([&] { cache.GetSingle<Template>(); }), "Cannot get single model Template from list!");
    EXPECT_THROW(cache.GetList<std::string>(), InvalidOperationError);
    EXPECT_THROW(cache.GetSingle<int>(), KeyNotFoundError);
    // A class that is already held cannot be applied again, even in another form.
    EXPECT_EQ(ErrorOf([&] { finish(cache.ApplyAsync(ModelsCacheOptions().AsSingle<Template>("B"))); }),
        "Models Template already loaded into cache!");
}
