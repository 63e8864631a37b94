#pragma once

#include "app/game.h"
#include "app/scratch_folder.h"
#include "base/time/manual_time.h"
#include "engine/drawing/drawing.h"
#include "engine/input/touch.h"
#include "engine/window.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/play_session.h"
#include "harness/shortcuts/passed_tutorial.h"
#include "harness/shortcuts/unasked_windows.h"

#include <optional>

template <class T> T& Service() { return Engine::Scenes::Services()->Get<T>(); }

// The game in a window of a phone's shape, drawn without a graphics card. Its frames follow each other at once.
class RunningGame {
public:
    // Each frame is finished when this returns.
    void Step() {
        _loop.Step();
        _window.Show(_time);
    }

    // The same without the window, whose picture costs more than all else.
    void StepUnseen() {
        _loop.Step();
        _time.Sleep(1.0 / 60);
    }

    void Play(int seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) StepUnseen();
    }

    void RunUntil(const Vantor::Task<>& task) {
        while (!task.HasEnded()) Step();
        task.Result();
    }

    void Start() {
        _game.emplace(_loop, Vantor::DataFolder(_folder.Path), Client::Game::Additions{{}, BindPassedTutorial});
        Vantor::Container& project = *Engine::Scenes::ProjectServices();
        _sessions = project.Get<Client::PlaySession>().Started.Subscribe([&project](bool) {
            KeepWelcomeAway(project);
            KeepOffersAway(project);
        });
        while (!_game->HasStarted()) Step();
    }

    void LoadAgain() { RunUntil(Service<Client::MissionChangeController>().RestartGameAsync()); }

    void StartDrawing() { _drawing.emplace(_loop); }
    void StopDrawing() { _drawing.reset(); }
    const std::filesystem::path& Folder() const { return _folder.Path; }

private:
    Vantor::ManualTime _time;
    Vantor::FrameLoop _loop{_time};
    Engine::Touch _touch{_loop};
    Engine::Window _window{_loop, _touch, Engine::Screen::Memory};
    std::optional<Engine::Drawing> _drawing{std::in_place, _loop};
    const Client::ScratchFolder _folder;
    std::optional<Client::Game> _game;
    Vantor::Subscription _sessions;
};
