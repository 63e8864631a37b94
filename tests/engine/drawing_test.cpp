#include "base/files.h"
#include "engine/water.h"
#include "engine/window.h"
#include "harness/log_lines.h"
#include "harness/manual_time.h"

#include <epoxy/gl.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <glm/ext/matrix_clip_space.hpp>

using namespace Engine;

namespace {

// Looks straight down on the ground from -1 to 1, with x to the right and z up the picture.
class Drawing : public testing::Test {
protected:
    Drawing() {
        Shader::SetForAll("World", glm::mat4(1));
        Shader::SetForAll("Camera", glm::mat4(1, 0, 0, 0, 0, 0, -0.1f, 0, 0, 1, 0, 0, 0, 0, 0, 1));
        glViewport(0, 0, 32, 32);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    }
    ~Drawing() override { EXPECT_THAT(_errors.Lines, testing::IsEmpty()); }

    static Color At(int x, int y) { return Color::FromBytes(Picture::OfFrame({32, 32}).At(x, y)); }

    ManualTime _time;
    FrameLoop _loop{_time};
    App _app{.ScreenSize = {32, 32}};
    Window _window{_app, _loop, Screen::None};
    LogLines _errors;
};

Triangles Square(float size, float height) { ... }

} // namespace
