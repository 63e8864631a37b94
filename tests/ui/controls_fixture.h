/*
 * Gives tests of controls a canvas on which layouts can name the game's own types: the constructor
 * describes these and adds four of the game's real files to the content, before a test loads its
 * layout.
 */
#pragma once

#include "base/files/files.h"
#include "harness/checks/log_lines.h"
#include "harness/screen_test.h"
#include "ui/dormant/floor.h"
#include "ui/floor.h"
#include "ui/input/ui_raycast_redirect.h"

#include <cmath>

// A canvas that knows all controls, with the game's animations and its grey. Error lines that the test leaves in
// `Errors` make it fail.
class ControlsTest : public ScreenTest {
protected:
    ControlsTest() {
        using namespace Vantor;
        for (const auto describe : {DescribeAnimations, DescribeButtons, DescribeControls, DescribeEffects,
                 UIRaycastRedirect::Describe, DescribeLayoutControls, DescribeDormantUI})
            describe(Types);
        for (const char* file : {"configs/UIAnimatorSettings.json", "configs/UIGlobals.json",
                 "materials/greyed-out.json", "materials/text-over-scene.json"})
            Content.Add(file, *Files::ReadText(GameContent / file));
    }
    ~ControlsTest() override {
        // The time scale is set through a static call, so a test that changed it must not pass it
        // on.
        Vantor::Clock::SetTimeScale(1);
        EXPECT_EQ(Errors.Lines, std::vector<std::string>());
    }

    // Sixty frames make a second, so 0.15 runs 9. Rounding keeps a product slightly below a whole
    // number from losing a frame.
    void Run(double seconds) { Frames.Run(static_cast<int>(std::lround(seconds * 60))); }
    static Engine::RectTransform& RectOf(const char* name) { return Engine::RectTransform::Of(ByName::One(name)); }
    static bool IsShown(const char* name) { return RectOf(name).Object().IsActive(); }

    LogLines Errors;
};
