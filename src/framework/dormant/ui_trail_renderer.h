#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/drawing/surfaces/texture.h"

namespace Vantor {

// Draws a trail behind its object while that moves over a canvas.
class UITrailRenderer : public Engine::Graphic {
public:
    static void Describe(TypeRegistry& types);
    UITrailRenderer() : Graphic(false) {}

private:
    struct Point {
        Vec2 Position; // in the world
        float LifeTime;
    };

    void OnEnable() override;
    void LateUpdate() override;
    void Build(Engine::GraphicMesh& mesh) override;
    void AddCorner(Engine::GraphicMesh& mesh, Vec2 place, Vec2 map, float distance) const;
    void AddCap(Engine::GraphicMesh& mesh, int point, Vec2 side, float distance) const;

    bool _emitting = true;
    float _lifetime = 1; // seconds, for each part of the trail
    float _minVertexDistance = 0.1f;

    // From the object to the end
    std::vector<Vantor::Color> _colorOverDistance;
    std::vector<float> _width{1, 0};
    float _widthScale = 1;

    int _endCapVertices = 0; // that round both ends; without any they are cut off straight
    Engine::Asset<Engine::Texture> _texture;
    float _textureScale = 0; // how much of the texture's width lies between two points

    std::vector<Point> _points; // the oldest first; the last one goes with the object
};

} // namespace Vantor
