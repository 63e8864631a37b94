#pragma once

#include "base/math/vector.h"

#include <memory>

namespace Engine {

class Texture;

// A letter, digit or sign. Its lengths are shares of the writing's height, counted from the place of the pen; up is
// positive.
struct Glyph {
    char32_t Character = 0;
    int Number = 0; // in the order of their first use
    int Face = 0;   // the font that it comes from

    float Advance = 0;   // how far the pen moves on
    float Weight = 0;    // what it is to be drawn bolder than its shape
    Vec2 Min, Max;       // around its shape, with room for an outline; equal for a blank
    Vec2 MapMin, MapMax; // the same in the sheet: upper left and lower right corner

    bool IsBlank() const { return Min == Max; }
};

// What the game is written in, by the typefaces of typeface.h. Characters are made when they are needed first.
class Font {
public:
    // Null when no font has the character. The first time, that is logged.
    static const Glyph* Find(char32_t character);

    // What the pen moves between two neighbours, besides the first one's advance: mostly nothing, or a little back.
    static float Kerning(const Glyph& left, const Glyph& right);

    // Of the writing's height. The capitals stand in the middle of a line.
    static constexpr float CapitalHeight = 0.78f, LineHeight = 1.2f;

    // The shapes of all characters, as content/shaders/text.glsl reads them.
    static std::shared_ptr<const Texture> Sheet();
};

} // namespace Engine
