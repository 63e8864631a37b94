/*
 * Makes the glyph of a character when it is first asked for and remembers it in one shared object.
 * A new glyph comes from the first face that has the character; its drawing becomes a distance
 * field and gets a place on the sheet, which the glyph stores as map coordinates. The sheet's
 * points stay in memory, while its texture lives as long as somebody holds it. Kerning is worked
 * out once per pair in the same way.
 */
#include "engine/text/font.h"

#include "base/log.h"
#include "engine/drawing/surfaces/texture.h"
#include "engine/text/font_face.h"
#include "engine/text/typeface.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <optional>
#include <unordered_map>
#include <vector>

namespace Engine {

namespace {

constexpr glm::ivec2 SheetSize = {1024, 1024}; // room for some 400 characters

// Puts shapes side by side in rows.
class Sheet {
public:
    // The upper left corner of the new one; nothing when there is no room left.
    std::optional<glm::ivec2> Add(const Bytes& shape) {
        // A full row ends here, and the next begins below its tallest shape. With 1000 of 1024
        // points used and a height of 38, a shape 40 wide goes to x = 0, 38 further down.
        if (_next.x + shape.Size.x > SheetSize.x) _next = {0, _next.y + std::exchange(_rowHeight, 0)};
        if (_next.y + shape.Size.y > SheetSize.y) return std::nullopt;
        const glm::ivec2 place = _next;
        for (int y = 0; y < shape.Size.y; ++y)
            std::copy_n(&shape.At(0, y), shape.Size.x, &_points.At(place.x, place.y + y));
        _next.x += shape.Size.x;
        _rowHeight = std::max(_rowHeight, shape.Size.y);
        // Without a texture there is nothing to tell: InUse makes the next one from all the
        // points.
        if (const auto texture = _texture.lock()) texture->Changed(place.y, place.y + shape.Size.y);
        return place;
    }

    std::shared_ptr<const Texture> InUse() {
        auto texture = _texture.lock();
        if (!texture) _texture = texture = std::make_shared<GrowingTexture>(SheetSize, _points.Points.data());
        return texture;
    }

private:
    Bytes _points{SheetSize};
    glm::ivec2 _next;
    int _rowHeight = 0;
    std::weak_ptr<GrowingTexture> _texture; // goes before the window does, together with the last text
};

// Everything about the characters so far.
class Writing {
public:
    // Failures are remembered as well, so a character that no face has is logged once. The
    // pointers stay valid as the map grows, since an unordered_map does not move its elements.
    const Glyph* Find(char32_t character) {
        if (character < _usual.size() && _usual[character]) return _usual[character];
        auto known = _glyphs.find(character);
        if (known == _glyphs.end()) known = _glyphs.emplace(character, Make(character)).first;
        const Glyph* glyph = known->second ? &*known->second : nullptr;
        if (character < _usual.size()) _usual[character] = glyph;
        return glyph;
    }

    float Kerning(const Glyph& left, const Glyph& right) {
        // Numbers follow the order of first use, so the table serves the earliest characters. It
        // has 200 * 200 entries; left 3 and right 5 share entry 605.
        if (std::max(left.Number, right.Number) >= KernedCount || left.Face != right.Face) return 0;
        float& kerning = _kerning[left.Number * KernedCount + right.Number];
        if (kerning == Unknown) {
            const Typeface& typeface = Typefaces[left.Face];
            const bool isKerned = typeface.IsKerned(left.Character) && typeface.IsKerned(right.Character);
            kerning = isKerned ? _faces[left.Face].Kerning(left.Character, right.Character) : 0;
        }
        return kerning;
    }

    std::shared_ptr<const Texture> Texture() { return _sheet.InUse(); }

private:
    std::optional<Glyph> Make(char32_t character) {
        const auto face = std::ranges::find_if(_faces, [&](const FontFace& one) { return one.Has(character); });
        if (face == std::end(_faces)) {
            Log::Error("No font has the character {0}", Name(character));
            return std::nullopt;
        }
        Glyph glyph;
        glyph.Character = character;
        // Make runs before its result enters the map, so the first character gets 0. Failed ones
        // use up a number too.
        glyph.Number = static_cast<int>(_glyphs.size());
        glyph.Face = static_cast<int>(face - std::begin(_faces));
        const Typeface::Form form = Typefaces[glyph.Face].FormOf(character);
        // Room for the added weight: twice as much sideways as vertically. At a weight of 0.01 the
        // shape moves 0.02 to the right, and the advance grows by 0.04, the same on both sides.
        const Vec2 aside(2 * form.Weight, form.Weight);
        glyph.Advance = face->Advance(form.As) * form.Size + 2 * aside.x;
        glyph.Weight = form.Weight;
        const FontFace::Drawing drawing = face->Draw(form.As, form.Size);
        // Nothing to draw, so it takes no place on the sheet, but its advance still counts.
        if (drawing.Covered.Points.empty()) return glyph;

        const Bytes shape = DistanceField(drawing.Covered);
        const std::optional<glm::ivec2> place = _sheet.Add(shape);
        if (!place) {
            Log::Error("The font's sheet has no room for {0}", Name(character));
            return std::nullopt;
        }
        // The field has a margin of 6 points on each side, so a drawing at (2, -3) begins at (-4,
        // -9). Without this the shape would stand 6 points off.
        const glm::ivec2 corner = drawing.LowerLeft - DistanceReach;
        glyph.Min = Vec2(corner) / float(FontFace::DrawnSize) + aside;
        glyph.Max = Vec2(corner + shape.Size) / float(FontFace::DrawnSize) + aside;
        glyph.MapMin = Vec2(*place) / Vec2(SheetSize);
        glyph.MapMax = Vec2(*place + shape.Size) / Vec2(SheetSize);
        return glyph;
    }

    static std::string Name(char32_t character) {
        char name[16];
        std::snprintf(name, sizeof name, "U+%04X", static_cast<unsigned>(character));
        return name;
    }

    // In the order of Typefaces, since a glyph's Face is an index into both.
    const FontFace _faces[std::size(Typefaces)] = {FontFace(Typefaces[0].Name), FontFace(Typefaces[1].Name)};
    Sheet _sheet;

    std::unordered_map<char32_t, std::optional<Glyph>> _glyphs;
    // Holds pointers into the map for characters below U+0500; null means not asked for yet, or
    // not to be had.
    std::array<const Glyph*, 0x500> _usual{}; // Latin and Cyrillic are found at once

    static constexpr int KernedCount = 200; // the others stand as they come
    // Marks a pair that has not been worked out, so it has to differ from real kerning, 0
    // included.
    static constexpr float Unknown = 9;
    std::vector<float> _kerning = std::vector(KernedCount * KernedCount, Unknown); // of pairs, by their numbers
};

Writing& Current() {
    static Writing writing;
    return writing;
}

} // namespace

const Glyph* Font::Find(char32_t character) { return Current().Find(character); }
float Font::Kerning(const Glyph& left, const Glyph& right) { return Current().Kerning(left, right); }
std::shared_ptr<const Texture> Font::Sheet() { return Current().Texture(); }

} // namespace Engine
