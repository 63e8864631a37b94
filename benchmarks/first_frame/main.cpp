#include "app/even_time.h"
#include "app/game.h"
#include "app/scratch_folder.h"
#include "engine/drawing/drawing.h"
#include "engine/input/touch.h"
#include "engine/window.h"
#include "framework/flow/loading_screen.h"

#include <epoxy/gl.h>

#include <string_view>

using namespace Client;
using namespace Engine;

// Ends as soon as there is a picture: `first_frame window` with that of a window that is merely cleared,
// `first_frame island` with that of the first island.
int main(int count, char** arguments) {
    EvenTime time;
    FrameLoop loop(time);
    Touch touch(loop);
    Window window(loop, touch, Screen::Memory);
    if (count < 2 || arguments[1] != std::string_view("island")) {
        glClear(GL_COLOR_BUFFER_BIT);
        window.Show(time);
        std::_Exit(0); // what follows has nothing to do with the start
    }

    const Drawing drawing(loop);
    const ScratchFolder folder;
    Game game(loop, DataFolder(folder.Path));
    const auto& loadingScreen = game.Services().Get<ILoadingView>();
    while (!Scenes::IsLoaded("Shore_1") || loadingScreen.IsVisible()) {
        loop.Step();
        window.Show(time);
        game.HasStarted(); // or never will
    }
    remove_all(folder.Path);
    std::_Exit(0);
}
