/*
 * Checks a loading screen against a view that just stores what it is told. Showing and hiding
 * change the view at once, but their tasks end only after a frame has run.
 */
#include "framework/flow/loading_screen.h"
#include "harness/surroundings/build_version.h"
#include "harness/surroundings/manual_frames.h"

#include <gtest/gtest.h>

using namespace Vantor;

namespace {

struct View : ILoadingView {
    bool IsVisible() const override { return Visible; }
    void SetVisible(bool isVisible) override { Visible = isVisible; }
    void SetVersion(const std::string& text) override { Version = text; }
    void SetProgress(float value) override { Progress = value; }

    // Begins visible and with some progress, so the test can see the constructor hide it and the
    // first ShowAsync reset the progress.
    bool Visible = true;
    std::string Version;
    float Progress = 0.7f;
};

TEST(LoadingScreens, StayAsTheyAreWhenShownAgain) {
    const BuildVersion build(57);
    ManualFrames frames;
    View view;
    LoadingScreen screen(view);
    EXPECT_FALSE(view.Visible);

    const Task<> shown = screen.ShowAsync();
    EXPECT_TRUE(view.Visible);
    EXPECT_EQ(view.Version, "1.4.57 (57)");
    EXPECT_EQ(view.Progress, 0);
    EXPECT_FALSE(shown.HasEnded());
    frames.Run();
    EXPECT_TRUE(shown.HasEnded());

    screen.Report(0.3f);
    // A screen that is already shown needs no frame and keeps its progress at 0.3.
    EXPECT_TRUE(screen.ShowAsync().HasEnded());
    EXPECT_EQ(view.Progress, 0.3f);
    const Task<> hidden = screen.HideAsync();
    EXPECT_FALSE(view.Visible);
    frames.Run();
    EXPECT_TRUE(hidden.HasEnded());
}

} // namespace
