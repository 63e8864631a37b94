/*
 * Checks helpers around the entity framework: key-value text that is parsed, edited and written
 * again, preferences that lay a user's file over a shared one, a cache that hands out used
 * objects, and scene objects that mirror a context's entities. The tests share no state. The
 * preferences go through real files in a test folder, and the mirror catches up with its context
 * when a frame runs.
 */
#include "base/files/files.h"
#include "ecs/dormant/context_observer.h"
#include "ecs/dormant/preferences.h"
#include "ecs/game_contexts.h"
#include "harness/checks/error_of.h"
#include "harness/scene_test.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>

using namespace QEcs;
using Configuration::Properties;

TEST(Properties, AreReadAndWritten) {
    Properties properties("a = 1\r\n  # b = 2\n   \n b = x, \\\n    y\nc = ${d}${e}=${a\nd = ${a}\\n\ne = \\");
    EXPECT_EQ(properties.Get("b"), "x, y");
    // References are filled in one level deep: ${d} brings in d's text, whose own ${a} stays, and
    // whose written \n becomes a line break. ${e} reads as empty and ${a is never closed, so both
    // stay as text.
    EXPECT_EQ(properties.Get("c"), "${a}\n${e}=${a");
    EXPECT_EQ(properties.Get("e"), "");
    properties.RemoveProperty("c");
    EXPECT_EQ(properties.ToString(), "a = 1\nb = x, \\\n    y\n\nd = ${a}\\n\n");
    EXPECT_EQ(Properties(properties.ToString()).ToMinifiedString(), "a = 1\nb = x, y\nd = ${a}\\n\n");
    EXPECT_EQ(ErrorOf([] { Properties("a = 1\nnothing"); }), "Invalid key: nothing");
}

TEST(Properties, ComeBackAsTheyWereWritten) {
    Properties properties("\xEF\xBB\xBF# colours\ncolors = #fff, #000, teal");
    // A backslash at the end of a line joins the next line to it, so the written text must keep
    // "last" out of this value.
    properties.Set("separator", "\\");
    properties.Set("last", "1");
    for (const std::string& text : {properties.ToString(), properties.ToMinifiedString()}) {
        const Properties read(text);
        EXPECT_EQ(read.Get("colors"), "#fff, #000, teal");
        EXPECT_EQ(read.Get("separator"), "\\");
        EXPECT_EQ(read.Get("last"), "1");
    }
}

TEST(Properties, OfTheUserComeBeforeTheSharedOnes) {
    const TestFolder folder;
    Files::Write(folder / "user", "root = mine");
    Configuration::Preferences preferences(folder / "shared", folder / "user");
    preferences.Set("root", "ours");
    preferences.Set("bodies", "${root}/bodies");
    EXPECT_EQ(preferences.Get("bodies"), "mine/bodies");
    preferences.Set("bodies", "mine/bodies"); // reads like that already
    preferences.Save();
    // The shared file still has the reference; storing the expanded text would have frozen the
    // user's "mine" into it.
    EXPECT_EQ(Files::ReadText(folder / "shared"), "root = ours\nbodies = ${root}/bodies\n");
    EXPECT_EQ(Files::ReadText(folder / "user"), "root = mine\n");
}

TEST(ObjectCache, GivesBackWhatHasServed) {
    using List = std::vector<int>;
    Caching::ObjectCache cache;
    const Caching::ObjectPool<List> clearing([] { return List(); }, [](List& list) { list.clear(); });
    cache.RegisterCustomObjectPool(clearing);
    EXPECT_THROW(cache.RegisterCustomObjectPool(clearing), ArgumentError);
    cache.Push(List(50));
    const List used = cache.Get<List>();
    // Clearing a vector keeps its storage, so a capacity of 50 shows that this is the pushed list
    // and not a new one.
    EXPECT_TRUE(used.empty() && used.capacity() == 50);
    cache.Push(7);
    EXPECT_EQ(cache.Get<int>(), 7);
    EXPECT_EQ(cache.Get<int>(), 0);
}

struct CFerry : IComponent, IComponentWithParentInHierarchy {};
using ContextObserverTest = SceneTest;

TEST_F(ContextObserverTest, MirrorsTheEntities) {
    EcsContexts contexts = MakeContexts<CFerry>();
    Entity& first = contexts.Game.CreateEntity();
    const Engine::Transform& root = ContextObserver::Observe(contexts.Game)->Tm();
    const Engine::Transform* view = root.Child("Entity_1()");
    ASSERT_TRUE(view);

    contexts.Game.AllOf<CFerry>();
    contexts.Game.CreateEntity().Add<CFerry>();
    first.Destroy();
    Frames.Run();
    EXPECT_EQ(root.Object().Name(), "[Context] GameCtx (1 entities, 1 reusable, 1 groups)");
    // The view of the destroyed Entity_1 serves Entity_2 now, below the parent that its component
    // asks for.
    EXPECT_EQ(root.Child("CFerry/Entity_2(CFerry)"), view);

    // Takes the views away without telling the observer, which must still mirror what comes in the
    // next frame.
    Engine::DestroyNow(root.Child("CFerry")->Object());
    contexts.Game.RemoveAll();
    contexts.Game.CreateEntity();
    Frames.Run();
    EXPECT_TRUE(root.Child("Entity_0()"));
    Engine::DestroyNow(root.Object());
}
