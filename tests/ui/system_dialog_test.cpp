/*
 * Drives the system dialog inside a running game, where each test makes its own RealGame. A call
 * that opens a dialog or message returns a task at once, and the answer comes only after game time
 * has passed. So the tests keep the task, run the game, act as a player would and then look at the
 * result or the screen. The pause of 0.6 seconds before most actions matters, because a touch that
 * comes during the opening is not taken as an answer.
 */
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "engine/text/texts.h"
#include "framework/flow/loading_screen.h"
#include "harness/real_game.h"
#include "ui/dialog/system_dialog_screen.h"

#include <set>

using namespace Vantor;

namespace {

constexpr auto Body = "Window/SystemDialog/PurchaseFailed", Title = "Window/SystemDialog/PurchaseFailedTitle";
constexpr auto Cross = "SystemDialogView/../Close", Confirm = "SystemDialogView/../_uiButton";
// A point on the screen outside the window. A tap here cancels a dialog but does nothing to a
// message.
const Vec2 Beside(20, 20);

std::string ShownTitle() { return RealGame::Text("SystemDialogView/../Head"); }

} // namespace

TEST(SystemDialog, AnswersOkOnlyForItsButton) {
    RealGame game({.Language = "Russian"});
    game.Start();
    ScreenManager& screens = game.Get<ScreenManager>();
    // Opens a new dialog for each case, so that no case sees the answer of another. The act runs
    // after the pause, and the task then has one second to end.
    const auto answerTo = [&](const std::function<void()>& act) {
        const Task<SystemDialogResult> answer = ShowSystemDialogAsync(screens, Body);
        game.Run(0.6);
        act();
        return game.RunUntil(answer, 1);
    };
    // The dialog was opened with a body only, so the title and the button fall back to their
    // default texts.
    const auto confirm = [&] {
        EXPECT_EQ(ShownTitle(), Engine::Texts::Find("Window/SystemDialog/DefaultTitle"));
        EXPECT_EQ(game.Text(Confirm), "Хорошо");
        game.Picture("system-dialog");
        game.Tap(Confirm);
    };
    using enum SystemDialogResult;
    EXPECT_EQ(answerTo(confirm), Ok);
    EXPECT_EQ(answerTo([&] { game.Tap(Cross); }), Cancel);
    EXPECT_EQ(answerTo([&] { game.Tap(Beside); }), Cancel);
    EXPECT_EQ(answerTo([&] { game.Back(); }), Cancel);
    // When code hides the screen without any choice by the player, the waiting caller still gets
    // an answer.
    EXPECT_EQ(answerTo([&] { screens.HideAsync<SystemDialogScreen>().Forget(); }), Cancel);

    // Without its screen the dialog cannot open. The caller must get Cancel all the same, and
    // exactly one error is reported.
    screens.Unregister(game.Get<SystemDialogScreen>());
    EXPECT_EQ(answerTo([] {}), Cancel);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
}

TEST(SystemDialog, AMessageLiesOverTheLoadingScreenAndNeedsNoMission) {
    RealGame game;
    game.Start();
    game.RunUntil(game.Get<LoadingScreen>().ShowAsync());
    game.Get<LoadingScreen>().Report(0.6f);
    // Takes the scene away, so that the message has to work with nothing but the user interface.
    Engine::Scenes::Unload();
    const Task<> message = ShowSystemMessageAsync(game.Get<ScreenManager>(), Body, Title);
    game.Run(0.6);
    EXPECT_EQ(ShownTitle(), "That did not work");
    EXPECT_FALSE(game.IsShown(Cross));
    game.Picture("system-message");

    // A message has no Cancel, so neither the back key nor a tap beside it may end the task. Only
    // the button does.
    game.Back();
    game.Tap(Beside);
    game.Run(0.6);
    EXPECT_FALSE(message.HasEnded());
    game.Tap(Confirm);
    game.RunUntil(message, 1);
    EXPECT_EQ(game.Get<ViewManager>().GetLayerTransform(UIViewLayer::LoadingScreen).ChildCount(), 0);
}

TEST(SystemDialog, ATapThatComesBeforeItIsThereIsNoAnswer) {
    RealGame game;
    game.Start();
    const Task<SystemDialogResult> answer = ShowSystemDialogAsync(game.Get<ScreenManager>(), Body);
    game.RunUntil([] { return RealGame::IsShown("SystemDialogView"); });
    // Only 0.05 seconds after the view appears, so the tap falls into its opening.
    game.Run(0.05);
    game.Tap(Beside);
    game.Run(0.6);
    ASSERT_FALSE(answer.HasEnded());
    game.Tap(Confirm);
    EXPECT_EQ(game.RunUntil(answer, 1), SystemDialogResult::Ok);
}

TEST(SystemDialog, TellsThePlayerOfAnOlderBuildItsNewsOnceAndInFrontOfTheIsland) {
    RealGame game;
    game.Start();
    // The first run ends before the definition is added, so the launch below is the first that can
    // find the news.
    game.Quit();
    game.AddContent("definitions/UpdateActionDefinition.json", R"({
        "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition",
        "items": [{"$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "id": "news", "actions": [
            {"$type": "Vantor.Client.UpdateActions.Definitions.Actions.ShowDialogUpdateActionDef",
             "descTerm": "Window/SystemDialog/PurchaseFailed", "titleTerm": "Window/SystemDialog/PurchaseFailedTitle",
             "buttonTerm": "Window/Order/AcceptOrder"},
            {"$type": "Vantor.Client.UpdateActions.Definitions.Actions.ShowDialogUpdateActionDef",
             "descTerm": "Window/SystemDialog/PurchaseFailed"}]}]})");
    game.Launch();
    game.Picture("launch"); // from here on, backdrops are really taken
    game.RunUntil([] { return RealGame::IsShown("SystemDialogView"); });
    game.Run(0.6);
    EXPECT_FALSE(game.Get<ILoadingView>().IsVisible());
    EXPECT_EQ(ShownTitle(), "That did not work");
    EXPECT_EQ(game.Text(Confirm), "Accept");

    Engine::Camera::Main()->SetEnabled(false); // the backdrop stands in for the island
    game.Run(0.1);
    const Engine::Picture picture = game.Picture("news");
    std::set<Engine::Picture::Pixel> colours;
    // Reads one row of pixels at three quarters of the picture's height. With the camera off, more
    // than five colours there cannot come from a plain fill.
    for (int x = 0; x < picture.Size().x; ++x) colours.insert(picture.At(x, picture.Size().y * 3 / 4));
    EXPECT_GT(colours.size(), 5u);

    game.Tap(Confirm);
    game.Run(1);
    // The second dialog names no button text and so shows the default one.
    EXPECT_EQ(game.Text(Confirm), Engine::Texts::Find("Window/SystemDialog/DefaultBt"));
    // The second dialog is never answered, yet it must not come back after the restart.
    game.Restart(); // with the second one open
    game.Run(1);
    EXPECT_FALSE(game.IsShown("SystemDialogView"));
}
