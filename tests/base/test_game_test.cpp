/*
 * Plays small games on the test harness and checks their services, their time and the failures
 * reported at the end. Harbour binds the services, the test replaces one before Start, and
 * RunUntil runs frames until a task ends or its time is up.
 */
#include "base/tasks/waits.h"
#include "harness/test_game.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

using namespace Vantor;
using testing::IsEmpty;

namespace {

struct IWeather {
    virtual ~IWeather() = default;
    virtual int Wind() = 0;
};
struct Storm : IWeather, IInitializable {
    int Wind() override { return 12; }
    // Fails the test if the replaced Storm is initialised all the same.
    void Initialize() override { ADD_FAILURE() << "The storm was replaced"; }
};
struct Calm : IWeather {
    int Wind() override { return 0; }
};

struct Ship : ITickable {
    explicit Ship(IWeather& weather) : Weather(weather) {}
    void Tick() override { ++Ticks; }
    Task<int> Sail() {
        co_await GameDelay(2);
        co_return Weather.Wind();
    }
    IWeather& Weather;
    int Ticks = 0;
};

struct Harbour : IInstaller {
    void Install(Container& services) override {
        services.Bind<Storm>().As<IWeather>();
        services.Bind<Ship>().AsSelf();
    }
};

Task<> WaitForEver() {
    for (;;) co_await NextFrame();
}

} // namespace

TEST(TestGames, PlayWithTheServicesOfTheInstallersAndOfTheTest) {
    Calm calm;
    Harbour harbour;
    TestGame game({.Utc = "2031-01-01 00:00:00"});
    game.Replace<IWeather>(calm);
    game.Start({&harbour});
    Ship& ship = game.Get<Ship>();
    EXPECT_EQ(game.RunUntil(ship.Sail(), 3), 0);
    // Two seconds of sailing at 60 frames a second.
    EXPECT_EQ(ship.Ticks, 120);
    // Sail takes 2 s and is given only 1.
    EXPECT_THROW(game.RunUntil(ship.Sail(), 1), Error);
    EXPECT_EQ(game.Services().All<IWeather>().size(), 1u);
    game.Run(57);
    // 2 s for the first sail, 1 s for the second and 57 s of running make one minute.
    EXPECT_EQ(ToText(Clock::Utc()), "2031-01-01 00:01:00");
    EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST(TestGames, FailWhenSomethingOutlivesTheGame) {
    EXPECT_NONFATAL_FAILURE(
        {
            const TestGame game;
            WaitForEver().Forget();
        },
        "WaitForEver");
    Event<> event;
    // Declared outside the block below, so it is still subscribed when the game ends.
    Subscription subscription;
    EXPECT_NONFATAL_FAILURE(
        {
            const TestGame game;
            subscription = event.Subscribe([] {});
        },
        "FailWhenSomethingOutlivesTheGame");
}
