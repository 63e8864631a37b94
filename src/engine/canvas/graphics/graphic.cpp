/*
 * Keeps what a graphic looks like as a mesh in its own space and notes when that is out of date.
 * Changes only set marks: one for a mesh to be built again, one for a place to be worked out
 * again. The canvas picture reads both during its update and calls for the building then, so
 * several changes in a frame cost one build. Effects on the object then rework the mesh, before
 * its bounds are measured.
 */
#include "engine/canvas/graphics/graphic.h"

#include "base/log.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/layout/layout.h"
#include "engine/scene/behaviour_type.h"

#include <limits>
#include <numeric>

namespace Engine {

void Graphic::Describe(TypeRegistry& types) {
    BehaviourType<Graphic>(types, "Engine.Graphic")
        .Field("_color", &Graphic::_color)
        .Field("_material", &Graphic::_material)
        .Field("_takesInput", &Graphic::_takesInput);
}

void EmptyGraphic::Describe(TypeRegistry& types) { BehaviourType<EmptyGraphic, Graphic>(types, "Engine.EmptyGraphic"); }

void Graphic::SetColor(const Vantor::Color& color) { Set(_color, color); }

// Materials

static const std::shared_ptr<const Material>& UsualMaterial() {
    // One shared object for all, since graphics are only joined when their materials are the same
    // by address.
    static const std::shared_ptr<const Material> usual = std::make_shared<Material>("text");
    return usual;
}

const Material& Graphic::Surface() const { return _given ? *_given : _material ? *_material : *UsualMaterial(); }

std::shared_ptr<const Material> Graphic::Material() const {
    if (_given) return _given;
    return _material ? std::shared_ptr<const Engine::Material>(_material) : UsualMaterial();
}

void Graphic::SetMaterial(std::shared_ptr<const Engine::Material> material) {
    if (material == _given) return;
    _given = std::move(material);
    _hasMoved = true; // to others of its kind
    SetVerticesDirty();
}

// Its place on the canvas

void Graphic::OnEnable() {
    Rect().AddListener(*this);
    // Movements are not heard while it is disabled, so the old place may be wrong.
    _hasMoved = true;
    Canvas::ChangedBelow(Object());
}

void Graphic::OnDisable() {
    Tm().RemoveListener(*this);
    Canvas::ChangedBelow(Object());
}

void Graphic::SetVerticesDirty() {
    _isBuilt = false;
    // The layout is told as well, because other content can mean another size.
    Layout::ContentChanged(Tm());
}

void Graphic::BuildAnew() {
    _mesh.Vertices.clear();
    _mesh.Indices.clear();
    _mesh.Picture.reset();
    _mesh.Letters.reset();
    _mesh.Rim = {};
    _isBuilt = true; // even if it fails: it would do so again
    try {
        Build(_mesh);
        Modify();
    } catch (...) {
        Log::Exception("the looks of " + Object().FullPath());
    }

    const float picture = _mesh.Picture ? float(CornerPart::Picture) : float(CornerPart::Plain);
    // Without corners the box stays inside out, from infinity to minus infinity, and so passes as
    // lying within others.
    Vec2 min(std::numeric_limits<float>::infinity()), max = -min;
    for (Vertex& vertex : _mesh.Vertices) {
        // Picture corners without a picture become plain ones, which also keeps the rim from
        // moving them.
        if (vertex.Normal.x == float(CornerPart::Picture)) vertex.Normal.x = picture;
        min = glm::min(min, Vec2(vertex.Position));
        max = glm::max(max, Vec2(vertex.Position));
    }
    _bounds = {{min, 0}, {max, 0}};
}

void Graphic::Modify() {
    for (const Ref<IMeshEffect>& effect : Object().FindAll<IMeshEffect>()) {
        if (!dynamic_cast<const Behaviour&>(*effect).IsActive()) continue;
        std::vector<Vertex> triangles;
        // Writes shared corners out: a rectangle with 4 corners and 6 indices becomes 6 corners.
        for (const std::uint32_t index : _mesh.Indices) triangles.push_back(_mesh.Vertices[index]);
        effect->ModifyMesh(triangles);
        // Drops an unfinished triangle at the end: 8 corners become 6.
        triangles.resize(triangles.size() / 3 * 3);
        _mesh.Vertices = std::move(triangles);
        _mesh.Indices.resize(_mesh.Vertices.size());
        // Plain counting indices make the result a valid mesh again, which the next effect starts
        // from.
        std::iota(_mesh.Indices.begin(), _mesh.Indices.end(), 0);
    }
}

} // namespace Engine
