/*
 * Takes a purse and a crew through whole runs of the program: they are loaded, changed and saved
 * as plain text, then a fresh service reads what the last run left in the same folder. The purse
 * has one record and loads at startup; the crew loads after the scene and has one record per
 * island. The service keeps the records between saves, so a model that fails leaves its earlier
 * record in place. StartAgain stands for a new run: folder and build number stay, service and
 * container are replaced, and the models are bound again before the save is read.
 */
#include "data/saved_profile.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/full_disk.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

// The virtual destructor makes the type polymorphic, so the purse can hold a derived object behind
// this pointer. The fixture describes the base alone, which is enough as long as the pointer is
// null.
struct Gift {
    virtual ~Gift() = default;
};
struct Surprise : Gift {}; // nobody has described it
struct PurseStorage : IProfileStorageSegment {
    int Coins = 0;
    std::shared_ptr<Gift> Gift;
};
// The SegmentId that tells one island's record from another's comes with the base; the purse has
// none and so has a single record.
struct CrewStorage : ILocationStorageSegment {
    int Sailors = 0;
};

class Purse : public PlayerProfileModel<PurseStorage, LifeTime::Startup> {
public:
    std::shared_ptr<PurseStorage> Save() override {
        // Lets a test make saving fail at will: with Coins at -1 the model throws before it has
        // built a record.
        if (Coins < 0) throw Error("There are no debts");
        auto record = std::make_shared<PurseStorage>();
        record->Coins = Coins;
        if (HasSurprise) record->Gift = std::make_shared<Surprise>();
        return record;
    }
    bool Load(std::shared_ptr<PurseStorage> saved) override {
        if (saved && saved->Coins == 13) throw Error("Thirteen is bad luck");
        // A null record means that nothing was saved for the purse. The 5 differs from the 0 of a
        // fresh object, so a test can tell that Load has run.
        Coins = saved ? saved->Coins : 5;
        return true;
    }
    int Coins = 0;
    bool HasSurprise = false;
};

class Crew : public PlayerProfileModel<CrewStorage, LifeTime::AfterSceneLoaded> {
public:
    std::shared_ptr<CrewStorage> Save() override {
        auto record = std::make_shared<CrewStorage>();
        record->SegmentId = Island;
        record->Sailors = Sailors;
        return record;
    }
    bool Load(std::shared_ptr<CrewStorage> saved) override {
        // Refusing a record of another island lets the service go on to the next one. With Island
        // B and records for A and B, the first is turned down and the second is taken.
        if (saved && saved->SegmentId != Island) return false;
        Sailors = saved ? saved->Sailors : 1;
        return true;
    }
    DbEntityId Island{"A"};
    int Sailors = 0;
};

// Saves at the moment its container is taken down, when the models of that container are leaving
// too.
struct SavesInTheEnd : IDisposable {
    explicit SavesInTheEnd(PlayerProfileService* service) : Service(service) {}
    void Dispose() override { Service->Save(true); }
    PlayerProfileService* Service;
};

class Profile : public testing::Test {
protected:
    Profile() {
        _profile.Types.Describe<Gift>("Tests.Gift");
        // The second text is what goes into "$type" on the disk, and the base decides as what kind
        // of record it can be found in the list of segments.
        _profile.Types.Describe<PurseStorage>("Tests.PurseStorage", "#purse")
            .Base<IProfileStorageSegment>()
            .Member("Coins", &PurseStorage::Coins)
            .Member("Gift", &PurseStorage::Gift);
        _profile.Types.Describe<CrewStorage>("Tests.CrewStorage", "#crew")
            .Base<ILocationStorageSegment>()
            .Member("Sailors", &CrewStorage::Sailors);
        Bind();
    }

    void Bind() {
        _profile.Models->BindInstance(_purse).As<IPlayerProfileModel>();
        _profile.Models->BindInstance(_crew).As<IPlayerProfileModel>();
    }
    // The container is emptied by Restart, so Bind has to follow it and come before Read. The
    // purse is replaced as a whole, which also clears HasSurprise; the crew keeps its Island,
    // since that decides which record it will accept.
    bool StartAgain() {
        _profile.Restart();
        _purse = {};
        _crew.Sailors = 0;
        Bind();
        return _profile.Read();
    }

    Purse _purse;
    Crew _crew;
    SavedProfile _profile;
    // The optional holds the service inside itself, so this reference still names the current one
    // after Restart has put a new service in its place.
    PlayerProfileService& _service = *_profile.Service;
};

} // namespace

