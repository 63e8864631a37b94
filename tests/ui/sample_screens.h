/*
 * Gives the screen tests a real game with screens of their own: a window with a view and a record,
 * bare screens whose transitions a test supplies as functions, and an installer that binds them.
 * The ScreensTest fixture registers the types and adds the installer's scene to the island's scene
 * set before the game starts. SetUp then hides what the game has shown and places the cargo view,
 * so a test begins with an empty stack.
 */
#pragma once

#include "engine/scene/behaviour_type.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/ui_window.h"

namespace Samples {

using namespace Engine;

// A window as features write them.

class CargoView : public UIPopupView {
public:
    Ref<Button> Take;
};

// A test can keep a shared pointer to the record it passes in and read Taken from it afterwards.
struct Cargo {
    std::string Name;
    int Taken = 0;
    bool IsStuck = false; // its hide fails
};

class CargoScreen : public UIWindow<CargoView, Cargo>, public IAnalyticsScreenName {
public:
    std::string ScreenName() const override { return Arguments().Name; }
    using UIScreen::WhileShown;

private:
    void OnShow() override {
        View().SetTitleText(Arguments().Name);
        // Listen ends with the showing: tests raise OnClick after a hide and expect Taken to stay
        // as it was.
        Listen(View().Take->OnClick, [this] { ++Arguments().Taken; });
    }
    void OnHide() override {
        if (Arguments().IsStuck) throw Error("stuck");
    }
};

// Screens without a view, whose transitions the test decides.
class Bare : public UIScreen {
public:
    std::function<Task<>(CancellationToken whileShown)> Show;
    std::function<Task<>()> Hide;
    int Shows = 0, Hides = 0;

private:
    // Counted before the function is called, so a transition that fails or is cut short counts
    // too. Without a function the task returned has already ended.
    Task<> ShowAsync() override { return ++Shows, Show ? Show(WhileShown()) : Task<>(); }
    Task<> HideAsync() override { return ++Hides, Hide ? Hide() : Task<>(); }
};
// Separate types because screens are bound and looked up by type; of the three, Deck carries the
// main screen mark.
struct Deck : Bare, IMainScreen {};
struct Hold : Bare {};
struct Mast : Bare {};

class SampleInstaller : public Behaviour, public IInstaller {
    void Install(Container& mission) override {
        BindScreen<CargoScreen>(mission);
        BindScreen<Deck>(mission);
        BindScreen<Hold>(mission);
        BindScreen<Mast>(mission);
    }
};

// The real game, with these screens in its mission.
class ScreensTest : public testing::Test {
protected:
    explicit ScreensTest(const RealGame::Options& options = {}) : Game(options) {
        Game.AddTypes([](TypeRegistry& types) {
            BehaviourType<CargoView, UIPopupView>(types, "Samples.CargoView").Field("Take", &CargoView::Take);
            BehaviourType<SampleInstaller>(types, "Samples.SampleInstaller");
        });
        // Samples is loaded with the island's other scenes, and its one object runs the installer.
        Game.AddContent("scene-sets/Island_1.json", R"({"scenes": ["Shore_1", "Works_1", "Samples"]})");
        Game.AddContent("scenes/Samples.json", R"({"objects": [{"with": [{"type": "SampleInstaller"}]}]})");
        Game.AddContent(
            "layouts/CargoView.json", R"({"object": {"name": "CargoView", "layer": "UI", "rect": {"fill": true},
            "with": [{"type": "CargoView", "_closeableView": ".", "_titleView": "."}, {"type": "TitleWidget"},
                     {"type": "CloseableWidget", "_closeButtons": ["_window/Close"]},
                     {"type": "UIPopupViewAnimation", "_show": "WindowIn", "_hide": "WindowOut", "_fadeIn": "ShadeIn", "_fadeOut": "ShadeOut"}],
            "children": [
              {"name": "_shade", "rect": {"fill": true}, "with": [{"type": "Image"}]},
              {"name": "_window", "rect": {"size": [900, 900]}, "children": [
                {"name": "_lbTitle", "rect": {"anchor": "top"}, "with": [{"type": "Label"}, {"type": "Localize"}]},
                {"name": "Close", "rect": {"anchor": "top-right"}, "with": [{"type": "Image"}, {"type": "Button"}]},
                {"name": "Take", "rect": {"anchor": "bottom-left", "size": [300, 150]},
                 "with": [{"type": "Image"}, {"type": "Button"}, {"type": "UIButton"}]}]}]}})");
    }

    void SetUp() override {
        Game.Start();
        Game.RunUntil(Screens().HideAllScreensAsync());
        // Touches stay blocked for a moment after a lock ends, and this lets that pass.
        Game.Run(0.2);
        // Placed after the start, since the root view and the template come from the running game.
        View = Place("CargoView")->Find<CargoView>();
    }

    Ref<SceneObject> Place(const std::string& layout) {
        return Copy(Assets::Get<Template>(layout), &Game.Get<UIRootView>().MainLayer());
    }
    ScreenManager& Screens() { return Game.Get<ScreenManager>(); }
    ScreenLocker& Locker() { return Game.Get<ScreenLocker>(); }
    std::string Stack() { return ToText(Screens()); }

    RealGame Game;
    Ref<CargoView> View;
};

} // namespace Samples
