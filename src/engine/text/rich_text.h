#pragma once

#include "base/math/color.h"
#include "engine/canvas/graphics/graphic_mesh.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/text/font.h"

#include <span>
#include <string_view>
#include <vector>

namespace Engine {

// Where on its line a text stands.
enum class TextAlignment { Left, Center, Right };
constexpr float ShareOf(TextAlignment alignment) { return static_cast<float>(alignment) / 2; } // from the left

// How a text is written where its tags say nothing else.
struct TextStyle {
    float Size = 40;   // height of the writing
    float Width = 0;   // what there is room for; 0 is as much as it takes
    bool Wraps = true; // goes on in the next line where the room ends
    TextAlignment Alignment = TextAlignment::Center;
    Vantor::Color Color = {1, 1, 1, 1};
    const SpriteAtlas* Sprites = nullptr;
};

// A text in lines, with colours, sizes and small pictures. Tags in it nest, and one that is never closed holds to the
// end:
//
//     <color=#RRGGBB> <color=red>  red, yellow, green, blue, black, grey or white
//     <size=140%> <size=40>        of the text's usual size, or in units
//     <b>                          bolder
//     <sprite name=soft>           a picture of the sprite set, as high as the writing, in the middle of the line
//     <voffset=0.2em>              raises letters by a share of their height, up to one half
//     <indent=5%> <indent=-10>     goes on at that distance from the start of the line, in this and the next ones
//     <style=…>                    means nothing here
//
// Anything else in angle brackets is text. What cannot be shown is left out, and logged once.
//
// A line ends at a blank. One that does not break (U+00A0), or that follows a number or a picture, ends it only where a
// word would be parted otherwise.
//
// Places are counted from the upper end of the line that the text is aligned to, which is its left or right edge or its
// middle; up is positive.
class RichText {
public:
    void Write(std::string_view text, const TextStyle& style);

    Vec2 Size() const { return _size; }

    struct Line {
        std::size_t First, Count; // characters
        float Baseline, Width;
    };
    const std::vector<Line>& Lines() const { return _lines; }

    // Everything that MaxVisible counts: letters, blanks and pictures.
    struct Character {
        const Glyph* Letter = nullptr;
        const SpriteAtlas::Piece* Picture = nullptr;
        Vec2 Place = {}; // of the pen, or of a picture's lower left corner
        float Width = 0, Size = 0;
        float Weight = 0; // what it is thicker than usual
        std::array<std::uint8_t, 4> Color = {};

        bool IsBlank() const { return Letter && Letter->IsBlank(); }
    };
    const std::vector<Character>& Characters() const { return _characters; }

    // Adds what is to be drawn of the first `count` characters, with the text's own start at `start`. Letters get a
    // second and third layer below them when the material gives them an outline or a shade.
    void Draw(Triangles& triangles, Vec2 start, int count, bool hasEdge) const;

    // How high the baseline is below each of the rectangles that Draw adds, for those who bend a text.
    std::vector<float> Baselines(Vec2 start, int count, bool hasEdge) const;

private:
    class Writer;
    template <class Visit> void ForEachRectangle(int count, bool hasEdge, Visit visit) const;

    Vec2 _size;
    std::vector<Line> _lines;
    std::vector<Character> _characters;
};

} // namespace Engine
