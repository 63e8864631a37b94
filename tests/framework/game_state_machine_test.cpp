/*
 * Drives a GameStateMachine through its changes in a running scene game and checks how entries,
 * exits and notifications interleave. The states and the listeners of one test append to the
 * shared list steps, so a single sequence shows their order. Ferry enters Pier from inside its own
 * entry, which nests one change within another. The fixture empties the list before it starts the
 * game, and Enter runs the game until the change has ended or thrown.
 */
#include "base/tasks/waits.h"
#include "core/types/types.h"
#include "framework/flow/game_state_machine.h"
#include "harness/scene_game.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string> steps;

class Pier : public IGameState {
public:
    Task<> OnEnterAsync(bool isClosed, CancellationToken) {
        steps.push_back("enter pier");
        // Throws after the step is recorded, so a failed entry still shows in steps.
        if (isClosed) throw Error("The pier is closed");
        co_return;
    }
    Task<> OnExitAsync(CancellationToken token) override {
        // The exit takes a frame, so a machine that did not wait for it would record the next
        // "enter" before "exit pier".
        co_await NextFrame(token);
        steps.push_back("exit pier");
    }
};

// Goes to the pier.
class Ferry : public IGameState {
public:
    explicit Ferry(GameStateMachine& states) : _states(states) {}
    Task<> OnEnterAsync(CancellationToken token) {
        steps.push_back("enter ferry");
        // This state is left while its own entry is still suspended here, so "exit ferry" comes
        // before "ferry has arrived".
        co_await _states.EnterAsync<Pier>(false, token);
        steps.push_back("ferry has arrived");
    }
    Task<> OnExitAsync(CancellationToken) override {
        steps.push_back("exit ferry");
        return {};
    }

private:
    GameStateMachine& _states;
};

class Atlantis : public IGameState { // nobody has bound it
public:
    Task<> OnEnterAsync(CancellationToken) { return {}; }
};

struct Harbour : IInstaller {
    void Install(Container& project) override {
        Engine::Scenes::SetProjectServices(&project);
        project.Bind<GameStateMachine>().AsSelf();
        project.Bind<Pier>().As<IGameState>();
        project.Bind<Ferry>().As<IGameState>();
    }
};

class GameStates : public testing::Test {
protected:
    GameStateMachine& Start() {
        steps.clear();
        _game.Start({&_harbour});
        return _game.Get<GameStateMachine>();
    }
    template <class State, class... Payload> void Enter(Payload... payload) {
        _game.RunUntil(_states.EnterAsync<State>(payload..., _flow.Token()), 1);
    }

    Harbour _harbour;
    TypeRegistry _types;
    SceneGame _game{_types};
    // Must stay below _harbour, _types and _game, because members are built in order of
    // declaration and Start uses the game and the installer.
    GameStateMachine& _states = Start();
    CancellationSource _flow;
};

TEST_F(GameStates, FollowEachOther) {
    const auto write = [](std::string when) {
        return [when](const StateChange& change) {
            steps.push_back(
                when + (change.FromType ? TypeName(*change.FromType) : "n/a") + " -> " + TypeName(change.ToType));
            // Of the two changes, only the one into Pier leaves a Ferry and carries a bool. For
            // the first change From is null and the payload holds no bool, so both casts give
            // null.
            const bool isToPier = dynamic_cast<Pier*>(change.To);
            EXPECT_EQ(dynamic_cast<Ferry*>(change.From) != nullptr, isToPier);
            EXPECT_EQ(std::any_cast<bool>(&change.Payload) != nullptr, isToPier);
        };
    };
    const Subscription before = _states.OnBeforeStateChanged.Subscribe(write("before "));
    const Subscription after = _states.OnAfterStateChanged.Subscribe(write("after "));
    const LogLines log(LogLevel::Info);

    Enter<Ferry>();
    // The inner change ends first, so the last notification names Ferry although Pier is active by
    // then.
    EXPECT_THAT(steps, ElementsAre("before n/a -> Ferry", "enter ferry", "before Ferry -> Pier", "exit ferry",
                           "enter pier", "after Ferry -> Pier", "ferry has arrived", "after n/a -> Ferry"));
    EXPECT_THAT(
        log.Lines, ElementsAre("[IGameState] Change state n/a -> Ferry", "[IGameState] Change state Ferry -> Pier"));
    EXPECT_TRUE(_states.IsActive<Pier>());
    EXPECT_TRUE(dynamic_cast<Pier*>(_states.CurrentState()));

    steps.clear();
    // The payload true would make Pier throw if its entry ran again, so a quiet return shows that
    // the call is skipped.
    Enter<Pier>(true); // is there already
    EXPECT_THROW(Enter<Atlantis>(), StateException);
    _flow.Cancel();
    EXPECT_THROW(Enter<Ferry>(), Cancelled);
    EXPECT_THAT(steps, IsEmpty());
    EXPECT_TRUE(_states.IsActive<Pier>());
}

TEST_F(GameStates, StayWhereAFailureLeavesThem) {
    EXPECT_THROW(Enter<Pier>(true), Error);
    // A state whose entry throws stays the active one, so the next change still runs its exit.
    EXPECT_TRUE(_states.IsActive<Pier>());
    Enter<Ferry>(); // from there the game can go on
    EXPECT_THAT(
        steps, ElementsAre("enter pier", "exit pier", "enter ferry", "exit ferry", "enter pier", "ferry has arrived"));
}

} // namespace
