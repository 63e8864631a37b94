#include "base/files/resource.h"
#include "base/text/text.h"
#include "buildings/model/order_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "built_island.h"
#include "compare.h"
#include "ecs/components/timer.h"
#include "ecs/systems/features.h"
#include "ecs/systems/runner.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "harness/checks/allocations.h"
#include "harness/players/buyer.h"
#include "harness/real_game.h"
#include "harness/works_game.h"
#include "orders/components.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

#include <chrono>
#include <fstream>

using namespace Client;

namespace {

double SecondsSince(std::chrono::steady_clock::time_point moment) {
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - moment).count();
}

// Measures the global and the logic feature of each frame, by a system of its own on either side of them.
class LogicMeter {
public:
    LogicMeter() {
        auto& runner = Service<EcsRunner>();
        runner.Register(Before, {&_begin});
        runner.Register(After, {&_end});
        runner.Start(Before);
        runner.Start(After);

        WatchFor<CProductionState, CGathererState, CGPointState, CTransporterState, CMovableState,
            CMovablePathCompleted>();
        WatchFor<CStoredResources, CTransferResList, CTransferCompleted>();
        WatchFor<CTradeState, CTradeOrderState, CRequestOrderProcessReward>();
        _watches.push_back(Service<GameContext>().AllOf<CTimer>().OnEntityRemoved.Subscribe(
            [this](const Entity& entity, auto&&) { HasFinishedSomething |= !entity.Has<CTimer>(); }));
    }
    ~LogicMeter() { Service<EcsRunner>().Dispose(); }

    // Of the last frame
    double Seconds = 0;
    int Allocations = 0;
    bool HasFinishedSomething = false; // a phase, a trip, a step of a transfer, an order or a countdown

private:
    static constexpr FeatureId Before{"Before", Feature::Global.Priority - 1}, After{"After", Feature::Logic.Priority};

    struct Call : System {
        explicit Call(std::function<void()> call) : Function(std::move(call)) {}
        void Execute() override { Function(); }
        std::function<void()> Function;
    };

    template <class... Signs> void WatchFor() {
        const auto note = [this](auto&&...) { HasFinishedSomething = true; };
        (_watches.push_back(Service<GameContext>().AllOf<Signs>().OnEntityAdded.Subscribe(note)), ...);
    }

    std::chrono::steady_clock::time_point _began;
    Call _begin{[this] {
        HasFinishedSomething = false;
        allocations = 0;
        _began = std::chrono::steady_clock::now();
    }};
    Call _end{[this] {
        Seconds = SecondsSince(_began);
        Allocations = allocations;
    }};
    std::vector<Subscription> _watches;
};

// The works fully built and filled. Orders keep the goods moving. Saves have a benchmark of their own.
void Measure(benchmark::State& state, TestRun& game) {
    BuyEverything();
    const TagHold notSaving(Service<GameTagsModel>(), GameTags::DisableSaving);
    game.Run(120);
    LogicMeter meter;
    Buyer buyer;
    for (auto _ : state) {
        buyer.ServeOrder(TradeOrderType::Manual, TradeOrderSize::Big);
        game.Frames().Run();
        state.SetIterationTime(meter.Seconds);
        if (meter.Allocations > 0 && !meter.HasFinishedSomething) {
            state.SkipWithError("A frame in which nothing was finished has allocated");
            break;
        }
    }
}

void RunThirdIsland(benchmark::State& state) {
    RealGame game;
    StartForBuyer(game, 3);
    Measure(state, game);
}

// By the same clock as the meter.
void TellBaseline(benchmark::State& state) {
    const auto began = std::chrono::steady_clock::now();
    MultiplyAndTest(state);
    state.SetIterationTime(SecondsSince(began));
}

using Node = nlohmann::ordered_json;

// Of slots or managers: adds "Boats 2" and so on, which name each other as the first ones do.
void AddCopies(Node& rows, int chains) {
    for (const Node& row : Node(rows)) {
        const std::string slot = row.value("slotId", row.value("id", ""));
        if (slot == "Gantry" || slot == "Trade") continue;
        for (int chain = 2; chain <= chains; ++chain) {
            const auto rename = [&](Node& record, const char* id) {
                if (record.contains(id)) record[id] = Text::Format("{0} {1}", record[id].get<std::string>(), chain);
            };
            Node copy = row;
            rename(copy, "id");
            rename(copy, "slotId");
            if (copy.contains("sources"))
                for (Node& source : copy["sources"]) rename(source, "id");
            rows.push_back(copy);
        }
    }
}

// The third island gets further chains like its own, each from the traps to a warehouse. Only one slot can have boats,
// so the others are driven as carts.
void AddChains(TestContent& content, int chains) {
    const auto edit = [&](const std::string& file, const std::function<void(Node&)>& change) {
        Node root = Node::parse(std::ifstream(ContentFolder() / file));
        change(root);
        content.Add(file, root.dump());
    };
    edit("definitions/SlotParamsDefinition.json", [&](Node& table) { AddCopies(table["items"], chains); });
    edit("definitions/ManagerDefinition.json", [&](Node& table) { AddCopies(table["items"], chains); });
    edit("definitions/MissionDefinition.json", [&](Node& table) { AddCopies(table["items"][2]["slots"], chains); });
    edit("configs/ClientConfig.json", [&](Node& config) {
        for (int chain = 2; chain <= chains; ++chain) {
            for (const char* slot : {"Boats", "Carts"})
                config["playGame"]["wheelTransportIds"].push_back(Text::Format("{0} {1}", slot, chain));
        }
    });
}

template <int Chains> void RunChains(benchmark::State& state) {
    WorksGame game({.Island = 3});
    AddChains(game.Content, Chains);
    game.Start();
    Measure(state, game);
}

} // namespace

void RegisterWorksBenchmarks() {
    Compare("Logic of the built island", 2, RunThirdIsland, TellBaseline, Counts::Told);
    Compare("Logic of four times the buildings", 5, RunChains<4>, RunChains<1>, Counts::Told);
}
