#pragma once

#include "app/installers.h"
#include "engine/scene/scenes.h"
#include "harness/mission_run.h"
#include "harness/surroundings/test_content.h"

#include <optional>

// The works of one island without a picture: the real definitions, services, save and logic systems, in the plain scene
// of works_scene.h. An hour of play takes seconds.
//
//     WorksGame game({.Island = 2});
//     game.Start();
//     game.Give(GameResourceId::SoftCurrency, 1000);
//     game.Stock("SortingPoint_01@0", "Unsorted", 3);
//     game.Slot("Shredder_01").Add<COpened>();
//     game.Run(600);                                    // all that a MissionRun does
//     game.Restart();
//     EXPECT_GT(game.Coins(), 1000);
//
// The test fails for error lines that it has not taken.
class WorksGame : public MissionRun {
public:
    struct Options {
        int Island = 1;
        std::uint64_t Seed = 1;
    };

    WorksGame() : WorksGame(Options()) {}
    explicit WorksGame(const Options& options);
    virtual ~WorksGame();

    // The program's life. It saves by itself, as the game does. After Start the systems are initialized, and no frame
    // has run yet.
    void Start();
    void Quit(); // with a last save
    void Die();  // without
    void Restart() {
        Quit();
        Start();
    }

    // For the starts to come
    int Island;                                                    // from 1
    TestContent Content;                                           // the game's, until a test adds its own
    std::function<void(Vantor::Container& project)> BeforeLoading; // the save has been read, and can be changed

    void AddContent(const std::string& file, const std::string& text) { Content.Add(file, text); }

    Vantor::Container& Services() override { return *Engine::Scenes::Services(); }

private:
    void LoadProfile();
    void LoadMission();

    Vantor::TypeRegistry _types;
    std::optional<Engine::Scenes> _scenes;
    std::optional<Client::ProjectInstallers> _installers;
    Vantor::Container::Owner _project;
};
