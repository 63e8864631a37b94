#pragma once

#include "app/installers.h"
#include "base/math/big_int.h"
#include "economy/finance/resources/game_resource_id.h"
#include "ecs/contexts/game_context.h"
#include "engine/scene/scenes.h"
#include "harness/content.h"
#include "harness/test_run.h"

#include <optional>

// The works of one island without a picture: the real definitions, services, save and logic systems, in the plain scene
// of works_scene.h. An hour of play takes seconds.
//
//     WorksGame game({.Island = 2});
//     game.Start();
//     game.Give(GameResourceId::SoftCurrency, 1000);
//     game.Stock("SortingPoint_01@0", "Unsorted", 3);
//     game.Slot("Shredder_01").Add<COpened>();
//     game.Run(600);                                    // all that a TestRun does
//     game.Restart();
//     EXPECT_GT(game.Coins(), 1000);
//
// Entities do not outlast a restart. The test fails for error lines that it has not taken.
class WorksGame : public TestRun {
public:
    struct Options {
        int Island = 1;
        std::uint64_t Seed = 1;
    };

    WorksGame() : WorksGame(Options()) {}
    explicit WorksGame(const Options& options);
    ~WorksGame();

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

    // Services: those of the mission, else the project's.
    template <class T> T& Get() { return Engine::Scenes::Services()->Get<T>(); }
    QEcs::GameContext& Mission() { return Get<QEcs::GameContext>(); }

    // These throw for what the island does not have.
    QEcs::Entity& Slot(const std::string& id);    // "Shredder_01"
    QEcs::Entity& Storage(const std::string& id); // "Shredder_01@0"
    QEcs::Entity& Vehicle(const std::string& id); // "Boats@0"
    QEcs::Entity& Manager(const std::string& id); // "Wren"

    Vantor::BigInt Coins();
    void Give(const Client::GameResourceId& resource, const Vantor::BigInt& amount);
    void Stock(const std::string& storage, const std::string& good, int units); // beside what lies there

private:
    void LoadProfile();
    void LoadMission();

    Vantor::TypeRegistry _types;
    std::optional<Engine::Scenes> _scenes;
    std::optional<Client::ProjectInstallers> _installers;
    Vantor::Container::Owner _project;
};
