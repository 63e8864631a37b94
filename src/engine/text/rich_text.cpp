#include "engine/text/rich_text.h"

#include "base/log.h"
#include "engine/text/text_tag.h"

#include <algorithm>
#include <bit>
#include <limits>
#include <optional>
#include <set>
#include <string>

namespace Engine {

namespace {

using Pixel = std::array<std::uint8_t, 4>;

void LogOnce(std::string_view what, std::string_view value) {
    static std::set<std::string> known;
    if (known.insert(std::string(what).append(value)).second) Log::Error("A text has {0} '{1}'", what, value);
}

// Takes the first character off a UTF-8 text. Bytes that are none become U+FFFD.
char32_t TakeCharacter(std::string_view& text) {
    constexpr char32_t broken = 0xFFFD;
    const auto first = static_cast<unsigned char>(text.front());
    const int length = std::countl_one(first); // 0 for ASCII, otherwise that of the character in bytes
    text.remove_prefix(1);
    if (length == 0) return first;
    if (length == 1 || length > 4) return broken;
    char32_t character = first & (0x7F >> length);
    for (int i = 1; i < length; ++i) {
        if (text.empty() || (text.front() & 0xC0) != 0x80) return broken;
        character = character << 6 | (text.front() & 0x3F);
        text.remove_prefix(1);
    }
    return character;
}

// A value that tags change for what stands between them.
template <class T> struct Nested {
    T Now;
    std::vector<T> Outer = {};

    void Begin(T value) { Outer.push_back(std::exchange(Now, value)); }
    void End() {
        if (Outer.empty()) return;
        Now = Outer.back();
        Outer.pop_back();
    }
};

} // namespace

// Writes one text, character by character.
class RichText::Writer {
public:
    Writer(RichText& text, const TextStyle& style)
        : _text(text),
          _style(style),
          _width(style.Wraps && style.Width > 0 ? style.Width : Endless),
          _color{style.Color.ToBytes()},
          _size{style.Size} {}

    void Write(std::string_view text) {
        while (!text.empty()) {
            if (text.front() == '<') {
                if (const auto tag = TextTag::Take(text)) {
                    tag->IsEnd ? End(tag->What) : Begin(*tag);
                    continue;
                }
            }
            const char32_t character = TakeCharacter(text);
            if (character == '\n')
                BeginLine();
            else if (const Glyph* glyph = Font::Find(character))
                AddLetter(*glyph);
        }
        EndLine(_text._characters.size());
    }

private:
    static constexpr float Endless = std::numeric_limits<float>::infinity();
    static constexpr char32_t NoBreak = 0xA0; // the blank that keeps its neighbours in one line
    static constexpr float BoldWeight = 0.03f;
    static constexpr float PictureGap = 0.12f; // of the size: between a picture and a letter that would touch it

    void AddLetter(const Glyph& glyph) {
        if (_last) _pen += Font::Kerning(*_last, glyph) * _size.Now;
        if (!glyph.IsBlank() && EndsWithPicture()) _pen += PictureGap * _size.Now;
        _last = &glyph;
        const float width = (glyph.Advance + _weight.Now) * _size.Now;
        if (!glyph.IsBlank()) MakeRoom(width);
        Add(&glyph, nullptr, width);
        if (glyph.Character == ' ' && !EndsWithAmount())
            _break = _text._characters.size();
        else if (glyph.Character == ' ' || glyph.Character == NoBreak)
            _poorBreak = _text._characters.size();
    }

    // Behind its blank stands what the number counts, or what the picture is for: "12.5 a", "35 goods".
    bool EndsWithAmount() const {
        const std::size_t blank = _text._characters.size() - 1;
        if (blank <= _first) return false;
        const Character& last = _text._characters[blank - 1];
        return last.Picture || (last.Letter->Character >= '0' && last.Letter->Character <= '9');
    }

