/*
 * Runs a panorama of four stops while a finger taps the middle of the screen twice a second, and
 * adds up how long each caption is seen. Taps may shorten the whole but not rob a caption of its
 * second.
 */
#include "guides/guide_runner.h"
#include "harness/real_game.h"
#include "tutorial/actions/tutorial_actions.h"

#include <gmock/gmock.h>

#include <map>

using namespace Client;
using namespace testing;

namespace {

class Panorama : public Test, public WithParamInterface<int> {
protected:
    RealGame _game{{.FramesPerSecond = GetParam()}};
};

TEST_P(Panorama, ShowsEachCaptionForASecondToWhomeverTapsOn) {
    _game.Start();
    const std::vector<PanoramaStop> stops{{{}, 0, 1.5f, 0, "", ""},
        {Vec2(0, 27), 0, 1.8f, 0.3f, "Panorama/Everything", ""}, {Vec2(-8, 12), 0, 3, 0.8f, "", ""},
        {Vec2(0, 10), 0, 2, 1.6f, "Panorama/AllGolden", ""}};
    const Task<> panorama = _game.Get<GuideRunner>().RunAsync(std::make_shared<ShowPanoramaAction>(stops));
    const double start = Clock::Real();
    std::map<std::string, double> seen; // captions, and for how long
    double nextTap = start;
    while (!panorama.HasEnded()) {
        if (Clock::Real() >= nextTap) {
            _game.Touch.Press(0, glm::vec2(Engine::App::ScreenSize) / 2.f);
            _game.Touch.Lift(0);
            // Counted from the last due time and not from now, so late frames do not slow the
            // beat.
            nextTap += 0.5;
        }
        _game.Frames().Run();
        if (RealGame::IsShown("PanoramaView/../_caption"))
            seen[_game.Text("PanoramaView/../_lbTitle")] += Clock::RealDelta();
    }
    EXPECT_THAT(seen, SizeIs(2));
    // The tenth below a second allows for one frame at 10 frames per second.
    for (const auto& [caption, seconds] : seen) EXPECT_GT(seconds, 0.9) << caption;
    EXPECT_LT(Clock::Real() - start, 7) << "the taps do hurry it";
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, Panorama, Values(10, 17, 23, 60, 144));

} // namespace
