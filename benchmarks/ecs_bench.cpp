/*
 * Sets four kinds of entity work beside plain C++ of a like shape: reading a component, adding and
 * removing one that groups watch, walking over a group, and a frame of systems with nothing to do.
 * The benchmarks that need entities or systems build a World of their own before the timed loop,
 * so no state passes from one to another.
 */
#include "compare.h"
#include "ecs/components/describe_components.h"
#include "ecs/contexts/context.h"
#include "ecs/systems/runner.h"

#include <benchmark/benchmark.h>

#include <unordered_set>

using namespace QEcs;

namespace {

struct CLevel : ValueComponent<int> {};
struct CIncome : ValueComponent<float> {};
struct COpened : IComponent {};
// Each number gives a type of its own, so one line yields the ten marks that MakeGroups needs.
template <int Number> struct CMark : IComponent {};

constexpr int EntityCount = 10'000;

struct BenchTypes : TypeRegistry {
    BenchTypes() {
        DescribeComponents<CLevel, CIncome, COpened>(*this, "Bench", In::Game);
        DescribeComponents<CMark<0>, CMark<1>, CMark<2>, CMark<3>, CMark<4>, CMark<5>, CMark<6>, CMark<7>, CMark<8>,
            CMark<9>>(*this, "Bench", In::Game);
    }
};

// Classes is built from Types and Game from Classes, so the fields have to stay in this order.
struct World {
    BenchTypes Types;
    ComponentClasses Classes{Types};
    Context Game{"Game", In::Game, Classes};
};

struct Building {
    int Level = 0;
    float Income = 0;
};

void ReadComponents(benchmark::State& state) {
    World world;
    std::vector<Entity*> entities;
    // emplace_back returns the pointer just stored, so the new entity is kept and given its level
    // in one go.
    for (int i = 0; i < 100; ++i) entities.emplace_back(&world.Game.CreateEntity())->Set<CLevel>(i);
    for (auto _ : state) {
        for (const Entity* entity : entities) benchmark::DoNotOptimize(entity->Get<CLevel>()->Value);
    }
}

void ReadThroughPointers(benchmark::State& state) {
    std::vector<std::unique_ptr<Building>> buildings;
    for (int i = 0; i < 100; ++i) buildings.push_back(std::make_unique<Building>(i));
    for (auto _ : state) {
        for (const auto& building : buildings) benchmark::DoNotOptimize(building->Level);
    }
}

// Asks for one group per number; number 3, for instance, wants entities with COpened and without
// CMark<3>. No entity here ever gets a mark, so COpened alone decides about all ten groups.
template <int... Number> void MakeGroups(Context& context, std::integer_sequence<int, Number...>) {
    (context.GetGroup(Matcher().AllOf<COpened>().NoneOf<CMark<Number>>()), ...);
}

void AddAndRemoveWatched(benchmark::State& state) {
    World world;
    MakeGroups(world.Game, std::make_integer_sequence<int, 10>());
    // These stay opened throughout, so the groups already hold 100 entities while the measured one
    // comes and goes.
    for (int i = 0; i < 100; ++i) world.Game.CreateEntity().Add<COpened>();
    Entity& entity = world.Game.CreateEntity();
    for (auto _ : state) {
        // Each pass leaves the entity as it found it, so all passes do the same work.
        entity.Add<COpened>();
        entity.Remove<COpened>();
    }
}

void InsertAndErase(benchmark::State& state) {
    std::unordered_set<int> set;
    for (int i = 0; i < 100; ++i) set.insert(i);
    int number = 100;
    for (auto _ : state) {
        benchmark::DoNotOptimize(number);
        // The set holds 0 to 99, so 100 is new each time, and both the insertion and the removal
        // have something to do.
        set.insert(number);
        set.erase(number);
    }
}

void WalkGroup(benchmark::State& state) {
    World world;
    // The group is asked for while the context is still empty. An entity fits it only once it has
    // both components, that is after the second Set below.
    Group& group = world.Game.AllOf<CLevel, CIncome>();
    for (int i = 0; i < EntityCount; ++i) {
        Entity& entity = world.Game.CreateEntity();
        entity.Set<CLevel>(i);
        entity.Set<CIncome>(1.5f);
    }
    for (auto _ : state) {
        float sum = 0;
        for (const Entity& entity : group)
            sum += entity.GetValue<CIncome>() * static_cast<float>(entity.GetValue<CLevel>());
        benchmark::DoNotOptimize(sum);
    }
}

void WalkVector(benchmark::State& state) {
    std::vector<Building> buildings(EntityCount, {3, 1.5f});
    for (auto _ : state) {
        float sum = 0;
        for (const Building& building : buildings) sum += building.Income * static_cast<float>(building.Level);
        benchmark::DoNotOptimize(sum);
    }
}

constexpr int SystemCount = 87;

// Watches a group that stays empty, as neither benchmark that uses it opens an entity. So the
// handler is never called, and what remains is the cost of having such a system.
class IdleSystem : public System {
public:
    explicit IdleSystem(Context& game) : _opened(game.AllOf<COpened>()) {}
    void Subscribe() override {
        OnAdded(_opened, [] {});
    }

private:
    Group& _opened;
};

void RunIdleFrame(benchmark::State& state) {
    World world;
    std::vector<std::unique_ptr<System>> systems;
    // Plain pointers for the runner; `systems` owns the objects. The runner is declared after
    // both, so it is destroyed before them.
    std::vector<System*> registered;
    for (int i = 0; i < SystemCount; ++i)
        registered.push_back(systems.emplace_back(std::make_unique<IdleSystem>(world.Game)).get());
    EcsRunner runner;
    runner.Register({"Logic", 1}, registered);
    runner.Start({"Logic"});
    runner.SetPaused(false);
    for (auto _ : state) runner.Tick();
    runner.Dispose();
}

void CallVirtually(benchmark::State& state) {
    World world;
    std::vector<std::unique_ptr<System>> systems;
    for (int i = 0; i < SystemCount; ++i) systems.push_back(std::make_unique<IdleSystem>(world.Game));
    // The same systems without a runner and without subscriptions: one virtual call for each of
    // the 87.
    for (auto _ : state) {
        for (const auto& system : systems) system->Execute();
    }
}

} // namespace

void RegisterEcsBenchmarks() {
    Compare("Component of each of 100 entities", 2, ReadComponents, ReadThroughPointers);
    Compare("Component that ten groups watch comes and goes", 12, AddAndRemoveWatched, InsertAndErase);
    Compare("Walk over 10,000 entities with two components", 4, WalkGroup, WalkVector);
    Compare("Frame of 87 idle systems", 6, RunIdleFrame, CallVirtually);
}
