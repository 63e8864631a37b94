/*
 * Sets up a small engine with a screen of a chosen size, loads a scene from JSON and reads back
 * the colour of single pixels. Members are built in the order in which they stand, and the later
 * ones lean on the earlier: the loop needs the time, and window, drawing and scenes need the loop.
 */
#pragma once

#include "base/files/files.h"
#include "base/math/color.h"
#include "engine/app.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/surfaces/picture.h"
#include "engine/floor.h"
#include "engine/input/touch.h"
#include "engine/scene/scenes.h"
#include "engine/window.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <gtest/gtest.h>

// A scene of a test's own that is really drawn, with the game's shaders.
class PictureTest : public testing::Test {
protected:
    explicit PictureTest(glm::ivec2 size) : _usualSize(std::exchange(Engine::App::ScreenSize, size)) {
        Content.Borrow("shaders");
        Engine::DescribeEngine(_types);
    }
    ~PictureTest() override { Engine::App::ScreenSize = _usualSize; }

    void Load(const std::string& objects) {
        // The argument goes between the brackets of the array, so several objects are parted by
        // commas and bring no brackets along.
        Content.Add("scenes/scene.json", R"({"objects": [)" + objects + "]}");
        Engine::Scenes::Load("scene", Engine::LoadMode::Single).Forget();
        Loop.Step();
        Engine::Scenes::Wake();
        Loop.Step();
    }

    // "#RRGGBB", from the upper left corner
    static std::string ColorAt(glm::ivec2 pixel) {
        const Engine::Picture picture = Engine::Picture::OfFrame(Engine::App::ScreenSize);
        return ToText(Vantor::Color::FromBytes(picture.At(pixel.x, pixel.y)));
    }

private:
    // Comes first, so that the new screen size is set before the window and the drawing are built.
    const glm::ivec2 _usualSize;

protected:
    const LogLines Errors;
    TestContent Content;
    Vantor::ManualTime Time;
    Vantor::FrameLoop Loop{Time};

private:
    Vantor::TypeRegistry _types;
    Engine::Touch _touch{Loop};
    Engine::Window _window{Loop, _touch, Engine::Screen::None};
    Engine::Drawing _drawing{Loop};
    Engine::Scenes _scenes{Loop, _types};
};
