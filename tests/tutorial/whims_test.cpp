// Whatever players do and however they leave, they lose neither a button nor a coin.
#include "harness/players/whimsical_player.h"
#include "tutorial_game.h"

#include <cstdio>
#include <cstdlib>
#include <iostream>

using namespace Client;
using namespace testing;

namespace {

// Plays one whole game per seed, with the player drawing on the same seed as the game. Each play
// replaces the game and the player of the one before.
class Whims : public Test {
protected:
    void PlayTutorial(int seed) {
        SCOPED_TRACE(seed);
        _player.reset(); // who watches the game before
        // The frame rate varies with the seed from 10 to 23: seed 1 plays at 11 frames per second,
        // seed 14 at 10.
        _game.emplace(RealGame::Options{.Seed = static_cast<std::uint64_t>(seed), .FramesPerSecond = 10 + seed % 14});
        _game->Start();
        _player.emplace(*_game, seed);
        _player->PlayUntil([this] { return _game->IsCompleted(); }, 3600);
        // These three parts may still be hidden when the tutorial ends; once the player is ready
        // to sail, none may be.
        EXPECT_THAT(_game->HiddenParts(), IsSubsetOf({"Shop", "MainUI", "Offers"}));
    }
    void PlayToTheNextIsland(int seed) {
        PlayTutorial(seed);
        SCOPED_TRACE(seed);
        const double end = Clock::Real() / 60;
        _player->PlayUntil([this] { return _player->IsReadyToSail(); }, 6 * 3600);
        EXPECT_THAT(_game->HiddenParts(), IsEmpty());
        _player->Sail();
        EXPECT_THAT(_game->HiddenParts(), IsEmpty());
        std::cout << Text::Format("Seed {0}: tutorial {1:0} min, island {2:0} min", seed, end, Clock::Real() / 60)
                  << std::endl;
    }

private:
    std::optional<TutorialGame> _game;
    // Declared after the game, so that it is destroyed first.
    std::optional<WhimsicalPlayer> _player;
};

} // namespace

// WHIMS=1-20 sends those seeds to the second island, instead.
TEST_F(Whims, CostNeitherAButtonNorACoin) {
    int first = 1, last = 2;
    const char* wish = std::getenv("WHIMS");
    // Both numbers must be read: "5" alone yields one and throws.
    if (wish && std::sscanf(wish, "%d-%d", &first, &last) != 2)
        throw FormatError("WHIMS wants the first seed and the last one: 1-20");
    for (int seed = first; seed <= last; ++seed) {
        if (wish)
            PlayToTheNextIsland(seed);
        else
            PlayTutorial(seed);
    }
}
