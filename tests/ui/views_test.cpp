/*
 * Checks the life of a view: showing and hiding with and without animations, calls that overtake
 * each other, the order of views within a layer, and loading and unloading. ShowAsync and
 * HideAsync return tasks, and the tests tell apart what is true at once from what is true after
 * the game has run. Tests that need several views, or one loaded by type, use the small FlagView
 * that the fixture registers.
 */
#include "ui/layout/ui_screen_texture.h"
#include "ui/sample_screens.h"

namespace Samples {

namespace {

struct FlagView : UIView {
    static constexpr AddressableView Addressable{"View - Flag", UIViewLayer::Overlay};
};

class ViewsTest : public ScreensTest {
protected:
    ViewsTest() {
        Game.AddTypes([](TypeRegistry& types) { BehaviourType<FlagView, UIView>(types, "Samples.FlagView"); });
        Game.AddContent(
            "layouts/View - Flag.json", R"({"object": {"name": "Flag", "rect": {}, "with": [{"type": "FlagView"}]}})");
    }
};

} // namespace

TEST_F(ViewsTest, AViewWaitsForTheAnimationsThatWereStarted) {
    using enum UIShowFlags;
    // The task ends at once only if both animations are skipped, by the two flags together or by
    // Instant. With one flag alone the other animation still has to be waited for.
    const std::pair<UIShowFlags, bool> cases[] = {{Default, true}, {SkipWindowAnim, true}, {SkipFadeAnim, true},
        {SkipWindowAnim | SkipFadeAnim, false}, {Instant, false}};
    for (const auto& [flags, waits] : cases) {
        SCOPED_TRACE(Enums::Name(flags));
        const Task<> show = View->ShowAsync(flags);
        EXPECT_EQ(show.HasEnded(), !waits);
        Game.Run(0.6);
        EXPECT_TRUE(show.HasEnded());
        // Every case must arrive at the same end state, so a skipped animation still has to leave
        // the window at full size and the shade dark.
        EXPECT_EQ(View->Window()->LocalScale(), Vec3(1));
        EXPECT_GT(View->Shade()->Object().Find<Graphic>()->Color().A, 0.5f);
        Game.RunUntil(View->HideAsync(), 1);
        EXPECT_FALSE(View->IsVisible());
    }
}

TEST_F(ViewsTest, AWindowThatHasGoneCanBeMeasuredForItsNextShow) {
    for (const UIHideFlags flags : {UIHideFlags{}, UIHideFlags::Instant}) {
        Game.RunUntil(View->ShowAsync(), 1);
        Game.RunUntil(View->HideAsync(flags), 1);
        Game.Run(0.6);
        // Holds after an animated and after an instant hide. A window left small by its animation
        // would be measured too small the next time.
        EXPECT_EQ(View->Window()->LocalScale(), Vec3(1));
    }
}

TEST_F(ViewsTest, TheLaterOfShowAndHideWins) {
    const Task<> show = View->ShowAsync();
    Game.Run(0.1);
    // Waits for both tasks: the show that was overtaken must end too, or its caller would wait for
    // ever.
    Game.RunUntil(WhenAll({show, View->HideAsync()}), 1);
    EXPECT_FALSE(View->IsVisible());

    Game.RunUntil(View->ShowAsync(), 1);
    const Task<> hide = View->HideAsync();
    Game.Run(0.05);
    Game.RunUntil(WhenAll({hide, View->ShowAsync()}), 1);
    EXPECT_TRUE(View->IsVisible());
    EXPECT_EQ(View->Window()->LocalScale(), Vec3(1));
}

TEST_F(ViewsTest, APopupWithABackdropTakesItsPictureFirst) {
    const Ref<SceneObject> backdrop = NewObject("Backdrop", &View->Tm());
    const Ref<RawImage> still = backdrop->Add<RawImage>();
    backdrop->Add<UIScreenTexture>();
    const Task<> show = View->ShowAsync();
    // The picture is taken before the view appears, since otherwise the view would be in its own
    // backdrop.
    EXPECT_FALSE(View->IsVisible());
    Game.RunUntil(show, 1);
    EXPECT_TRUE(backdrop->IsActive() && still->Texture());
}

TEST_F(ViewsTest, ThoseThatStayOnTopCoverLaterOnes) {
    const auto flag = [&] { return Place("View - Flag")->Find<FlagView>(); };
    const Ref<FlagView> c = flag(), b = flag(), a = flag();
    const auto isOrder = [](Ref<FlagView> low, Ref<FlagView> middle, Ref<FlagView> high) {
        return low->Tm().SiblingIndex() < middle->Tm().SiblingIndex() &&
               middle->Tm().SiblingIndex() < high->Tm().SiblingIndex();
    };
    // Showing moves a view above the others, but not above one that stays on top. So c passes a
    // and stops below b, and the second show of a changes nothing because a is still visible: a,
    // c, b.
    a->ShowAsync().Result();
    b->ShowAsync(UIShowFlags::StayOnTop).Result();
    c->ShowAsync().Result();
    a->ShowAsync().Result(); // it is there already
    EXPECT_TRUE(isOrder(a, c, b));
    // Hiding b ends its right to stay on top, so a passes it when it is shown again: c, b, a.
    b->HideAsync().Result();
    a->HideAsync().Result();
    a->ShowAsync().Result();
    EXPECT_TRUE(isOrder(c, b, a));
}

TEST_F(ViewsTest, ALoadedViewIsThereOnceAndCanBeLetGo) {
    ViewManager& views = Game.Get<ViewManager>();
    while (Assets::Turn().HasEnded()) continue; // uses up this frame's time for loading
    // The second call comes while the first is still loading. Both must give the same view, with
    // only one object in the layer.
    const Task<Ref<FlagView>> first = views.LoadViewAsync<FlagView>(), second = views.LoadViewAsync<FlagView>();
    EXPECT_FALSE(first.HasEnded());
    const Ref<FlagView> flag = Game.RunUntil(first);
    EXPECT_EQ(Game.RunUntil(second), flag);
    EXPECT_EQ(flag->Tm().Parent(), &Game.Get<UIRootView>().OverlayLayer());
    EXPECT_EQ(flag->Tm().Parent()->Object().FindBelow<FlagView>().size(), 1u);
    EXPECT_FALSE(flag->IsVisible());

    // Watches the template without keeping it alive, as the shared pointer is gone at the end of
    // this statement. Once the view is unloaded, nothing else may hold the template.
    const std::weak_ptr<const Template> layout = std::shared_ptr<const Template>(Assets::Get<Template>("View - Flag"));
    EXPECT_FALSE(layout.expired());
    views.UnloadView<FlagView>();
    EXPECT_TRUE(layout.expired());
    const Ref<FlagView> next = Game.RunUntil(views.LoadViewAsync<FlagView>());
    Game.Run(0.1);
    EXPECT_TRUE(next && !flag);
}

} // namespace Samples
