#include "engine/canvas/graphics/label.h"

#include "engine/scene/behaviour_type.h"

#include <cmath>

namespace Engine {

void Label::Describe(TypeRegistry& types) {
    BehaviourType<Label, Graphic>(types, "Engine.Label")
        .Field("_text", &Label::_text)
        .Field("_size", &Label::_size)
        .Field("_alignment", &Label::_alignment)
        .Field("_wraps", &Label::_wraps)
        .Field("_sprites", &Label::_sprites);
}

void Label::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    SetVerticesDirty();
}

void Label::SetVerticesDirty() {
    _isWritten = false;
    Graphic::SetVerticesDirty();
}

TextStyle Label::Style(float width) const {
    if (!_sprites && _text.find("<sprite") != _text.npos && Assets::Has<SpriteAtlas>("text"))
        _sprites = Assets::Get<SpriteAtlas>("text");
    return {.Size = _size,
        .Width = width,
        .Wraps = _wraps,
        .Alignment = _alignment,
        .Color = Color(),
        .Sprites = _sprites.Get()};
}

const RichText& Label::Written() const {
    if (!std::exchange(_isWritten, true)) _written.Write(_text, Style(Rect().Size().x));
    return _written;
}

Vec2 Label::ContentSize(float width) const {
    if (width == Rect().Size().x) return Size();
    RichText written;
    written.Write(_text, Style(std::isfinite(width) ? width : 0));
    return written.Size();
}

// Where the text begins in the rectangle's own space.
Vec2 Label::Start() const {
    const auto corners = Rect().LocalCorners();
    return {glm::mix(corners[0].x, corners[2].x, ShareOf(_alignment)), (corners[0].y + corners[2].y + Size().y) / 2};
}

bool Label::HasEdge() const { return Surface().NumberOf("_EdgeWidth") > 0 || Surface().ColorOf("_ShadeColor").A > 0; }

void Label::Build(GraphicMesh& mesh) {
    Written().Draw(mesh, Start(), _maxVisible, HasEdge());
    mesh.Letters = Font::Sheet();
    if (_sprites) mesh.Picture = {std::shared_ptr<const SpriteAtlas>(_sprites), &_sprites->Picture()};
}

} // namespace Engine
