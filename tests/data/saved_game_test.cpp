/*
 * Runs a game of a thousand boats on hand-driven frames, with the real services, container and
 * enciphered storage. Each Game loads the save in its constructor; then TripSystem sends boats out
 * and counts their trips, the timers bring them home, and HarbourModel turns them into a record
 * and back. The sum of trips is the measure of progress: one Game saves, something happens to the
 * process or the file, and the next Game on the same folder must find at least the sum of the last
 * completed save.
 */
#include "base/files/data_folder.h"
#include "base/services/container.h"
#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "data/definitions/json_ctx_builder.h"
#include "data/floor.h"
#include "data/save/player_profile_service.h"
#include "data/storage/file_storage_location.h"
#include "ecs/components/describe_components.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/ecs_contexts.h"
#include "ecs/floor.h"
#include "ecs/systems/features.h"
#include "ecs/systems/global_systems.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/build_version.h"
#include "harness/surroundings/full_disk.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>
#include <sys/mman.h>
#include <sys/time.h>

#include <csignal>
#include <fstream>

// A whole small game without a window: boats go out and come home, and whatever happens to the program or to the disk,
// the player loses no more than what came after the last completed save.
using namespace QEcs;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct BoatDefinition : IDbEntity {
    float TripSeconds = 0;
};
struct CBoat : ValueComponent<DbEntityId> {};
struct CTrips : ValueComponent<int> {}; // that are behind the boat

struct BoatStorage {
    DbEntityId Id;
    int Trips = 0;
    CTimerStorage Trip;
};
struct HarbourStorage : IMissionStorageSegment {
    std::vector<BoatStorage> Boats;
};

// The descriptions have to be there before the contexts, the definitions and the save are built
// from them, so the constructor makes them all.
struct Types : TypeRegistry {
    Types() {
        DescribeEcs(*this);
        DescribeData(*this);
        DescribeSave(*this);
        DescribeComponents<CBoat, CTrips>(*this, "Tests", In::Game);
        Describe<BoatDefinition>("Tests.BoatDefinition")
            .Base<IDbEntity>()
            .Member("Id", &BoatDefinition::Id)
            .Member("TripSeconds", &BoatDefinition::TripSeconds);
        Describe<BoatStorage>("Tests.BoatStorage")
            .Member("Id", &BoatStorage::Id)
            .Member("Trips", &BoatStorage::Trips)
            .Member("Trip", &BoatStorage::Trip);
        Describe<HarbourStorage>("Tests.HarbourStorage", "6f0d9c1e-2b57-4c55-9a05-3b0f8f5e7a11")
            .Base<IMissionStorageSegment>()
            .Member("Boats", &HarbourStorage::Boats);
    }
};

// A boat that has come home goes out again.
class TripSystem : public System {
public:
    TripSystem(GameContext& game, const IDbContext& configs)
        : _configs(configs), _home(game.GetGroup(Matcher().AllOf<CBoat>().NoneOf<CTimer>())) {}

    void Execute() override {
        for (Entity& boat : _home) {
            boat.Change<CTrips>(1);
            // The new timer takes the boat out of the group, so one homecoming counts as one trip.
            AddTimer(boat, _configs.Get<BoatDefinition>(boat.GetValue<CBoat>())->TripSeconds);
        }
    }

private:
    const IDbContext& _configs;
    Group& _home;
};

class HarbourModel : public PlayerProfileModel<HarbourStorage, LifeTime::AfterSceneLoaded> {
public:
    HarbourModel(GameContext& game, const IDbContext& configs)
        : _game(game), _configs(configs), _boats(game.AllOf<CBoat>()) {}

    std::shared_ptr<HarbourStorage> Save() override {
        auto saved = std::make_shared<HarbourStorage>();
        // There is a single harbour, so a fixed id is enough to find its record again.
        saved->SegmentId = DbEntityId("1");
        for (const Entity& boat : _boats)
            saved->Boats.push_back({boat.GetValue<CBoat>(), boat.GetValue<CTrips>(), ToStorage(boat.Get<CTimer>())});
        return saved;
    }
    bool Load(std::shared_ptr<HarbourStorage> saved) override {
        for (const BoatDefinition* definition : _configs.All<BoatDefinition>()) {
            BoatStorage boat{definition->Id, 0, {definition->TripSeconds, definition->TripSeconds, true}};
            // The group grows by one with each entity made below, so its count is the index of the
            // next boat: 0 for the first, 1 for the second. Boats are matched by their place and
            // not by their Id, which needs the record to have at least as many boats as there are
            // definitions; at() throws otherwise.
            if (saved) boat = saved->Boats.at(static_cast<std::size_t>(_boats.Count()));
            Entity& entity = _game.CreateEntity();
            entity.Set<CBoat>(boat.Id);
            entity.Set<CTrips>(boat.Trips);
            // A boat that gets no timer here is at home for TripSystem and goes out again.
            TryAddTimer(entity, boat.Trip);
        }
        return true;
    }

private:
    GameContext& _game;
    const IDbContext& _configs;
    Group& _boats;
};

