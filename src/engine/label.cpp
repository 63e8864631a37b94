/*
 * Lays out a text and draws it as up to two meshes, one for the letters and one for the pictures
 * between them. Changes only mark the layout as old; Written makes it again when the size, the
 * bounds or the drawing next ask for it, so several changes in a row cost one layout.
 */
#include "engine/label.h"

#include "engine/behaviour_type.h"
#include "engine/rect_transform.h"

namespace Engine {

void Label::Describe(TypeRegistry& types) {
    BehaviourType<Label, Renderer>(types, "Engine.Label")
        .Field("_text", &Label::_text)
        .Field("_size", &Label::_size)
        .Field("_color", &Label::_color)
        .Field("_alignment", &Label::_alignment)
        .Field("_wraps", &Label::_wraps)
        .Field("_sprites", &Label::_sprites);
}

void Label::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    Changed();
}

void Label::SetMaxVisible(int count) {
    // The layout stays as it is, because the limit matters only in drawing. Size and Bounds still
    // tell of the whole text.
    if (std::exchange(_maxVisible, count) != count) Refresh();
}

void Label::Changed() {
    _isWritten = false;
    Refresh();
}

const RichText& Label::Written() const {
    if (std::exchange(_isWritten, true)) return _written;
    // The usual atlas is fetched only once a text has a picture in it and nobody has set another.
    // It is then kept for later texts.
    if (!_sprites && _text.find("<sprite") != _text.npos && Assets::Has<SpriteAtlas>("text"))
        _sprites = Assets::Get<SpriteAtlas>("text");
    _written.Write(_text, {.Size = _size,
                              .Width = Rect() ? Rect()->Size().x : 0,
                              .Wraps = _wraps,
                              .Alignment = _alignment,
                              .Color = _color,
                              .Sprites = _sprites.Get()});
    return _written;
}

const RectTransform* Label::Rect() const { return dynamic_cast<const RectTransform*>(&Tm()); }

// Where the text begins in the object's own space.
Vec2 Label::Start() const {
    // The text runs down from here, so half its height above the place puts its middle there: 80
    // high, it goes from 40 to -40.
    if (!Rect()) return {0, Size().y / 2};
    const auto corners = Rect()->LocalCorners();
    // With corners at -50 and 50 and a text 40 high, y is (-50 + 50 + 40) / 2 = 20, and the text
    // ends at -20.
    return {glm::mix(corners[0].x, corners[2].x, ShareOf(_alignment)), (corners[0].y + corners[2].y + Size().y) / 2};
}

void Label::Show(Style style) {
    TextTriangles triangles;
    const bool hasEdge = style.Surface->NumberOf("_EdgeWidth") > 0 || style.Surface->ColorOf("_ShadeColor").A > 0;
    Written().Draw(triangles, Start(), _maxVisible, hasEdge);

    const auto show = [&](std::optional<Mesh>& mesh, Triangles& shape, const Texture& picture) {
        mesh.emplace(std::move(shape));
        // The style points at the mesh, which is why the meshes are members and not locals.
        style.Shape = &*mesh;
        style.Picture = &picture;
        // An empty text, or one with nothing visible yet, needs no drawable.
        if (!mesh->Triangles().Indices.empty()) _things.emplace_back().Show(style, Tm());
    };
    _sheet = Font::Sheet();
    show(_letters, triangles.Letters, *_sheet);
    if (_sprites) show(_pictures, triangles.Pictures, _sprites->Picture());
}

void Label::Put() {
    const Box box = Bounds();
    for (Drawable& thing : _things) thing.Put({glm::mat4x3(Tm().ToWorldMatrix())}, box);
}

Box Label::Bounds() const {
    Box box;
    const Vec2 size = Size(), start = Start();
    // Undoes the alignment: with a share of 0.5, a start at 0 and a width of 200, the left edge is
    // at -100.
    const float left = start.x - size.x * ShareOf(_alignment);
    box.Add({left, start.y - size.y, 0});
    box.Add({left + size.x, start.y, 0});
    return box.In(Tm().ToWorldMatrix());
}

} // namespace Engine
