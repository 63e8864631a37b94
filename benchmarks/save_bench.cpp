/*
 * Times saving a large profile against dumping the same data as JSON text. Sample sets up a
 * profile around one model, loads and saves it once, and keeps its exported form as a parsed tree.
 * Both benchmarks build a Sample of their own before their loop, so none of that setup is timed.
 * In the save benchmark, writing out and stepping the frame loop are kept off the clock too.
 */
#include "base/files/data_folder.h"
#include "base/log.h"
#include "base/services/container.h"
#include "base/time/clock.h"
#include "base/time/date_time.h"
#include "base/time/frame_loop.h"
#include "base/time/game_clock.h"
#include "compare.h"
#include "data/floor.h"
#include "data/save/player_profile_service.h"
#include "data/storage/file_storage_location.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

using namespace Vantor;

namespace {

enum class Phase { Idle, Loading, Moving, Unloading };

struct Cart {
    int Index = 0;
    Phase Phase = Phase::Idle;
    float Progress = 0;
    DbEntityId Target;
    bool PathCompleted = false;
};
struct Building {
    DbEntityId Id;
    int Level = 0;
    double Income = 0;
    std::optional<int> ManagerLevel;
    std::vector<Cart> Carts;
};
struct Works : IMissionStorageSegment {
    std::vector<Building> Buildings;
};

// The buildings of a long game: about 300 KB as text. Like all models, it makes a new record for every save.
class WorksModel : public PlayerProfileModel<Works, LifeTime::Startup> {
public:
    std::shared_ptr<Works> Save() override {
        auto works = std::make_shared<Works>();
        works->SegmentId = DbEntityId("7");
        works->Buildings.reserve(600);
        for (int i = 0; i < 600; ++i) {
            Building& building = works->Buildings.emplace_back();
            building.Id = DbEntityId("Shredder_" + std::to_string(i));
            building.Level = i % 50;
            building.Income = 1.18 * i;
            // Only 200 of the 600 buildings get a level, so the empty optional is saved as well.
            // Building 0 gets a level of 0, which is not the same as none, and so does building
            // 21, while building 24 gets 3.
            if (i % 3 == 0) building.ManagerLevel = i % 7;
            building.Carts.reserve(6);
            // The braces fill Cart in the order its fields are declared, so moving a field there
            // changes what lands where. For i = 10 and k = 5 the cart has phase 5 % 4 = 1
            // (Loading), progress 0.137 * 15 = 2.055 and an uncompleted path.
            for (int k = 0; k < 6; ++k)
                building.Carts.push_back({k, static_cast<enum Phase>(k % 4), 0.137f * static_cast<float>(i + k),
                    DbEntityId("Warehouse_Ready"), k % 2 == 0});
        }
        return works;
    }
    // What was read is ignored, since Save builds its record from constants alone.
    bool Load(std::shared_ptr<Works>) override { return true; }
};

class DeviceClock : public IGameClock {
public:
    DateTime GetDateTimeUTC() const override { return Clock::Utc(); }
};

// A running game that writes enciphered files.
struct Sample {
    Sample() {
        Log::SetFilter(LogLevel::Error);
        DescribeData(Types);
        DescribeSave(Types);
        Types.Describe<Cart>("Bench.Cart")
            .Member("Index", &Cart::Index)
            .Member("Phase", &Cart::Phase)
            .Member("Progress", &Cart::Progress)
            .Member("Target", &Cart::Target)
            .Member("PathCompleted", &Cart::PathCompleted);
        Types.Describe<Building>("Bench.Building")
            .Member("Id", &Building::Id)
            .Member("Level", &Building::Level)
            .Member("Income", &Building::Income)
            .Member("ManagerLevel", &Building::ManagerLevel)
            .Member("Carts", &Building::Carts);
        Types.Describe<Works>("Bench.Works", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c31")
            .Base<IMissionStorageSegment>()
            .Member("Buildings", &Works::Buildings);

        Services->BindInstance(Model).As<IPlayerProfileModel>();
        Profile.ResolveModels(*Services, LifeTime::Startup);
        Profile.ReadLocalFile();
        Profile.Load(LifeTime::Startup);
        Profile.Save(true);
        // Parsed here once, so that the other benchmark times the dump and not the export.
        Tree = Json::parse(Serialization.Save(*Profile.ExportForRemote()));
    }
    // This body runs before the members are destroyed, so Location and Folder are still whole.
    // Location is disposed of before its folder is deleted.
    ~Sample() {
        Location.Dispose();
        remove_all(Folder);
    }

    // The order of these members matters, as they are built from top to bottom: Loop takes Time,
    // Location takes Folder, and Profile takes Serialization, GameClock and Location.
    MachineTime Time;
    FrameLoop Loop{Time};
    const std::filesystem::path Folder = std::filesystem::temp_directory_path() / "driftmill-save-bench";
    TypeRegistry Types;
    DeviceClock GameClock;
    JsonProfileSerializationService Serialization{Types};
    FileStorageLocation Location{ReleaseStorageOptions(DataFolder(Folder))};
    PlayerProfileService Profile{Serialization, GameClock, Location};
    WorksModel Model;
    Container::Owner Services = Container::Create();
    Json Tree;
};

void Save(benchmark::State& state) {
    Sample sample;
    for (auto _ : state) {
        sample.Profile.Save(true);
        state.PauseTiming();
        // Flushed within the pause, so that one iteration's save does not run on into the time of
        // the next.
        sample.Profile.Flush();
        sample.Loop.Step();
        state.ResumeTiming();
    }
}

void DumpTree(benchmark::State& state) {
    const Sample sample;
    for (auto _ : state) benchmark::DoNotOptimize(sample.Tree.dump());
}

} // namespace

void RegisterSaveBenchmarks() { Compare("Save 300 KB beside the frames; dump their tree", 1.5, Save, DumpTree); }
