#pragma once

#include <string_view>

namespace Engine {

// A typeface that the game writes in, with what it does differently from its makers.
struct Typeface {
    const char* Name; // as the system knows it

    // Small letters that it writes as a hand does. In print they are small capitals, as high and as bold as the others.
    std::u32string_view Handwritten = {}, Capitals = {};
    float CapitalSize = 1, CapitalWeight = 0; // what makes them so
    std::u32string_view Apart = {};           // characters that keep their distance from any neighbour

    // How a character is drawn.
    struct Form {
        char32_t As;
        float Size = 1;   // of the writing's
        float Weight = 0; // what it is to be drawn bolder than its shape
    };
    constexpr Form FormOf(char32_t character) const {
        const std::size_t place = Handwritten.find(character);
        return place == Handwritten.npos ? Form{character} : Form{Capitals[place], CapitalSize, CapitalWeight};
    }
    constexpr bool IsKerned(char32_t character) const {
        return Apart.find(character) == Apart.npos && Handwritten.find(character) == Handwritten.npos;
    }
};

// The first one that has a character writes it.
inline constexpr Typeface Typefaces[] = {
    {
        .Name = "Comfortaa:bold",
        .Handwritten = U"гдийптцшщ", // its д looks like a Latin g
        .Capitals = U"ГДИЙПТЦШЩ",
        .CapitalSize = 0.65f,
        .CapitalWeight = 0.0195f,
        .Apart = U"0123456789", // it pulls a point so far under them that 9.9 reads as 99
    },
    {.Name = "Noto Sans:bold"},
};

} // namespace Engine
