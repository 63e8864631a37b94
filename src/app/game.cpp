#include "app/game.h"

#include "app/initialize_state.h"
#include "app/types.h"
#include "engine/app.h"

namespace Client {

Game::Types::Types() { DescribeTypes(*this); }

Game::Game(FrameLoop& loop, const DataFolder& data) : _loop(loop), _data(data), _scenes(loop, _types) {
    _services->BindInstance(_data).AsSelf();
    _services->Install(_installers.All());
    _services->Start();
    _start = _services->Get<GameStateMachine>().EnterAsync<InitializeState>(_services->Lifetime());
}

Game::~Game() {
    Engine::App::Quitting.Raise();
    _services.reset();
    _loop.EndFlows();
}

bool Game::HasStarted() const {
    if (!_start.HasEnded()) return false;
    _start.Result();
    return true;
}

} // namespace Client
