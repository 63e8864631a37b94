// Hours of random buying, hiring and trading, with restarts and crashes in between, under the eyes of a WorksAudit.
// A failure names its seed; SEED=17 plays that one.
#include "activities/activities_controller.h"
#include "base/math/random.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/works_audit.h"
#include "economy/finance/finance_model.h"
#include "ecs/components/timer.h"
#include "ecs/systems/runner.h"
#include "engine/drawing/surfaces/sprite.h"
#include "framework/helpers/math_extensions.h"
#include "game/saving/mission_components.h"
#include "harness/players/buyer.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

#include <cstdlib>

using namespace Client;

namespace {

// These return when the works have been loaded, and before their first frame.
void LoadWorks(WorksGame& game) {
    game.Start();
    game.Get<ActivitiesController>().Start();
}

void LoadWorks(RealGame& game) {
    game.Launch();
    game.RunUntil([&] { return game.Services().TryGet<EcsRunner>() && !game.Mission().AllOf<CBuilding>().IsEmpty(); });
}

// Painting them anew would be most of what a restart costs.
std::vector<Engine::Asset<Engine::SpriteAtlas>> HoldAtlases() {
    std::vector<Engine::Asset<Engine::SpriteAtlas>> atlases;
    for (const std::string& address : Engine::Assets::Addresses<Engine::SpriteAtlas>())
        atlases.push_back(Engine::Assets::Get<Engine::SpriteAtlas>(address));
    return atlases;
}

template <class Game> class RandomPlay {
public:
    RandomPlay(Game& game, std::uint64_t seed) : _game(game), _dice(seed) {}

    void Play(int minutes) {
        LoadWorks(_game);
        const auto atlases = HoldAtlases();
        _audit.Open();
        for (int paid = 0; _seconds < minutes * 60 && !testing::Test::HasFailure();) {
            const bool hasJustPaid = std::exchange(paid, _audit.OrdersPaid()) != _audit.OrdersPaid();
            if (OnceIn(hasJustPaid ? 3 : 60))
                Interrupt();
            else if (IsRunning())
                Act(_seconds / (minutes * 60));
            Run(_dice.Int(0, 40));
        }
        EXPECT_FALSE(testing::Test::HasFailure()) << "After " << _seconds << " s";
        _audit.Close();
    }

private:
    static constexpr float ShortestFrame = 1.f / 120, LongestFrame = 0.1f;
    static constexpr double Patience = 300; // seconds, besides the pause of the orders

    GameContext& Mission() { return _game.template Get<GameContext>(); }
    bool IsRunning() { return !_game.template Get<EcsRunner>().IsPaused(); }
    bool OnceIn(int times) { return _dice.Int(0, times) == 0; }

    // Ends early when an order pays: the frame after that is the worst for a restart.
    void Run(int frames) {
        for (const int paid = _audit.OrdersPaid(); frames > 0 && _audit.OrdersPaid() == paid; --frames) {
            const float seconds = _dice.Float(ShortestFrame, LongestFrame);
            _game.Frames().Run(1, seconds);
            _seconds += seconds;
            if (IsRunning()) _audit.BookFrame();
        }
        if (IsRunning()) _audit.Check();
    }

    // Gifts grow with the progress, from 0 to 1, so that the island is fully built towards the end.
    void Act(double progress) {
        if (OnceIn(10)) GiveCoins(ToBigInteger(std::pow(1e12, progress)));
        if (OnceIn(60)) GiveCardsAndCogs();

        Buyer buyer;
        std::vector<Buyer::Purchase> purchases = buyer.OnSale();
        std::erase_if(purchases, [&](const Buyer::Purchase& it) { return !buyer.CanAfford(it); });
        if (!purchases.empty() && OnceIn(2)) {
            const Buyer::Purchase& purchase = purchases[_dice.Int(0, std::ssize(purchases))];
            purchase.Make();
            _audit.Book(-purchase.Coins);
        }
        if (OnceIn(10)) buyer.Hire();
        for (const TradeOrderType type : {TradeOrderType::Manual, TradeOrderType::Special}) {
            if (OnceIn(5)) buyer.ServeOrder(type, static_cast<TradeOrderSize>(_dice.Int(0, 3)));
        }
        ExpectProgress();
    }

    void GiveCoins(const BigInt& coins) {
        _game.template Get<FinanceModel>().Change(GameResourceId::SoftCurrency, coins);
        _audit.Book(coins);
    }

    void GiveCardsAndCogs() {
        _game.template Get<FinanceModel>().Change(GameResourceId::UpgradeCurrency, 50);
        for (Entity& manager : Mission().template AllOf<CManager>()) manager.Change<CCardCount>(_dice.Int(0, 5));
    }

    // The chain runs on: whatever is counted here has to rise again and again.
    void ExpectProgress() {
        const auto expectRise = [&](const std::string& name, std::int64_t count) {
            auto& [last, since] = _progress.try_emplace(name, count, _seconds).first->second;
            if (std::exchange(last, count) != count) since = _seconds;
            EXPECT_LT(_seconds - since, Patience + _game.OrderPause()) << name << " stands still";
        };
        expectRise("Trade", _audit.OrdersPaid());
        for (const Entity& building : Mission().template AllOf<CBuildingProdType, COpened>())
            expectRise(GetBuildingSlotDef(building)->SlotId.Id(), building.GetValue<CEarnedProduction>().ToInt64());
    }

    // The player quits, or the program dies some frames after it has last saved by itself.
    void Interrupt() {
        const bool dies = IsRunning() && OnceIn(3);
        if (dies) RunUntilSaveIsDue();
        const std::vector<std::string> possessions = ListPossessions();
        _audit.Close();
        if (dies) {
            _game.Frames().Run(_dice.Int(1, 30), LongestFrame);
            _game.Die();
        } else {
            _game.Quit();
        }
        LoadWorks(_game);
        _audit.Open();
        EXPECT_THAT(ListPossessions(), testing::ContainerEq(possessions))
            << (dies ? "After a crash" : "After a restart");
    }

    // The next long frame will save before it does anything else.
    void RunUntilSaveIsDue() {
        const Entity& saving = *Mission().template GetSingleEntity<CSerializationByTimer>();
        while (saving.Has<CTimer>() && saving.Get<CTimer>()->Current >= LongestFrame && !testing::Test::HasFailure())
            Run(1);
    }

    Game& _game;
    Random _dice;
    WorksAudit _audit;
    double _seconds = 0;
    std::map<std::string, std::pair<std::int64_t, double>> _progress; // a count, and since when it stands
};

class LongPlay : public testing::TestWithParam<int> {
protected:
    static int Island() { return GetParam(); }

    const std::uint64_t Seed = std::getenv("SEED") ? std::stoull(std::getenv("SEED")) : 1;
    const testing::ScopedTrace _trace{__FILE__, __LINE__, "SEED=" + std::to_string(Seed)};
};

TEST_P(LongPlay, KeepsTheBooksOfTheLogic) {
    WorksGame game({.Island = Island(), .Seed = Seed});
    RandomPlay(game, Seed).Play(60);
    for (const Entity& building : game.Mission().AllOf<CBuilding>()) EXPECT_TRUE(building.Has<COpened>());
}

// Here the real crews hand the units over, and the real gantry reports its arrivals.
TEST_P(LongPlay, KeepsTheBooksInTheRealScenes) {
    RealGame game({.Seed = Seed});
    StartForBuyer(game, Island());
    game.Quit();
    RandomPlay(game, Seed).Play(8);
}

INSTANTIATE_TEST_SUITE_P(Island, LongPlay, testing::ValuesIn(Shipped::Islands), testing::PrintToStringParamName());

} // namespace
