#pragma once

#include "base/files/data_folder.h"
#include "base/math/random.h"
#include "base/services/container.h"
#include "harness/log_lines.h"
#include "harness/manual_time.h"
#include "harness/test_folder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <iterator>

// A game that a test plays: its services, with time, chance and files in the hands of the test.
//
//     TestGame game({.Seed = 7, .Utc = "2030-05-01 12:00:00"});
//     game.Replace<IAdsController>(fakeAds);
//     game.Start({&harbour, &shop});                    // the installers that the test is about
//     game.RunUntil(game.Get<IShip>().LoadAsync(), 60); // steps frames until it has ended, fails after 60 seconds
//     game.Run(600);                                    // ten minutes in steps of 1/60 s, as fast as the machine can
//     EXPECT_THAT(game.Errors(), IsEmpty());
//
// The game ends with this object. The test fails for flows that never finish and for subscriptions that are left
// behind.
class TestGame {
public:
    struct Options {
        std::uint64_t Seed = 1;
        std::string Utc = "2030-05-01 12:00:00";
    };

    TestGame() : TestGame(Options()) {}
    explicit TestGame(const Options& options) {
        Vantor::Random::Global() = Vantor::Random(options.Seed);
        _frames.Time.Start = Vantor::DateTime::Parse(options.Utc).value();
        _services->BindInstance(_data).AsSelf();
    }
    ~TestGame() {
        _services.reset();
        for (const std::string& flow : _frames.Loop.EndFlows()) ADD_FAILURE() << "This flow never finishes: " << flow;
        for (const std::string& place : NewSubscriptions()) ADD_FAILURE() << "A subscription is left behind: " << place;
    }

    // Before the start: puts an object in the place of every service that the installers bind as an I.
    template <class I, class T> void Replace(T& object) { _services->Replace<I>(object); }

    void Start(const std::vector<Vantor::IInstaller*>& installers) {
        _services->Install(installers);
        _services->Start();
    }

    Vantor::Container& Services() { return *_services; }
    template <class T> T& Get() { return _services->Get<T>(); }

    void Run(double seconds) { _frames.Run(static_cast<int>(std::lround(seconds * 60))); }
    template <class T> T RunUntil(const Vantor::Task<T>& task, double seconds) {
        const double end = Vantor::Clock::Real() + seconds;
        while (!task.HasEnded()) {
            if (Vantor::Clock::Real() > end)
                throw Vantor::Error("This takes longer than " + std::to_string(seconds) + " s");
            _frames.Run();
        }
        return task.Result();
    }

    const std::vector<std::string>& Errors() const { return _errors.Lines; }

protected:
    ManualFrames& Frames() { return _frames; }

    // Lets the services and then all flows end, while everything that they use is still there.
    void EndServices() {
        _services.reset();
        _frames.Loop.EndFlows();
    }

    // For those who see to it themselves.
    void StopTicks() {
        _tick.End();
        _lateTick.End();
    }

private:
    static std::vector<std::string> Subscriptions() {
        std::vector<std::string> places = Vantor::Subscription::Places();
        std::ranges::sort(places);
        return places;
    }
    std::vector<std::string> NewSubscriptions() const {
        std::vector<std::string> added;
        std::ranges::set_difference(Subscriptions(), _oldSubscriptions, std::back_inserter(added));
        return added;
    }

    LogLines _errors;
    TestFolder _folder;
    Vantor::DataFolder _data{_folder.Path};
    ManualFrames _frames;
    Vantor::Container::Owner _services = Vantor::Container::Create();
    Vantor::Subscription _tick = _frames.Loop.At(Vantor::FrameStep::Tick).Subscribe([this] { _services->Tick(); });
    Vantor::Subscription _lateTick =
        _frames.Loop.At(Vantor::FrameStep::LateTick).Subscribe([this] { _services->LateTick(); });
    std::vector<std::string> _oldSubscriptions = Subscriptions();
};
