/*
 * Builds the game and takes it apart again. The constructor describes the types, binds and starts
 * the services and enters the first state, whose task HasStarted then watches. At the end the
 * services go first, then the flows that are still open, then the scenes, and the types last.
 */
#include "app/game.h"

#include "app/heap.h"
#include "app/states/initialize_state.h"
#include "app/types.h"
#include "base/log.h"
#include "data/save/player_profile_service.h"
#include "engine/app.h"
#include "engine/text/font_face.h"
#include "framework/text/localization_helper.h"

namespace Client {

Game::HeadStart::HeadStart() {
    FetchHeapAhead();
    Engine::FontFace::ListAhead();
    LoadingPictures = Engine::Assets::Get<Engine::SpriteAtlas>("loading"); // the first picture waits for them
}

Game::Types::Types() { DescribeTypes(*this); }

Game::Game(FrameLoop& loop, const DataFolder& data, const Additions& additions)
    : _loop(loop), _data(data), _scenes(std::in_place, loop, _types) {
    if (additions.Describe) additions.Describe(_types);
    if (additions.Bind) additions.Bind(*_services);
    _services->BindInstance(_loop).AsSelf();
    _services->BindInstance(_data).AsSelf();
    _services->Install(_installers.All());
    _services->Start();
    _start = _services->Get<GameStateMachine>().EnterAsync<InitializeState>(_services->Lifetime());
}

Game::~Game() {
    if (!_hasQuit) Engine::App::Quitting.Raise();
    _services.reset();
    for (const std::string& flow : _loop.EndFlows()) Log::Error("This flow never finishes: {0}", flow);
    _scenes.reset();
    FlowMemory::FreeUnused(); // the services, which the last scene objects have kept, go before the types
}

void Game::Quit() {
    // Set before anything here can throw: after a failed save the destructor must not raise
    // Quitting a second time.
    _hasQuit = true;
    Engine::App::Quitting.Raise();
    if (!_services->Get<PlayerProfileService>().Flush())
        throw Error(LocalizationHelper::GetTranslation("Window/SystemDialog/LastSaveFailed"));
}

bool Game::HasStarted() const {
    if (!_start.HasEnded()) return false;
    // Throws what the first state failed with; without this line a failed start would pass for a
    // finished one.
    _start.Result();
    return true;
}

} // namespace Client
