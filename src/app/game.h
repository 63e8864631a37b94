#pragma once

#include "app/installers.h"
#include "base/files/data_folder.h"
#include "core/types/types.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/scenes.h"

namespace Client {

// The game from its first loading screen until the player leaves. It lives in the frames of the loop:
//
//     Game game(loop, DataFolder::OfPlayer());
//     while (!loop.Finished()) loop.Step();
//     game.Quit();
class Game {
public:
    // What a test brings along. Its bindings come before those of the installers, and so win.
    struct Additions {
        std::function<void(TypeRegistry&)> Describe;
        std::function<void(Container& project)> Bind;
    };

    Game(FrameLoop& loop, const DataFolder& data, const Additions& additions = {});
    ~Game();

    // Whether the first loading screen has gone. Throws what keeps the game from starting.
    bool HasStarted() const;

    // Saves for the last time; without this call the end does so. Throws what the player has to know when that fails.
    void Quit();

    Container& Services() { return *_services; }

private:
    // What other threads work on is begun first, so that they have the most time.
    struct HeadStart {
        HeadStart();
        Engine::Asset<Engine::SpriteAtlas> LoadingPictures;
    };
    struct Types : TypeRegistry {
        Types();
    };

    FrameLoop& _loop;
    const DataFolder _data;
    const HeadStart _headStart;
    Types _types;
    std::optional<Engine::Scenes> _scenes;
    ProjectInstallers _installers;
    Container::Owner _services = Container::Create();
    Task<> _start;
    bool _hasQuit = false;
};

} // namespace Client
