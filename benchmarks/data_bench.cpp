/*
 * Measures how long it takes to turn definition tables from text into a DbContext, against merely
 * parsing the same texts into JSON trees. Sample describes the record types, fills three tables
 * and keeps what WriteTable makes of them. LoadDefinitions reads those texts back with the same
 * registry and builds a context from the tables.
 */
#include "base/math/big_int.h"
#include "compare.h"
#include "data/definitions/json_ctx_builder.h"
#include "data/definitions/references.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

using namespace Vantor;

namespace {

// Quest owns its reward through a pointer to this base, so the destructor has to be virtual for a
// ResourceReward to be destroyed properly.
struct Reward {
    virtual ~Reward() = default;
};
struct ResourceReward : Reward {
    DbEntityId Id;
    BigInt Amount;
};

struct Island;
struct Quest;

struct Building : IDbEntity {
    std::string NameTerm;
    float LoadTime = 0;
};
struct Slot {
    DbEntityId BuildingId;
    // Stays null in the sample. It is described as computed, with a mark that names BuildingId as
    // the id it goes with; Quest pairs Island with IslandId in the same way.
    const Building* Building = nullptr;
    int MaxLevel = 0;
    double Multiplier = 1;
};
struct Island : IDbEntity {
    int Index = 0;
    std::string TitleTerm;
    std::vector<Slot> Slots;
    std::vector<const Quest*> Quests;
};
struct Quest : IDbEntity {
    DbEntityId IslandId;
    const Island* Island = nullptr;
    std::string TitleTerm;
    int Target = 0;
    std::unique_ptr<Reward> Reward;
};

// 2,000 records: 300 buildings, 100 islands with ten slots each, 1,600 quests.
struct Sample {
    // The types come first, because AddTable looks up its record type in the registry and
    // WriteTable works from the descriptions.
    Sample() {
        Types.Describe<IDbEntity>("Bench.IDbEntity");
        Types.Describe<Reward>("Bench.Reward");
        Types.Describe<ResourceReward>("Bench.ResourceReward", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c21")
            .Base<Reward>()
            .Member("Id", &ResourceReward::Id)
            .Member("Amount", &ResourceReward::Amount);
        Types.Describe<Building>("Bench.Building", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c22")
            .Base<IDbEntity>()
            .Member("Id", &Building::Id)
            .Member("NameTerm", &Building::NameTerm)
            .Member("LoadTime", &Building::LoadTime);
        Types.Describe<Slot>("Bench.Slot")
            .Member("BuildingId", &Slot::BuildingId)
            .Member("MaxLevel", &Slot::MaxLevel)
            .Member("Multiplier", &Slot::Multiplier)
            .Computed("Building", &Slot::Building)
            .Mark(KeyValue{"BuildingId"});
        Types.Describe<Island>("Bench.Island", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c23")
            .Base<IDbEntity>()
            .Member("Id", &Island::Id)
            .Member("TitleTerm", &Island::TitleTerm)
            .Member("Slots", &Island::Slots)
            .Computed("Index", &Island::Index)
            .Mark(CalculatedIndex())
            .Computed("Quests", &Island::Quests)
            .Mark(TableReference());
        Types.Describe<Quest>("Bench.Quest", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c24")
            .Base<IDbEntity>()
            .Member("Id", &Quest::Id)
            .Member("IslandId", &Quest::IslandId)
            .Mark(ForeignKey{typeid(Island)})
            .Member("TitleTerm", &Quest::TitleTerm)
            .Member("Target", &Quest::Target)
            .Member("Reward", &Quest::Reward)
            .Computed("Island", &Quest::Island)
            .Mark(KeyValue{"IslandId"});

        AddTable<Building>(300, [](Building& building, int i) {
            building.NameTerm = "Building/" + std::to_string(i);
            building.LoadTime = 0.15f * static_cast<float>(i);
        });
        AddTable<Island>(100, [](Island& island, int i) {
            island.TitleTerm = "Mission/Title/" + std::to_string(i);
            for (int k = 0; k < 10; ++k) {
                // Island i takes ten buildings in a row, starting at 7 * i. Island 99 starts at
                // 693 % 300 = 93 and gets Building_93 to Building_102. The remainder keeps the ids
                // within the 300 buildings of the first table, so a change of that count has to be
                // made here too.
                island.Slots.push_back(
                    {DbEntityId("Building_" + std::to_string((i * 7 + k) % 300)), nullptr, k, 1.5 * i});
            }
        });
        AddTable<Quest>(1600, [](Quest& quest, int i) {
            // Spreads the quests evenly, 16 to an island: quest 205 belongs to Island_5.
            quest.IslandId = DbEntityId("Island_" + std::to_string(i % 100));
            quest.TitleTerm = "Quest/OpenBuilding";
            quest.Target = i;
            auto reward = std::make_unique<ResourceReward>();
            reward->Id = DbEntityId("HardCurrency");
            reward->Amount = 1000 + i;
            quest.Reward = std::move(reward);
        });
    }

    // Makes the records, gives each its id and lets `fill` do the rest. `fill` is a plain function
    // pointer, so the lambdas passed in cannot capture anything.
    template <class T> void AddTable(int count, void (*fill)(T& record, int i)) {
        const Type& type = Types.Get<T>();
        std::vector<IDbCollection::Entry> records;
        for (int i = 0; i < count; ++i) {
            auto record = std::make_unique<T>();
            // The references above are spelled "Building_" and "Island_" with a number, so they
            // fit these ids only while Name() gives the type's name without "Bench." before it.
            record->Id = DbEntityId(std::string(type.Name()) + "_" + std::to_string(i));
            fill(*record, i);
            records.push_back(std::move(record));
        }
        // Only the text is kept; the records go away with the temporary collection.
        Texts.push_back(WriteTable(Types, IDbCollection(type, std::move(records))));
    }

    TypeRegistry Types;
    std::vector<std::string> Texts;
};

// Made at the first call and then shared. Both benchmarks call it before their loops, so making it
// is not timed.
Sample& TheSample() {
    static Sample sample;
    return sample;
}

void LoadDefinitions(benchmark::State& state) {
    Sample& sample = TheSample();
    for (auto _ : state) {
        // A new vector for every pass, since the context takes the tables over. The context is a
        // temporary, so its destruction is part of the measured time, as that of the trees is in
        // ParseTexts.
        std::vector<IDbCollection> tables;
        for (const std::string& text : sample.Texts) tables.push_back(ReadTable(sample.Types, text));
        benchmark::DoNotOptimize(DbContext(sample.Types, std::move(tables)));
    }
}

void ParseTexts(benchmark::State& state) {
    const Sample& sample = TheSample();
    for (auto _ : state) {
        for (const std::string& text : sample.Texts) benchmark::DoNotOptimize(Json::parse(text));
    }
}

} // namespace

void RegisterDataBenchmarks() {
    Compare("Load 2,000 definitions; parse them into trees", 2, LoadDefinitions, ParseTexts);
}
