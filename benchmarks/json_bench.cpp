/*
 * Measures reading and writing typed records as JSON against the bare parse and dump of the same
 * document by nlohmann's library. Sample describes the types, fills a Save, writes it to text and
 * parses that text into a tree, so each benchmark and its baseline work on the same content. The
 * four benchmarks share one constant Sample, made at first use and ahead of the timed loops.
 */
#include "compare.h"
#include "core/json/json_serializer.h"
#include "core/values/text_id.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

using namespace Vantor;

namespace {

struct SlotId : TextId<SlotId> {
    static constexpr std::string_view TypeName = "Bench.SlotId";
    using TextId::TextId;
};

enum class Phase { Idle, Loading, Moving, Unloading };

struct Transporter {
    int Index = 0;
    Phase Phase = Phase::Idle;
    float Progress = 0;
    SlotId Target;
    bool PathCompleted = false;
};

// Save owns its segments through pointers to this base. The virtual destructor lets a Building be
// destroyed through them and makes its real type known at run time.
struct Segment {
    virtual ~Segment() = default;
};

struct Building : Segment {
    SlotId Id;
    int Level = 0;
    double Income = 0;
    std::string Title;
    std::optional<int> ManagerLevel;
    std::vector<Transporter> Transporters;
    std::vector<int> Stored;
};

struct Save {
    long long Time = 0;
    std::vector<std::unique_ptr<Segment>> Segments;
};

// A save of about 300 KB, with the kinds of records that a long game leaves.
struct Sample {
    // All types have to be described before the serializer writes the record at the end.
    Sample() {
        Types.Describe<Transporter>("Bench.Transporter")
            .Member("Index", &Transporter::Index)
            .Member("Phase", &Transporter::Phase)
            .Member("Progress", &Transporter::Progress)
            .Member("Target", &Transporter::Target)
            .Member("PathCompleted", &Transporter::PathCompleted);
        Types.Describe<Segment>("Bench.Segment");
        Types.Describe<Building>("Bench.Building", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c11")
            .Base<Segment>()
            .Member("Id", &Building::Id)
            .Member("Level", &Building::Level)
            .Member("Income", &Building::Income)
            .Member("Title", &Building::Title)
            .Member("ManagerLevel", &Building::ManagerLevel)
            .Member("Transporters", &Building::Transporters)
            .Member("Stored", &Building::Stored);
        // The hook changes the document before the records are read from it. It sets a version for
        // which Save has no member.
        Types.Describe<Save>("Bench.Save")
            .Mark(JsonHooks{.BeforeReading = [](Json& document) { document["version"] = 2; }})
            .Member("Time", &Save::Time)
            .Member("Segments", &Save::Segments);

        Record.Time = 638'000'000'000'000'000;
        for (int i = 0; i < 600; ++i) {
            auto building = std::make_unique<Building>();
            building->Id = SlotId("Shredder_" + std::to_string(i));
            building->Level = i % 50;
            building->Income = 1.18 * i;
            building->Title = "Buildings/Shredder/Title";
            // Gives 200 of the 600 buildings a manager and leaves the others empty, so both states
            // of the optional occur. Building 9 gets level 2.
            if (i % 3 == 0) building->ManagerLevel = i % 7;
            for (int k = 0; k < 5; ++k) {
                // The values follow the order of Transporter's fields. The phases go 0, 1, 2, 3
                // and then 0 again for the fifth, and the path is completed for k = 0, 2 and 4.
                building->Transporters.push_back(
                    {k, static_cast<Phase>(k % 4), 0.137f * static_cast<float>(i), SlotId("Carts"), k % 2 == 0});
            }
            building->Stored = {i, 2 * i, 3 * i, 12};
            Record.Segments.push_back(std::move(building));
        }
        // The text comes from the record and the tree from the text, so this order is needed for
        // the three to agree.
        Text = Serializer.Write(Record);
        Tree = Json::parse(Text);
    }

    // Serializer is built from Types, which therefore has to stand before it.
    TypeRegistry Types;
    JsonSerializer Serializer{Types};
    Save Record;
    std::string Text;
    Json Tree;
};

const Sample& TheSample() {
    static const Sample sample;
    return sample;
}

void ReadRecords(benchmark::State& state) {
    const Sample& sample = TheSample();
    for (auto _ : state) {
        // A new Save for each pass, so that nothing is left over from the last one. Its
        // destruction is timed too, as is that of the tree in ParseTree.
        Save save;
        sample.Serializer.Read(sample.Text, save);
        benchmark::DoNotOptimize(save);
    }
}

void ParseTree(benchmark::State& state) {
    const Sample& sample = TheSample();
    for (auto _ : state) benchmark::DoNotOptimize(Json::parse(sample.Text));
}

void WriteRecords(benchmark::State& state) {
    const Sample& sample = TheSample();
    for (auto _ : state) benchmark::DoNotOptimize(sample.Serializer.Write(sample.Record));
}

// Without arguments, dump writes compact text with no indentation.
void DumpTree(benchmark::State& state) {
    const Sample& sample = TheSample();
    for (auto _ : state) benchmark::DoNotOptimize(sample.Tree.dump());
}

} // namespace

void RegisterJsonBenchmarks() {
    Compare("Read 300 KB of records; parse them into a tree", 1.5, ReadRecords, ParseTree);
    Compare("Write 300 KB of records; dump their tree", 1.5, WriteRecords, DumpTree);
}
