#pragma once

#include "engine/floor.h"
#include "engine/scene/scenes.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <gtest/gtest.h>

#include <string>

// Scenes of a test's own, with its own content and frames that it drives by hand. Nothing is drawn.
class SceneTest : public testing::Test {
protected:
    SceneTest() { Engine::DescribeEngine(Types); }

    // Shows a scene of these objects, alive.
    void Show(const std::string& objects) {
        Content.Add("scenes/Scene.json", R"({"objects": [)" + objects + "]}");
        Engine::Scenes::Load("Scene", Engine::LoadMode::Single).Forget();
        Frames.Run();
        Engine::Scenes::Wake();
    }

    TestContent Content;
    Vantor::TypeRegistry Types;
    ManualFrames Frames;

private:
    Engine::Scenes _scenes{Frames.Loop, Types};
};
