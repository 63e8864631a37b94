#pragma once

#include "base/services/container.h"
#include "harness/test_run.h"

// A part of the game that a test plays: the services of some installers, without scenes.
//
//     TestGame game({.Seed = 7, .Utc = "2030-05-01 12:00:00"});
//     game.Replace<IAdsController>(fakeAds);
//     game.Start({&harbour, &shop});                    // the installers that the test is about
//     game.RunUntil(game.Get<IShip>().LoadAsync(), 60); // steps frames until it has ended, fails after 60 seconds
//     game.Run(600);                                    // ten minutes in steps of 1/60 s, as fast as the machine can
//     EXPECT_THAT(game.Errors(), IsEmpty());
//
// The game ends with this object.
class TestGame : public TestRun {
public:
    struct Options {
        std::uint64_t Seed = 1;
        std::string Utc = "2030-05-01 12:00:00";
    };

    TestGame() : TestGame(Options()) {}
    explicit TestGame(const Options& options) : TestRun(options.Seed, options.Utc) {
        _services->BindInstance(_data).AsSelf();
    }

    // Before the start: puts an object in the place of every service that the installers bind as an I.
    template <class I, class T> void Replace(T& object) { _services->Replace<I>(object); }

    void Start(const std::vector<Vantor::IInstaller*>& installers) {
        _services->Install(installers);
        _services->Start();
    }

    Vantor::Container& Services() { return *_services; }
    template <class T> T& Get() { return _services->Get<T>(); }

protected:
    // Lets the services and then all flows end, while everything that they use is still there.
    void EndServices() {
        _services.reset();
        Frames().Loop.EndFlows();
    }

    // For those who see to it themselves.
    void StopTicks() {
        _tick.End();
        _lateTick.End();
    }

private:
    Vantor::Container::Owner _services = Vantor::Container::Create();
    Vantor::Subscription _tick = Frames().Loop.At(Vantor::FrameStep::Tick).Subscribe([this] { _services->Tick(); });
    Vantor::Subscription _lateTick =
        Frames().Loop.At(Vantor::FrameStep::LateTick).Subscribe([this] { _services->LateTick(); });
};