// Only the date comes from the device; the playing time comes from the frames that the game runs
// by hand.
class DeviceClock : public IGameClock {
public:
    DateTime GetDateTimeUTC() const override { return Clock::Utc(); }
};

// So many that a save takes its time.
constexpr int BoatCount = 1000;

Task<std::vector<JsonCtxBuilder::TextFile>> LoadDefinitions(std::string) {
    std::string items;
    for (int i = 0; i < BoatCount; ++i) {
        // Trips take 1 to 7 seconds: boat-0 needs 1, boat-6 needs 7 and boat-7 needs 1 again. Two
        // seconds of play therefore bring some boats home and leave others under way, so the save
        // has both counts and running timers to keep.
        items += Text::Format(R"({0}{{ "$type": "Tests.BoatDefinition", "id": "boat-{1}", "tripSeconds": {2} }})",
            i ? "," : "", i, 1 + i % 7);
    }
    co_return {{"BoatDefinition", Text::Format(R"({{ "typeName": "Tests.BoatDefinition", "items": [{0}] }})", items)}};
}

// One run of the program.
class Game {
public:
    explicit Game(const DataFolder& folder) {
        _configs = JsonCtxBuilder(LoadDefinitions, _types).BuildAsync().Result();
        _services->BindInstance(*_configs).As<IDbContext>();
        _services->BindInstance<TypeRegistry>(_types).AsSelf();
        _contexts.Bind(*_services);
        _services->Bind<DeviceClock>().As<IGameClock>();
        _services->Bind<FileStorageLocation>().As<IStorageLocation>().With(ReleaseStorageOptions(folder));
        _services->Bind<JsonProfileSerializationService>().AsSelf();
        _services->Bind<PlayerProfileService>().AsSelf();
        _services->Bind<HarbourModel>().As<IPlayerProfileModel>();
        _services->Bind<GlobalTickSystem>().AsSelf();
        _services->Bind<MissionTimerSystem>().AsSelf();
        _services->Bind<TripSystem>().AsSelf();
        _services->Bind<EcsRunner>().AsSelf();
        _services->Start();

        // Load needs the models to be resolved and the file to be read. It comes before the
        // systems start, so that they find the boats already there.
        Profile().ResolveModels(*_services, LifeTime::AfterSceneLoaded);
        Profile().ReadLocalFile();
        Profile().Load(LifeTime::AfterSceneLoaded);
        auto& runner = _services->Get<EcsRunner>();
        runner.Register(Feature::Global, {&_services->Get<GlobalTickSystem>(), &_services->Get<MissionTimerSystem>(),
                                             &_services->Get<TripSystem>()});
        runner.Start(Feature::Global);
        runner.SetPaused(false);
    }
    ~Game() {
        // The model and the systems hold references to the contexts and definitions, so the
        // services go first, while those still exist. After that no flow may be left in the loop.
        _services.reset();
        EXPECT_THAT(_frames.Loop.EndFlows(), IsEmpty());
    }

    // Plays for two seconds and saves, as before a pause.
    void PlayAndSave() {
        // Eight frames of a quarter second each.
        _frames.Run(8, 0.25);
        Profile().Save(true);
        // Waits until the file is written. Without it a caller could take the trips for saved
        // while the write is still going on.
        Profile().Flush();
    }

    int Trips() const {
        int trips = 0;
        for (const Entity& boat : _contexts.Game.AllOf<CBoat>()) trips += boat.GetValue<CTrips>();
        return trips;
    }

private:
    PlayerProfileService& Profile() { return _services->Get<PlayerProfileService>(); }

    Types _types;
    ManualFrames _frames;
    // Mutable because Trips is const and still asks the context for a group.
    mutable EcsContexts _contexts{_types};
    std::unique_ptr<IDbContext> _configs;
    Container::Owner _services = Container::Create();
    // Declared last and so destroyed first: no tick can reach services that are being destroyed.
    Subscription _tick = _frames.Loop.At(FrameStep::Tick).Subscribe([this] { _services->Tick(); });
};

