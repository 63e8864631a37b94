#include "../running_game.h"
#include "base/log.h"

#include <chrono>
#include <iostream>
#include <string_view>

// What only a new process can show. `first_frame window` ends with the first picture of an empty window, and
// `first_frame island` with that of the first island. `first_frame first-load` and `first_frame second-load` print how
// many seconds the loading screen has stood.
int main(int count, char** arguments) {
    const std::string_view what = count > 1 ? arguments[1] : "window";
    Vantor::Log::SetFilter(Vantor::LogLevel::Warning);
    RunningGame game;
    if (what != "island") game.Step(); // as in the program, the game's first picture is its loading screen
    auto start = std::chrono::steady_clock::now();
    if (what != "window") game.Start();
    if (what == "second-load") {
        start = std::chrono::steady_clock::now();
        game.LoadAgain();
    }
    std::cout << std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count() << std::endl;
    remove_all(game.Folder());
    std::_Exit(0); // what follows has nothing to do with the start
}
