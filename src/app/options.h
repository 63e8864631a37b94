#pragma once

#include "base/error.h"

#include <glm/vec2.hpp>

#include <filesystem>
#include <optional>

namespace Client {

// The program was started with an option that it does not understand.
class WrongOptionError : public Error {
    using Error::Error;
};

// What the program is asked to do when it is started.
struct Options {
    static Options Read(int count, const char* const* arguments);
    static const char* const Help;

    bool WantsHelp = false;
    bool Offscreen = false;
    std::optional<int> Frames; // after the loading screen; without a number it runs until the player leaves
    std::optional<glm::ivec2> Size;
    std::filesystem::path Picture; // empty: none is saved
};

} // namespace Client
