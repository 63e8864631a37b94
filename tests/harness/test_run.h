#pragma once

#include "base/files/data_folder.h"
#include "base/math/random.h"
#include "base/tasks/task.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_folder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <iterator>
#include <optional>
#include <thread>

// Time, chance and files in the hands of a test: what TestGame and MissionRun stand on. When this ends, the test fails
// for flows that never finish and for subscriptions that are left behind.
class TestRun {
public:
    // Steps frames, as fast as the machine can. They last 1/60 s, unless the test has chosen another rate.
    void Run(double seconds) { _frames.Run(_frames.CountIn(seconds)); }

    // The same until something has come about. Throws when that takes more than so many seconds of the game's time. If
    // none are given it is a minute, and one of the machine's time too: another thread may be writing a file.
    void RunUntil(const std::function<bool()>& isDone, std::optional<double> seconds = {}) {
        using std::chrono::steady_clock;
        const double end = Vantor::Clock::Real() + seconds.value_or(60);
        const auto patience = steady_clock::now() + std::chrono::minutes(seconds ? 0 : 1);
        for (; !isDone(); _frames.Run()) {
            if (Vantor::Clock::Real() <= end) continue;
            if (steady_clock::now() >= patience)
                throw Vantor::Error("This takes longer than " + std::to_string(seconds.value_or(60)) + " s");
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    template <class T> T RunUntil(const Vantor::Task<T>& task, std::optional<double> seconds = {}) {
        RunUntil([&] { return task.HasEnded(); }, seconds);
        return task.Result();
    }

    ManualFrames& Frames() { return _frames; }
    const Vantor::DataFolder& Data() const { return _data; }

    // What has been logged as an error. A test that takes the lines has expected them.
    const std::vector<std::string>& Errors() const { return _errors.Lines; }
    std::vector<std::string> TakeErrors() { return std::exchange(_errors.Lines, {}); }

protected:
    TestRun(std::uint64_t seed, const std::string& utc) {
        for (const char* setting : {"LANG", "LANGUAGE"}) ::unsetenv(setting); // a new player's first language
        create_directory(_folder / "player");
        Vantor::Random::Global() = Vantor::Random(seed);
        _frames.Time.Start = Vantor::DateTime::Parse(utc).value();
    }
    ~TestRun() {
        for (const std::string& flow : _frames.Loop.EndFlows()) ADD_FAILURE() << "This flow never finishes: " << flow;
        for (const std::string& place : NewSubscriptions()) ADD_FAILURE() << "A subscription is left behind: " << place;
    }

    LogLines _errors;
    const TestFolder _folder;
    Vantor::DataFolder _data{_folder / "player"};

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

    ManualFrames _frames;
    const std::vector<std::string> _oldSubscriptions = Subscriptions();
};
