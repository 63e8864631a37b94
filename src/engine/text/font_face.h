#pragma once

#include "engine/text/distance_field.h"

#include <SDL_ttf.h>

#include <memory>

namespace Engine {

// One font of the system. Lengths are shares of the writing's height; up is positive.
class FontFace {
public:
    // By a name like "Comfortaa:bold". Where the system lacks it, the most similar one serves.
    explicit FontFace(const char* name);

    // Has another thread read which fonts the system has. Without that, the first face does.
    static void ListAhead();

    bool Has(char32_t character) const;
    float Advance(char32_t character) const;            // from the place of the pen to that for the next character
    float Kerning(char32_t left, char32_t right) const; // what neighbours add to that

    // A character, drawn with writing that is so many points high, or with a share of them.
    static constexpr int DrawnSize = 40;
    struct Drawing {
        Bytes Covered;
        glm::ivec2 LowerLeft; // from the place of the pen
    };
    Drawing Draw(char32_t character, float share = 1) const;

private:
    struct Library { // in use as long as anybody has one
        Library();
        ~Library();
    } _library;
    std::unique_ptr<TTF_Font, void (*)(TTF_Font*)> _drawn, _measured;
};

} // namespace Engine