TEST_F(Profile, OutlivesTheProgram) {
    _service.Save(true); // too early: there is nothing yet that could replace a save
    EXPECT_EQ(_profile.Text(), "missing");
    EXPECT_FALSE(_profile.Read());
    EXPECT_FALSE(_service.LoadedFromSave());
    // Without a save the version is that of the running build, which the fixture sets to 12.
    EXPECT_EQ(_service.LoadedVersion(), 12);
    EXPECT_EQ(_purse.Coins, 5);

    _profile.Save(false); // without any model's saving
    EXPECT_THAT(
        _profile.Text(), AllOf(HasSubstr(R"({"version":12,"time":7,"mobileTime":64)"), HasSubstr(R"("segments":[])")));
    // Only the models of this lifetime take part in an unforced save now, so the next one writes
    // the purse and leaves out the crew's 3 sailors until Save(true).
    _service.SetSavingEnabled(LifeTime::Startup, true);
    _purse.Coins = 20;
    _crew.Sailors = 3;
    _profile.Save(false);
    EXPECT_THAT(_profile.Text(), HasSubstr(R"("segments":[{"$type":"#purse","coins":20}])"));
    _profile.Save(true);
    // Saving twice must replace the records and not add to them; the text below has one of each
    // between its brackets.
    _profile.Save(true);
    EXPECT_THAT(
        _profile.Text(), HasSubstr(R"([{"$type":"#purse","coins":20},{"$type":"#crew","sailors":3,"segmentId":"A"}])"));

    // Build 13 has no file of its own yet and reads that of build 12. LoadedVersion tells the
    // version in the save, not that of the build.
    _profile.Build.Set(13);
    EXPECT_TRUE(StartAgain());
    EXPECT_TRUE(_service.LoadedFromSave());
    EXPECT_EQ(_service.LoadedVersion(), 12);
    EXPECT_EQ(std::pair(_purse.Coins, _crew.Sailors), std::pair(20, 3));
}

TEST_F(Profile, EachLocationHasItsRecord) {
    _profile.Read();
    // The third round saves A again: its 5 takes the place of the 3, and the record stays before
    // that of B.
    for (const auto& [island, sailors] : {std::pair("A", 3), {"B", 4}, {"A", 5}}) {
        _crew.Island = DbEntityId(island);
        _crew.Sailors = sailors;
        _profile.Save();
    }
    EXPECT_THAT(_profile.Text(), HasSubstr(R"({"$type":"#crew","sailors":5,"segmentId":"A"},)"
                                           R"({"$type":"#crew","sailors":4,"segmentId":"B"})"));
    _crew.Island = DbEntityId("B");
    StartAgain();
    EXPECT_EQ(_crew.Sailors, 4);
}

TEST_F(Profile, ModelsLeaveWithTheirContainer) {
    // Models of the fixture are not resolved here, so the crew of each scene is the one model that
    // the service knows.
    _service.ReadLocalFile();
    for (int sailors = 1; sailors < 4; ++sailors) {
        Container::Owner scene = Container::Create();
        scene->Bind<Crew>().AsSelf().As<IPlayerProfileModel>();
        scene->Bind<SavesInTheEnd>().Eager().With(&_service);
        scene->Start();
        _service.ResolveModels(*scene, LifeTime::AfterSceneLoaded);
        _service.Load(LifeTime::AfterSceneLoaded);
        Crew& crew = scene->Get<Crew>();
        EXPECT_EQ(crew.Sailors++, sailors);
        _profile.Save();

        // In the first round Load gives 1, the increment makes it 2 and the save above records
        // that. The 9 comes after it and must not reach the record, neither through the save that
        // the closing scene makes nor through the one that follows. The next round then loads the
        // 2.
        crew.Sailors = 9;
        const auto memory = sailors == 1 ? scene->Memory() : nullptr; // as a flow holds it that outlives its scene
        scene.reset();
        _profile.Save();
        EXPECT_EQ(_service.GetRaw<CrewStorage>()->Sailors, sailors + 1);
    }
}

TEST_F(Profile, IsLeftAloneByABuildThatDoesNotKnowItsVersion) {
    _profile.Read();
    _profile.Save();
    // Zero is the version code of a build that could not read its version. Such a build cannot
    // tell which files are its own, so it must neither read nor write; the one file of build 12 is
    // what remains.
    _profile.Build.Set(0);
    EXPECT_THAT([&] { StartAgain(); }, testing::ThrowsMessage<Error>(HasSubstr("version.json")));
    _profile.Save();
    EXPECT_THAT(Files::List(_profile.Folder.Path, "*"), ElementsAre(_profile.Folder / "Profile-012.save"));
}

TEST_F(Profile, IsLeftAloneByABuildThatItDoesNotFit) {
    _profile.Read();
    _profile.Save();
    // The second save turns the first into the ".last" file, so both can be checked for being left
    // alone.
    _profile.Save();
    // The fixture describes the save without migration steps, so a ClassVersion of 1 is already
    // above what this build can read. The file is sound and must not be set aside as a broken one.
    const std::string newer = R"({"version":12,"segments":[],"ClassVersion":1})";
    Files::Write(_profile.File(), newer);
    EXPECT_THAT([&] { StartAgain(); }, testing::Throws<DataVersionTooHighException>());
    _profile.Save();
    // After the failed read a save from elsewhere must not get onto the disk either, or it would
    // replace the one that a newer build can still use.
    const auto remote = std::make_shared<ProfileStorage>();
    remote->Version = 12;
    _service.ReadRemoteFile(remote);
    _profile.Finish();
    EXPECT_THAT(Files::List(_profile.Folder.Path, "*"),
        ElementsAre(_profile.Folder / "Profile-012.save", _profile.Folder / "Profile-012.save.last"));
    EXPECT_EQ(_profile.Text(), newer);
}

TEST_F(Profile, OutlivesAStepBackToAnOlderBuild) {
    struct Run {
        int Build, Found, Left;
    };
    // Going back to build 12 finds its own 20 and not the 30 of build 13. Build 13 then finds its
    // 30 again, not the 25 written later by the older build, and build 14, without a file of its
    // own, takes the 40.
    for (const auto& [build, found, left] : {Run{12, 5, 20}, {13, 20, 30}, {12, 20, 25}, {13, 30, 40}, {14, 40, 50}}) {
        _profile.Build.Set(build);
        StartAgain();
        EXPECT_EQ(_purse.Coins, found) << build;
        _purse.Coins = left;
        _profile.Save();
    }
}

TEST_F(Profile, AModelThatFailsLosesNothing) {
    _profile.Read();
    _purse.Coins = 13;
    _crew.Sailors = 3;
    _profile.Save();

    const LogLines errors;
    StartAgain();
    // The purse reaches 5 only by a Load with null, so the model that threw is loaded once more as
    // if it had no record.
    EXPECT_EQ(_purse.Coins, 5);
    EXPECT_EQ(_crew.Sailors, 3);
    _crew.Sailors = 4;
    _profile.Save();
    // The purse now has 5 coins, yet saving it does not replace the record that it could not load.
    EXPECT_EQ(_service.GetRaw<PurseStorage>()->Coins, 13);
    EXPECT_EQ(_service.GetRaw<CrewStorage>()->Sailors, 4);
    EXPECT_THAT(errors.Lines, ElementsAre(AllOf(HasSubstr("Loading Purse"), HasSubstr("bad luck"))));

    // Once the record can be loaded the model saves again, but -1 makes it throw, and the 14
    // stays.
    _service.GetRaw<PurseStorage>()->Coins = 14;
    _service.Load(LifeTime::Startup);
    _purse.Coins = -1;
    _profile.Save();
    EXPECT_THAT(_profile.Text(), HasSubstr(R"("coins":14)"));
}

TEST_F(Profile, ARecordThatCannotBeWrittenKeepsNoOtherFromTheDisk) {
    _profile.Read();
    _purse.Coins = 20;
    _profile.Save();

    const LogLines errors;
    _purse.Coins = 21;
    _purse.HasSurprise = true;
    _crew.Sailors = 7;
    _profile.Save();
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("Surprise is not described")));
    StartAgain();
    // The purse falls back to the 20 that was last written, while the crew's 7 from the same save
    // gets through.
    EXPECT_EQ(std::pair(_purse.Coins, _crew.Sailors), std::pair(20, 7));
}

TEST_F(Profile, ARecordThatCouldNotBeReadForAWhileDoesNotComeBack) {
    // Two records of one type without an id: the later one wins and the other is dropped on
    // reading, so that the 1 cannot return after the next save.
    Files::Write(
        _profile.File(), R"({"version":12,"segments":[{"$type":"#purse","coins":1},{"$type":"#purse","coins":2}]})");
    _profile.Read();
    EXPECT_EQ(_purse.Coins, 2);
    EXPECT_EQ(_service.ExportForRemote()->Segments.size(), 1u); // or a model would load both, one on top of the other
    _purse.Coins = 3;
    _profile.Save();
    StartAgain();
    EXPECT_EQ(_purse.Coins, 3);
}

TEST_F(Profile, TellsOnlyOfSavesThatAreOnTheDisk) {
    int completed = 0;
    const Subscription saved = _service.SaveCompleted.Subscribe([&] { ++completed; });
    _profile.Read();
    _service.Save(true);
    // Save has only begun the write. Finish waits for the file and runs the frames, through which
    // the news arrives.
    EXPECT_EQ(completed, 0);
    _profile.Finish();
    EXPECT_EQ(completed, 1);
    {
        const LogLines errors;
        // With room for 10 bytes the write fails. The limit ends with the block, so the next save
        // succeeds.
        const FullDisk disk(10);
        _profile.Save();
        EXPECT_EQ(errors.Lines.size(), 1u);
        EXPECT_FALSE(_service.Flush() || _service.IsSaved());
    }
    EXPECT_EQ(completed, 1);
    _profile.Save();
    EXPECT_EQ(completed, 2);
    EXPECT_TRUE(_service.Flush() && _service.IsSaved());
}

TEST_F(Profile, CanBeginAnew) {
    const LogLines errors;
    _service.ResetProgress();
    EXPECT_THAT(errors.Lines, ElementsAre("[PlayerProfileService] No save created!"));

    _profile.Read();
    _service.ResetProgress(); // before anything was ever saved
    _profile.Finish();
    EXPECT_TRUE(StartAgain());
    _purse.Coins = 20;
    _profile.Save();
    StartAgain();
    // The startup model is loaded again with null at once, which gives the 5 without another call
    // to Load. The crew waits for its own lifetime to be loaded.
    _service.ResetProgress();
    _profile.Finish();
    EXPECT_EQ(_purse.Coins, 5);
    EXPECT_FALSE(_service.LoadedFromSave());
    EXPECT_THAT(_profile.Text(), HasSubstr(R"("segments":[])"));
    _profile.Save(); // the crew has not begun anew yet
    EXPECT_THAT(_profile.Text(), Not(HasSubstr("#crew")));
    EXPECT_TRUE(StartAgain());
    EXPECT_EQ(_purse.Coins, 5);
}

TEST_F(Profile, RecordsCanBeReachedWithoutAModel) {
    EXPECT_EQ(_service.GetRaw<PurseStorage>(), nullptr);
    _profile.Read();
    EXPECT_EQ(_service.GetRaw<PurseStorage>(), nullptr);
    const auto purse = _service.GetRawOrNew<PurseStorage>();
    // GetRawOrNew hands out a new record but does not keep it; it counts only after SetRaw.
    EXPECT_EQ(_service.GetRaw<PurseStorage>(), nullptr);
    _service.SetRaw(purse);
    for (const char* island : {"A", "B"}) {
        _crew.Island = DbEntityId(island);
        _service.Save(true);
    }
    // Setting the purse again leaves one purse beside the two crews and moves it to the end of the
    // list.
    _service.SetRaw(purse);
    const auto& segments = _service.ExportForRemote()->Segments;
    EXPECT_EQ(segments.size(), 3u);
    EXPECT_EQ(segments.back(), purse);

    _service.DestroyAll([](const IStorageSegmentWithId& segment) { return segment.SegmentId == "A"; });
    EXPECT_EQ(_service.GetRaw<CrewStorage>(DbEntityId("A")), nullptr);
    // Without an id the first record of the type is meant, and with A destroyed that is B.
    EXPECT_EQ(_service.GetRaw<CrewStorage>()->SegmentId, DbEntityId("B"));
    _profile.Finish();
}

TEST_F(Profile, CanComeFromElsewhere) {
    _profile.Read();
    _service.ReadRemoteFile(nullptr);
    // Null and an empty storage both count as no save and leave the present one in place.
    _service.ReadRemoteFile(std::make_shared<ProfileStorage>());
    EXPECT_FALSE(_service.LoadedFromSave());

    const auto remote = std::make_shared<ProfileStorage>();
    remote->Version = 9;
    const auto purse = std::make_shared<PurseStorage>();
    purse->Coins = 700;
    remote->Segments = {purse};
    _service.ReadRemoteFile(remote);
    EXPECT_EQ(_service.LoadedVersion(), 9);
    _profile.Save(); // the models still have the state of the other save
    EXPECT_THAT(_profile.Text(), HasSubstr(R"([{"$type":"#purse","coins":700}])"));
    // Until this call the purse keeps its old coins, and saving it would lose the 700; that is why
    // the save above has left the models out.
    _service.Load(LifeTime::Startup);
    EXPECT_EQ(_purse.Coins, 700);
    EXPECT_EQ(_service.GetRawSaveFilePath(), _profile.File());

    // one that cannot be written changes nothing
    struct Undescribed : IProfileStorageSegment {};
    const auto broken = std::make_shared<ProfileStorage>();
    broken->Version = 10;
    broken->Segments = {std::make_shared<Undescribed>()};
    const LogLines errors;
    _service.ReadRemoteFile(broken);
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("Error loading save from remote storage")));
    // Compares the pointers: the storage accepted before is still in use, and the broken one has
    // not taken its place.
    EXPECT_EQ(_service.ExportForRemote(), remote);
}