class SavedGame : public testing::Test {
protected:
    BuildVersion _build{1};
    TestFolder _folder;
    DataFolder _data{_folder.Path};
    LogLines _errors;
};

// `saved` is how far the last completed save is, for the process that goes on.
[[noreturn]] void PlayUntilKilled(const DataFolder& data, int milliseconds, int& saved) {
    Game game(data);
    for (bool isFirst = true;; isFirst = false) {
        game.PlayAndSave();
        saved = game.Trips();
        // The empty first part means that the timer does not repeat. The delay is in microseconds
        // and must stay below a million; the longest one here is 39,000.
        const itimerval alarm{{}, {0, milliseconds * 1000}}; // its signal ends the process on the spot
        // The timer starts after the first completed save, so there is progress in every run.
        // Setting it again in later rounds would put the signal off each time.
        if (isFirst) setitimer(ITIMER_REAL, &alarm, nullptr);
    }
}

} // namespace

TEST_F(SavedGame, GoesOnAfterBeingKilledAtAnyMoment) {
    // The game that gets killed runs in a child process, whose changes to ordinary memory would be
    // lost here. A shared mapping is seen by both, and it begins at zero.
    int& saved =
        *static_cast<int*>(mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    for (int milliseconds = 1; milliseconds < 40; milliseconds += 2) {
        const int before = saved;
        EXPECT_EXIT(PlayUntilKilled(_data, milliseconds, saved), testing::KilledBySignal(SIGALRM), "");
        EXPECT_GT(saved, before);
        // The signal can come after a save is complete and before `saved` is updated, so the file
        // may be ahead of the number but not behind it.
        EXPECT_GE(Game(_data).Trips(), saved);
    }
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(SavedGame, GoesOnWithADamagedFile) {
    const auto file = _data / "Data/Profile-001.save";
    const auto overwrite = [&](std::size_t from, std::size_t count) {
        std::string bytes = Files::ReadText(file).value();
        // A fixed pattern instead of chance, so that a failure can be repeated. The cast keeps the
        // low eight bits: byte 0 becomes 11, and byte 7 becomes 270 - 256 = 14. The length of the
        // file does not change.
        for (std::size_t i = from; i < from + count; ++i) bytes[i] = static_cast<char>(i * 37 + 11);
        std::ofstream(file) << bytes;
    };
    // Half a file, an empty one, one that is wrong from its first byte, and one with its four
    // bytes of format version intact, so that the damage shows only after deciphering.
    const std::vector<std::function<void()>> damages = {
        [&] { resize_file(file, file_size(file) / 2); },
        [&] { resize_file(file, 0); },
        [&] { overwrite(0, file_size(file)); },
        [&] { overwrite(4, file_size(file) - 4); },
    };
    int trips = 0;
    for (std::size_t i = 0; i < damages.size(); ++i) {
        {
            Game game(_data);
            EXPECT_EQ(game.Trips(), trips);
            game.PlayAndSave();
            trips = game.Trips();
            // The second save moves the first into the ".last" file. The current file is damaged
            // below, and the first save, with the sum in `trips`, is what must come back.
            game.PlayAndSave();
            EXPECT_GT(game.Trips(), trips);
        }
        EXPECT_EQ(_errors.Lines.size(), i);
        damages[i]();
        const std::string damaged = Files::ReadText(file).value();
        EXPECT_EQ(Game(_data).Trips(), trips) << i;
        // The damaged file is kept byte for byte under the next free number, and the count of
        // logged errors at the top of the next round grows by one.
        EXPECT_EQ(Files::ReadText(Text::Format("{0}.broken{1}", file.native(), i + 1)), damaged);
    }
}

TEST_F(SavedGame, GoesOnAfterAFullDisk) {
    int trips = 0;
    {
        Game game(_data);
        game.PlayAndSave();
        trips = game.Trips();
        // Less than the boats need, so this save fails while the earlier file stays. The limit is
        // declared after the game and ends before it.
        const FullDisk disk(20'000);
        game.PlayAndSave();
    }
    EXPECT_THAT(_errors.Lines, ElementsAre(HasSubstr("File too large")));
    Game game(_data);
    EXPECT_EQ(game.Trips(), trips);
    game.PlayAndSave();
    EXPECT_GT(game.Trips(), trips);
}
