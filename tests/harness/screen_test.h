#pragma once

#include "engine/app.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/input/pointer.h"
#include "engine/floor.h"
#include "engine/scene/scenes.h"
#include "harness/hand.h"
#include "harness/surroundings/test_content.h"

#include <gtest/gtest.h>

// A canvas that fills the screen, 1440 x 3118 units of one pixel each, and the player's hand. Nothing is drawn.
class ScreenTest : public testing::Test {
protected:
    ScreenTest() { Engine::DescribeEngine(Types); }
    ~ScreenTest() override { Engine::App::ScreenSize = _usualSize; }

    // Shows these objects on the canvas "UI", and others beside it.
    void Load(const std::string& objects, const std::string& others = "") {
        Content.Add("scenes/Screen.json",
            R"({"objects": [{"name": "UICamera", "with": [{"type": "Camera", "_width": 1440, "_layers": ["UI"], "_depth": 1}]},
            {"name": "UI", "layer": "UI", "rect": {}, "with": [{"type": "Canvas", "_camera": "/UICamera"}], "children": [)" +
                objects + "]}" + (others.empty() ? "" : ", " + others) + "]}");
        Engine::Scenes::Load("Screen", Engine::LoadMode::Single).Forget();
        while (!Engine::Scenes::IsLoaded("Screen")) Frames.Run();
        Engine::Scenes::Wake();
        Frames.Run();
    }

    // What carries a behaviour and has that name.
    template <class T> static Engine::Ref<T> Find(const std::string& name) {
        for (const Engine::Ref<T>& found : Engine::Scenes::FindAll<T>()) {
            if (found->Object().Name() == name) return found;
        }
        throw Vantor::KeyNotFoundError("There is no " + name);
    }

    // The names of the graphics that a finger meets there, the topmost first.
    static std::vector<std::string> HitsAt(Vantor::Vec2 point) {
        std::vector<std::string> names;
        for (const auto& hit : Engine::Pointer::HitsAt(point)) names.push_back(hit->Object().Name());
        return names;
    }

    const std::filesystem::path GameContent = Vantor::ContentFolder();
    TestContent Content;
    Vantor::TypeRegistry Types;
    ManualFrames Frames;
    Hand Hand{Frames};

private:
    const glm::ivec2 _usualSize = std::exchange(Engine::App::ScreenSize, {1440, 3118});
    Engine::Scenes _scenes{Frames.Loop, Types};
};
