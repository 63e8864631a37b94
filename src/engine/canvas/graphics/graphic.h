#pragma once

#include "base/math/color.h"
#include "engine/assets.h"
#include "engine/canvas/graphics/graphic_mesh.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/scene/scene_object.h"

#include <memory>
#include <vector>

namespace Engine {

// Changes the looks of the graphic on its object, each time that this has been built: cuts it, bends it, paints it.
class IMeshEffect {
public:
    virtual ~IMeshEffect() = default;
    virtual void ModifyMesh(std::vector<Vertex>& triangles) = 0; // three corners each, in drawing order
};

// The base of all that is seen or touched on a canvas: images, texts, areas. It fills the rectangle of its object,
// which stands on or below the canvas.
//
// Setting what is there already costs nothing, so screens may refresh their graphics in every frame.
class Graphic : public Behaviour, private IMovementListener {
public:
    static void Describe(TypeRegistry& types);

    RectTransform& Rect() const { return RectTransform::Of(Object()); }

    Vantor::Color Color() const { return _color; }
    void SetColor(const Vantor::Color& color);

    // Graphics without a material of their own share the usual one, and are drawn together.
    std::shared_ptr<const Engine::Material> Material() const;
    void SetMaterial(std::shared_ptr<const Engine::Material> material);

    bool TakesInput() const { return _takesInput; } // whether fingers meet it, or what lies behind it

    // The size that suits what it shows, if that has one, where there is room for so much width.
    virtual Vec2 ContentSize(float /*width*/) const { return Rect().Size(); }

    // For effects, and for graphics with more to set: has it built anew for the next frame.
    virtual void SetVerticesDirty();

protected:
    explicit Graphic(bool takesInput = true) : _takesInput(takesInput) {}

    void OnEnable() override;
    void OnDisable() override;
    void OnRectChanged() override { SetVerticesDirty(); }

    const Engine::Material& Surface() const;

    template <class T> void Set(T& own, T value) {
        if (own == value) return;
        own = std::move(value);
        SetVerticesDirty();
    }

private:
    friend class CanvasPicture;
    virtual void Build(GraphicMesh& mesh) = 0; // which is empty
    void OnMoved() final { _hasMoved = true; }
    void BuildAnew();
    void Modify();

    Vantor::Color _color{1, 1, 1, 1};
    Asset<Engine::Material> _material;
    bool _takesInput;

    std::shared_ptr<const Engine::Material> _given; // in the place of the file's

    GraphicMesh _mesh;
    Box _bounds;
    bool _isBuilt = false;
    bool _hasMoved = true;
};

// Draws nothing, but takes input: the room around a small button, or a part of the screen that swallows touches.
class EmptyGraphic : public Graphic {
public:
    static void Describe(TypeRegistry& types);

private:
    void Build(GraphicMesh&) override {}
};

} // namespace Engine
