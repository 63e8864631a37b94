#pragma once

#include "base/services/container.h"
#include "engine/drawing/surfaces/picture.h"
#include "harness/hand.h"
#include "harness/mission_run.h"
#include "harness/surroundings/test_content.h"

#include <chrono>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace Client {
class Game;
}
namespace Engine {
class Drawing;
class Window;
} // namespace Engine

// The whole game with its real content, played by a test. docs/testing.md shows more.
//
//     RealGame game({.Language = "Russian"});
//     game.Replace<IAdsPort>(noVideos);
//     game.Start();
//     game.Tap("Shredder_01");               // all that a Hand does
//     game.Tap("UpgradeView/../_btUpgrade");
//     game.Run(600);                         // and a MissionRun
//     game.Picture("upgraded");
//     game.Restart(8h);                      // after a night
//     EXPECT_EQ(game.Text("_lbLevel"), "2");
//
// The test fails for error lines that it has not taken (TakeErrors), for flows that never finish, and for subscriptions
// that are left behind.
class RealGame : public MissionRun, public Hand {
public:
    struct Options {
        std::uint64_t Seed = 1;
        std::string Utc = "2030-05-01 12:00:00";
        glm::ivec2 Screen = {540, 1170};
        std::string Language = "English"; // until the player chooses another
        bool Tutorial = false;            // else the game begins with it passed
        int FramesPerSecond = 60;
    };

    RealGame() : RealGame(Options()) {}
    explicit RealGame(const Options& options);
    virtual ~RealGame();

    // What the test brings along, for every start from now on. Objects must outlive this one.
    void AddContent(const std::string& file, const std::string& text); // "layouts/Sample.json"; also in place of one
    void AddTypes(std::function<void(Vantor::TypeRegistry&)> describe) { _describers.push_back(std::move(describe)); }
    void AddBindings(std::function<void(Vantor::Container& project)> bind) { _binders.push_back(std::move(bind)); }
    // In the place of every service that the project or a mission binds as an I.
    template <class I, class T> void Replace(T& object) {
        AddBindings([&object](Vantor::Container& project) { project.Replace<I>(object); });
    }

    // Lets the welcome-back window and the daily gift come up; before the first start. Without it their tags are
    // cleared whenever a play session begins, and time away earns nothing.
    void AllowWelcome() { _isWelcomeAllowed = true; }
    // The same for offers: their side panel, their reminders and their last chances. From the next session on.
    void AllowOffers() { _areOffersAllowed = true; }

    // The program's life. Every start finds the data folder as the last end has left it.
    void Start();  // returns when the loading screen has gone; throws what keeps the game from starting
    void Launch(); // returns before the first frame
    bool HasStarted() const;
    void Quit();                                            // as the player does
    void Die();                                             // without a word: what has not been saved is lost
    void Restart(std::chrono::duration<double> away = {}) { // quits, and starts that much later
        Quit();
        Pass(away);
        Start();
    }

    // The program in the background, and time in which no frames run. Time that passes for a running game is
    // a machine that sleeps.
    void Minimise();
    void ComeBack();
    void Pass(std::chrono::duration<double> time) { Frames().Time.Sleep(time.count()); }
    void StayAway(std::chrono::duration<double> time); // those three

    // The hand, with patience and with the camera.
    void TapSoon(const std::string& name, double seconds = 60); // once it can be touched and no window comes or goes
    void LookAt(const std::string& name);                       // puts the camera on something in the world

    Vantor::Container& Services() override;
    Vantor::Container& Project();

    // What is there, by names as by_name.h has them.
    static bool IsShown(std::string_view name) { return !ByName::All(name, Engine::Hidden::Skip).empty(); }
    static std::string Text(std::string_view name); // of the first label on or below it
    static std::string Dump(std::string_view name); // it and all below, a line each: for finding out what is wrong
    template <class T> static Engine::Ref<T> Find(std::string_view name); // the first behaviour on or below it

    // Draws what the player sees now; no other frame is drawn. With PICTURES=folder it is kept there as NAME.png.
    Engine::Picture Picture(const std::string& name);

private:
    Client::Game& Running() const;
    void ResetProgram() const;
    void KeepWindowsAway();
    void OpenWindow();

    const Options _options;
    bool _isWelcomeAllowed = false, _areOffersAllowed = false;
    Vantor::Subscription _keepingWindowsAway;
    std::optional<TestContent> _content;
    std::vector<std::function<void(Vantor::TypeRegistry&)>> _describers;
    std::vector<std::function<void(Vantor::Container&)>> _binders;
    std::unique_ptr<Engine::Window> _window; // from the first picture on; with PICTURES from the start
    std::unique_ptr<Engine::Drawing> _drawing;
    std::unique_ptr<Client::Game> _game;
    Vantor::Subscription _noFrames; // while it is minimised
};

template <class T> Engine::Ref<T> RealGame::Find(std::string_view name) {
    const Engine::SceneObject& object = ByName::One(name);
    for (const Engine::Hidden hidden : {Engine::Hidden::Skip, Engine::Hidden::Include})
        if (const auto found = object.FindBelow<T>(hidden); !found.empty()) return found[0];
    throw Vantor::KeyNotFoundError(object.FullPath() + " has no " + Vantor::TypeName<T>());
}