    void AddPicture(std::string_view name) {
        static const std::map<std::string, SpriteAtlas::Piece> none;
        const auto& pictures = _style.Sprites ? _style.Sprites->Pieces() : none;
        const auto picture = pictures.find(std::string(name));
        if (picture == pictures.end()) return LogOnce("no picture for", name);
        if (_last && !_last->IsBlank()) _pen += PictureGap * _size.Now;
        _last = nullptr;
        const float width = _size.Now * picture->second.Size.x / picture->second.Size.y;
        MakeRoom(width);
        Add(nullptr, &picture->second, width);
    }

    bool EndsWithPicture() const { return _text._characters.size() > _first && _text._characters.back().Picture; }

    void Add(const Glyph* letter, const SpriteAtlas::Piece* picture, float width) {
        const Vec2 place(_pen, letter ? _raise.Now * _size.Now : 0);
        _text._characters.emplace_back(letter, picture, place, width, _size.Now, _weight.Now, _color.Now);
        _pen += width;
    }

    // Begins a new line where this one is too short, as far as that helps.
    void MakeRoom(float width) {
        while (_pen + width > _width && _pen > _indent.Now) Wrap();
    }

    // The last word goes on in a new line; if it began this one, it is parted.
    void Wrap() {
        auto& characters = _text._characters;
        EndLine(_break > _first ? _break : _poorBreak > _first ? _poorBreak : characters.size());
        const float back = (_first < characters.size() ? characters[_first].Place.x : _pen) - _indent.Now;
        for (std::size_t i = _first; i < characters.size(); ++i) characters[i].Place.x -= back;
        _pen = _first < characters.size() ? _pen - back : _indent.Now;
    }

    void BeginLine() {
        EndLine(_text._characters.size());
        MoveTo(_indent.Now);
    }

    void MoveTo(float pen) {
        _pen = pen;
        _last = nullptr;
    }

    // Puts the characters up to `end` into their places. Blanks at the end of a line take no room. The middle of the
    // line is that of its largest letters and of all its pictures.
    void EndLine(std::size_t end) {
        const std::span line = std::span(_text._characters).subspan(_first, end - _first);
        float width = 0, size = 0, letterSize = 0;
        for (const Character& character : line) {
            size = std::max(size, character.Size);
            if (character.IsBlank()) continue;
            width = std::max(width, character.Place.x + character.Width);
            if (character.Letter) letterSize = std::max(letterSize, character.Size);
        }
        if (line.empty()) size = _size.Now;
        if (letterSize == 0) letterSize = size;

        const float height = Font::LineHeight * size;
        const float baseline = -_text._size.y - (height + Font::CapitalHeight * letterSize) / 2;
        for (Character& character : line) {
            character.Place += Vec2(-width * ShareOf(_style.Alignment), baseline);
            if (character.Picture) character.Place.y += (Font::CapitalHeight * letterSize - character.Size) / 2;
        }
        _text._lines.push_back({_first, line.size(), baseline, width});
        _text._size = {std::max(_text._size.x, width), _text._size.y + height};
        _first = end;
    }

    void Begin(const TextTag& tag) {
        using enum TextTag::Kind;
        switch (tag.What) {
        case Colored: return Begin(_color, ColorOf(tag), tag);
        case Sized:
            Begin(_size, tag.Length(_style.Size), tag);
            _size.Now = std::max(_size.Now, 0.f);
            return;
        case Bold: return _weight.Begin(BoldWeight);
        case Raised:
            Begin(_raise, tag.Number("em"), tag);
            _raise.Now = std::clamp(_raise.Now, -0.5f, 0.5f);
            return;
        case Indented: Begin(_indent, tag.Length(_style.Width), tag); return MoveTo(_indent.Now);
        case Sprite: return AddPicture(tag.Value);
        case Styled: return;
        }
    }
    // Where the value cannot be read, things stay as they are up to the tag's end.
    template <class T> static void Begin(Nested<T>& nested, std::optional<T> value, const TextTag& tag) {
        if (!value) LogOnce("a tag with the wrong value", tag.Value);
        nested.Begin(value.value_or(nested.Now));
    }
    void End(TextTag::Kind what) {
        using enum TextTag::Kind;
        switch (what) {
        case Colored: return _color.End();
        case Sized: return _size.End();
        case Bold: return _weight.End();
        case Raised: return _raise.End();
        case Indented: return _indent.End();
        case Sprite:
        case Styled: return;
        }
    }

