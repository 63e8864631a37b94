#pragma once

#include "engine/canvas/canvas.h"
#include "engine/canvas/graphics/image.h"

namespace Vantor {

// Stretches what was laid out for a canvas of one size to the canvas that there is, width and height each by itself.
// Our layouts have to name their size, which is not the default:
//
//     { "type": "UIContentScaler", "_referenceSizeWidth": 1440, "_referenceSizeHeight": 3118 }
class UIContentScaler : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void LateUpdate() override { SetCurrentScale(); }
    void SetCurrentScale();

    Engine::Ref<Engine::Transform> _scalingTransform; // by default its own
    float _referenceSizeWidth = 1125, _referenceSizeHeight = 2436;

    Engine::Ref<Engine::Canvas> _rootCanvas;
};

// Chooses by the shape of the screen whether a canvas keeps its width (0) or its height (1): tablets keep the height.
class UIAspectRatioScaler : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateAspectRatio();

private:
    void OnCreate() override { UpdateAspectRatio(); }

    float _matchWidthOrHeight43 = 1, _matchWidthOrHeight1610 = 0.5f, _matchWidthOrHeight169 = 0; // the nearest holds
    Engine::Ref<Engine::Canvas> _canvasScaler; // by default the one on its object
};

// Repeats the pattern of the RawImage on its object in a fixed size, however large the rectangle is.
class UIRawImageScaler : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override { Tile(); }
    void OnRectChanged() override {
        if (IsActive()) Tile();
    }
    void Tile();

    bool _scaleWidth = true, _scaleHeight = true;
    float _textureWidth = 10, _textureHeight = 10; // of one repeat
};

} // namespace Vantor
