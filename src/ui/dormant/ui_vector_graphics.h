#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/drawing/surfaces/texture.h"

namespace Vantor {

// The base of graphics that draw themselves from upright rectangles, plain or with a texture.
class UIVectorGraphics : public Engine::Graphic {
public:
    static void Describe(TypeRegistry& types);

    const Engine::Asset<Engine::Texture>& Texture() const { return _texture; }
    void SetTexture(Engine::Asset<Engine::Texture> texture) { Set(_texture, std::move(texture)); }

protected:
    // Fills the empty mesh. `lt` and `rb` are the left top and the right bottom corner of the object's rectangle.
    virtual void DoRenderVertices(Engine::Triangles& mesh, Vec2 lt, Vec2 rb) = 0;

    // Between two opposite corners, in one colour or with one for each corner.
    static void AddQuad(Engine::Triangles& mesh, Vec2 lt, Vec2 rb, Vec2 uvLT, Vec2 uvRB, Vantor::Color color);
    static void AddQuad(Engine::Triangles& mesh, Vec2 lt, Vec2 rb, Vec2 uvLT, Vec2 uvRB, Vantor::Color cLT,
        Vantor::Color cRT, Vantor::Color cLB, Vantor::Color cRB);

private:
    void Build(Engine::GraphicMesh& mesh) final;

    Engine::Asset<Engine::Texture> _texture;
};

} // namespace Vantor