    // As visible as the text.
    std::optional<Pixel> ColorOf(const TextTag& tag) const {
        std::optional<Color> color = tag.Color();
        if (!color) return std::nullopt;
        color->A *= _style.Color.A;
        return color->ToBytes();
    }

    RichText& _text;
    const TextStyle& _style;
    const float _width;

    Nested<Pixel> _color;
    Nested<float> _size, _weight{0}, _raise{0}, _indent{0};

    std::size_t _first = 0, _break = 0; // where the line began, and where it can end
    std::size_t _poorBreak = 0;         // or has to, where a word would be parted otherwise
    float _pen = 0;
    const Glyph* _last = nullptr;
};

void RichText::Write(std::string_view text, const TextStyle& style) {
    _size = {};
    _lines.clear();
    _characters.clear();
    if (!text.empty()) Writer(*this, style).Write(text);
}

namespace {

// Adds rectangles, `count` of them.
class QuadWriter {
public:
    QuadWriter(Triangles& triangles, std::size_t count)
        : _first(static_cast<std::uint32_t>(triangles.Vertices.size())) {
        triangles.Vertices.resize(triangles.Vertices.size() + 4 * count);
        triangles.Indices.resize(triangles.Indices.size() + 6 * count);
        _corner = triangles.Vertices.end() - 4 * count;
        _index = triangles.Indices.end() - 6 * count;
    }

    // `map` is what it shows: upper left and lower right corner.
    void Add(Vec2 min, Vec2 max, Vec2 mapMin, Vec2 mapMax, Vec3 look, Pixel color) {
        *_corner++ = {{min, 0}, look, {mapMin.x, mapMax.y}, color};
        *_corner++ = {{min.x, max.y, 0}, look, mapMin, color};
        *_corner++ = {{max, 0}, look, {mapMax.x, mapMin.y}, color};
        *_corner++ = {{max.x, min.y, 0}, look, mapMax, color};
        for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) *_index++ = _first + corner;
        _first += 4;
    }

private:
    std::uint32_t _first;
    std::vector<Vertex>::iterator _corner;
    std::vector<std::uint32_t>::iterator _index;
};

} // namespace

// What is drawn, from below.
template <class Visit> void RichText::ForEachRectangle(int count, bool hasEdge, Visit visit) const {
    const std::span visible = std::span(_characters).first(std::clamp(count, 0, static_cast<int>(_characters.size())));
    for (const CornerPart part : {CornerPart::Shade, CornerPart::Edge, CornerPart::Letter}) {
        if (part != CornerPart::Letter && !hasEdge) continue;
        for (const Character& character : visible)
            if (character.Letter && !character.IsBlank()) visit(character, part);
    }
    for (const Character& character : visible)
        if (character.Picture) visit(character, CornerPart::Picture);
}

void RichText::Draw(Triangles& triangles, Vec2 start, int count, bool hasEdge) const {
    std::size_t rectangles = 0;
    ForEachRectangle(count, hasEdge, [&](const Character&, CornerPart) { ++rectangles; });
    QuadWriter quads(triangles, rectangles);
    ForEachRectangle(count, hasEdge, [&](const Character& character, CornerPart part) {
        const auto& [letter, picture, place, width, size, weight, color] = character;
        const Vec2 pen = start + place;
        if (part == CornerPart::Picture) {
            const Vec2 map(picture->Part.x, picture->Part.y), mapSize(picture->Part.z, picture->Part.w);
            quads.Add(pen, pen + Vec2(width, size), map, map + mapSize, {part, size, 0}, {255, 255, 255, color[3]});
        } else {
            quads.Add(pen + letter->Min * size, pen + letter->Max * size, letter->MapMin, letter->MapMax,
                {part, size, weight + letter->Weight}, color);
        }
    });
}

std::vector<float> RichText::Baselines(Vec2 start, int count, bool hasEdge) const {
    std::vector<float> baselines;
    ForEachRectangle(count, hasEdge,
        [&](const Character& character, CornerPart) { baselines.push_back(start.y + character.Place.y); });
    return baselines;
}

} // namespace Engine
