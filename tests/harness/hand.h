#pragma once

#include "engine/canvas/canvas.h"
#include "engine/canvas/pointer.h"
#include "engine/scene/scenes.h"
#include "harness/manual_time.h"

#include <gtest/gtest.h>

// The player's hand. Each of these lets the frames run that it takes.
class Hand {
public:
    Hand(ManualFrames& frames) : Touch(frames.Loop), _frames(frames) {}

    void Tap(glm::vec2 point, int frames = 3) {
        Touch.Press(0, point);
        _frames.Run(frames);
        Touch.Lift(0);
        _frames.Run();
    }

    // The middle of something on a canvas: "/UI/Card/_btBuy". The test fails when something else lies over it.
    void Tap(const char* path) {
        const Engine::RectTransform& rect = Find(path);
        const auto corners = rect.WorldCorners();
        const auto camera = Engine::TopmostCanvas(rect.Object())->Camera();
        const glm::vec2 middle(camera->WorldToScreen((corners[0] + corners[2]) * 0.5f));
        const auto hits = Engine::Pointer::HitsAt(middle);
        if (hits.empty() || !hits[0]->Tm().IsBelow(rect)) {
            ADD_FAILURE() << "Nobody can tap " << path << ": there is "
                          << (hits.empty() ? "nothing to touch" : hits[0]->Object().FullPath());
        }
        Tap(middle);
    }

    // In even steps, one a frame. The finger stays down.
    void Drag(glm::vec2 from, glm::vec2 to, int steps) {
        Touch.Press(0, from);
        _frames.Run();
        for (int i = 1; i <= steps; ++i) {
            Touch.Move(0, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            _frames.Run();
        }
    }

    Engine::Touch Touch;

private:
    static const Engine::RectTransform& Find(const std::string& path) {
        for (const auto& graphic : Engine::Scenes::FindAll<Engine::Graphic>()) {
            for (const Engine::Transform* place = &graphic->Tm(); place; place = place->Parent())
                if (place->Object().FullPath() == path) return dynamic_cast<const Engine::RectTransform&>(*place);
        }
        throw Vantor::KeyNotFoundError("There is no " + path);
    }

    ManualFrames& _frames;
};
