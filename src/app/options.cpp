/*
 * Turns the command line into an Options, in one pass from left to right; what it cannot read
 * throws WrongOptionError. An option given twice keeps its last value, and --help does not end the
 * pass, so a wrong option after it still throws.
 */
#include "app/options.h"

#include "core/text/strings.h"

namespace Client {

namespace {

int ReadNumber(std::string_view text) {
    const std::optional<int> number = Text::ParseNumber<int>(text);
    // An empty optional compares as less than any number, so text that is no number fails here
    // just as 0 and -5 do.
    if (number > 0) return *number;
    throw WrongOptionError(Text::Format("'{0}' is not a number above 0", text));
}

glm::ivec2 ReadSize(std::string_view text) {
    const std::size_t cross = text.find('x');
    if (cross == text.npos) throw WrongOptionError(Text::Format("'{0}' is not a size such as 540x1170", text));
    return {ReadNumber(text.substr(0, cross)), ReadNumber(text.substr(cross + 1))};
}

} // namespace

const char* const Options::Help = R"(./play [OPTION...]

  --offscreen     draw in memory, without a window; each frame takes 1/60 s of game time, however long it needs,
                  and a logged error makes the program end with 1
  --frames N      stop N frames after the game has been loaded
  --picture FILE  save the last frame as a PNG
  --size WxH      size of the window, such as 540x1170; the picture in it keeps a shape between 9:16 and 9:19.5
  --help          show this list
)";

Options Options::Read(int count, const char* const* arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        const auto value = [&]() -> std::string_view {
            // Moves the loop's own index, so the value is not read as an option next. Whatever
            // follows is taken, even if it begins with --.
            if (++i == count) throw WrongOptionError(Text::Format("{0} needs a value", option));
            return arguments[i];
        };
        if (option == "--help")
            options.WantsHelp = true;
        else if (option == "--offscreen")
            options.Offscreen = true;
        else if (option == "--frames")
            options.Frames = ReadNumber(value());
        else if (option == "--picture")
            options.Picture = value();
        else if (option == "--size")
            options.Size = ReadSize(value());
        else
            throw WrongOptionError(Text::Format("There is no option '{0}'", option));
    }
    return options;
}

} // namespace Client
