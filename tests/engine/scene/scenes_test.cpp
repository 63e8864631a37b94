/*
 * Follows scene files from text to running objects: Load reads a file, Wake calls the first hooks
 * once the fields are linked, and frames bring OnStart and Update until an unload or Destroy ends
 * them. Bell writes each hook it gets into the shared list calls, so the tests can compare whole
 * sequences; the fixture empties that list, and tests empty it again before the step they measure.
 * Faults inside a file do not throw but go to the log, which LogLines collects. The last tests
 * turn to cameras and transforms.
 */
#include "engine/scene/behaviour_type.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "harness/by_name.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

std::vector<std::string> calls;
void Note(const Behaviour& behaviour, const std::string& hook) {
    calls.push_back(behaviour.Object().Name() + "." + hook);
}

struct IBell {
    virtual ~IBell() = default;
    virtual int Tone() const = 0;
};

struct Harbour {
    int Depth = 7;
};

class Bell : public Behaviour, public IBell {
public:
    static void Describe(TypeRegistry& types) {
        // Optional belongs to the field named just before it: a Bell may do without a rope, as a
        // Tower may without _far, while a missing _bell is logged.
        BehaviourType<Bell>(types, "Test.Bell")
            .Field("_tone", &Bell::_tone)
            .Field("_rope", &Bell::_rope)
            .Optional()
            .Field("_clappers", &Bell::_clappers);
    }
    void Construct(Harbour& harbour) {
        Note(*this, "Construct");
        Depth = harbour.Depth;
    }
    int Tone() const override { return _tone; }

    Ref<Transform> _rope;
    std::vector<Ref<SceneObject>> _clappers;
    int Depth = 0;

private:
    void OnCreate() override { Note(*this, "OnCreate"); }
    void OnEnable() override { Note(*this, "OnEnable"); }
    void OnDisable() override { Note(*this, "OnDisable"); }
    void OnStart() override { Note(*this, "OnStart"); }
    void Update() override { Note(*this, "Update"); }
    void OnDestroy() override { Note(*this, "OnDestroy"); }

    int _tone = 1;
};

class Tower : public Behaviour {
public:
    static void Describe(TypeRegistry& types) {
        BehaviourType<Tower>(types, "Test.Tower").Field("_bell", &Tower::_bell).Field("_far", &Tower::_far).Optional();
    }
    Ref<IBell> _bell;
    Ref<SceneObject> _far;
};

class HarbourInstaller : public Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types) { BehaviourType<HarbourInstaller>(types, "Test.HarbourInstaller"); }
    void Install(Container& container) override { container.BindInstance(_harbour).AsSelf(); }

private:
    Harbour _harbour;
};

// Does as it is told when it is destroyed.
class Wreck : public Behaviour {
public:
    // Must be set before the wreck is destroyed, since calling an empty std::function throws.
    std::function<void()> Last;

private:
    void OnDestroy() override { Last(); }
};

class ScenesTest : public SceneTest {
protected:
    ScenesTest() {
        calls.clear();
        Bell::Describe(Types);
        Tower::Describe(Types);
        HarbourInstaller::Describe(Types);
    }

    // Runs a frame so that the load can end, then asks for its result, so that a failed load
    // throws here. The objects sleep until Scenes::Wake, which is left to the caller.
    void Load(const std::string& name, LoadMode mode = LoadMode::Single) {
        const Task<> load = Scenes::Load(name, mode);
        Frames.Run();
        ASSERT_TRUE(load.HasEnded());
        load.Result();
    }
};

TEST_F(ScenesTest, BringASetToLifeWithItsServices) {
    Content.Add("templates/Bell.json", R"({"object": {"name": "Bell", "with": [{"type": "Bell", "_tone": 3}],
        "children": [{"name": "_rope", "at": [0, -1, 0]}, {"name": "_clappers", "children": [{"name": "a"}, {"name": "b"}]}]}})");
    // The tower's _bell field has no value here, so it is found by the name that the copy gets.
    // The tone of 3 in the template is overridden with 5, and _far points to an object of the
    // other file.
    Content.Add("scenes/quay.json", R"({"objects": [
        {"name": "Tower", "at": [5, 0, 0], "with": [{"type": "Tower", "_far": "/Lamp"}], "children": [
            {"copy": "Bell", "name": "_bell", "at": [0, 2, 0], "set": {"Bell._tone": 5}},
            {"copy": "Bell", "name": "Spare", "active": false}]}]})");
    Content.Add("scenes/quay-logic.json",
        R"({"objects": [{"name": "Lamp"}, {"name": "Installer", "with": [{"type": "HarbourInstaller"}]}]})");
    const LogLines errors;

    Load("quay");
    Load("quay-logic", LoadMode::Additive);
    EXPECT_THAT(calls, IsEmpty());
    EXPECT_THAT(Scenes::FindAll<Bell>(), IsEmpty());
    // Both files are in before anything wakes, so the tower finds /Lamp and the bells get the
    // Harbour although both stand in the second file.
    Scenes::Wake();
    // Both bells are created before the first gets its services, and enabling comes last. Spare is
    // inactive and so is created and constructed but not enabled.
    EXPECT_THAT(
        calls, ElementsAre("_bell.OnCreate", "Spare.OnCreate", "_bell.Construct", "Spare.Construct", "_bell.OnEnable"));
    EXPECT_THAT(errors.Lines, IsEmpty());

    const Ref<Tower> tower = Scenes::FindAll<Tower>().at(0);
    const Ref<Bell> bell = tower->Object().FindBelow<Bell>().at(0);
    EXPECT_EQ(tower->_bell->Tone(), 5);
    EXPECT_EQ(tower->_far->FullPath(), "/Lamp");
    // The tower's (5, 0, 0), the bell's (0, 2, 0) and the rope's (0, -1, 0) add up.
    EXPECT_EQ(bell->_rope->Position(), Vec3(5, 1, 0));
    EXPECT_EQ(bell->_clappers.at(1)->FullPath(), "/Tower/_bell/_clappers/b");
    EXPECT_EQ(bell->Depth, 7);

    calls.clear();
    Frames.Run(2);
    EXPECT_THAT(calls, ElementsAre("_bell.OnStart", "_bell.Update", "_bell.Update"));

    calls.clear();
    // Loading in Single mode takes the old scenes away. Spare gets no OnDisable because it was
    // never enabled.
    Load("quay-logic");
    EXPECT_THAT(calls, ElementsAre("_bell.OnDisable", "_bell.OnDestroy", "Spare.OnDestroy"));
    EXPECT_FALSE(tower);
    EXPECT_THROW(tower->Object(), MissingObjectError);
    EXPECT_FALSE(Scenes::IsLoaded("quay"));
}

TEST_F(ScenesTest, CopiesPointIntoThemselves) {
    const Ref<SceneObject> source = NewObject("Tower");
    const Ref<SceneObject> belfry = NewObject("Belfry", &source->Tm());
    const Ref<Tower> tower = source->Add<Tower>();
    // Refs into the copied tree, its root included, must be turned to the copy's own objects;
    // otherwise the copy would hold on to the first tower's bell.
    tower->_bell = belfry->Add<Bell>();
    tower->_far = source;

    const Ref<SceneObject> copy = Copy(*source, nullptr, {.Position = Vec3(1, 2, 3)});
    const Ref<Tower> own = copy->Find<Tower>();
    EXPECT_EQ(own->_bell, copy->FindBelow<Bell>().at(0));
    EXPECT_EQ(own->_far, copy);
    EXPECT_EQ(copy->Tm().Position(), Vec3(1, 2, 3));
    EXPECT_NE(own->_bell, tower->_bell);
}

TEST_F(ScenesTest, NothingThatHooksLeaveBehindOutlivesTheScene) {
    Content.Add("scenes/quay.json", R"({"objects": []})");
    Load("quay");
    Scenes::Wake();
    Ref<Bell> left;
    // Runs while the scene is being unloaded. The bell made here gets OnCreate and is then dropped
    // with the rest, with neither OnEnable nor OnDestroy.
    NewObject("Wreck")->Add<Wreck>()->Last = [&] { left = NewObject("Left")->Add<Bell>(); };
    calls.clear();
    Scenes::Unload();
    EXPECT_THAT(calls, ElementsAre("Left.OnCreate"));
    EXPECT_FALSE(left);
}

// Goes on to another scene as soon as its own one is there.
class Gangway : public Behaviour {
public:
    static void Describe(TypeRegistry& types) { BehaviourType<Gangway>(types, "Test.Gangway"); }

private:
    void OnEnable() override { Scenes::Load("island", LoadMode::Single).Forget(); }
};

TEST_F(ScenesTest, AHookMayLoadTheNextScene) {
    Gangway::Describe(Types);
    Content.Add("scenes/quay.json", R"({"objects": [{"with": [{"type": "Gangway"}]}, {"with": [{"type": "Bell"}]}]})");
    Content.Add("scenes/island.json", R"({"objects": []})");
    Load("quay");
    Scenes::Wake();
    // The hook does no more than ask for the island: quay is still loaded when Wake returns, and
    // the change comes within the next two frames.
    EXPECT_TRUE(Scenes::IsLoaded("quay"));
    Frames.Run(2);
    EXPECT_FALSE(Scenes::IsLoaded("quay"));
    EXPECT_TRUE(Scenes::IsLoaded("island"));
}

TEST_F(ScenesTest, NameEveryFaultOfAFileAndBuildTheRest) {
    Content.Add("scenes/broken.json", R"({"objects": [
        {"name": "Tower", "with": [{"type": "Tower", "_height": 3}, {"type": "Organ"}]},
        {"name": "Bell", "colour": "red", "with": [{"type": "Bell", "_tone": "loud", "_rope": "Knot"}]},
        {"copy": "Nowhere"}, {"copy": "Cracked"}, {"name": 7}, {"with": [{"type": "HarbourInstaller"}]}]})");
    Content.Add("templates/Cracked.json", "{");
    const LogLines errors;
    Load("broken");
    Scenes::Wake();
    // Faults of the objects themselves come first, for the whole file, and then those of the
    // members of their behaviours. In the Tower the missing _bell stands before the unknown
    // _height.
    EXPECT_THAT(errors.Lines,
        ElementsAre("broken: /Tower: there is no behaviour 'Organ'", "broken: /Bell: unknown member 'colour'",
            HasSubstr("there is no template 'Nowhere'"), HasSubstr("broken: /: Cracked: "), HasSubstr("broken: /: "),
            "broken: /Tower: Tower._bell: no object '_bell' with a IBell below",
            "broken: /Tower: Tower: there is no member '_height'", HasSubstr("broken: /Bell: Bell._tone: "),
            "broken: /Bell: Bell._rope: there is no object 'Knot'"));
    EXPECT_EQ(Scenes::FindAll<Bell>().size(), 1);
    EXPECT_THROW(Load("no-such-scene"), KeyNotFoundError);
}

TEST_F(ScenesTest, ChangeObjectsInsideACopy) {
    Content.Add("templates/Belfry.json", R"({"object": {"name": "Belfry", "children": [
        {"name": "Loft", "children": [{"name": "Beam"}, {"name": "Bell", "active": false, "with": [{"type": "Bell"}]}]},
        {"name": "Hall", "children": [{"name": "Beam"}, {"name": "Door"}, {"name": "Pew"}, {"name": "Pew"}]}]}})");
    // Paths in set and inside use the names of the template, so Bell is found by that name though
    // it is renamed to _bell here, and the Tower's field then finds it by the new one. A path such
    // as Loft/Beam picks one of the two beams; the name alone is refused, since both lie equally
    // deep.
    Content.Add("scenes/quay.json", R"({"objects": [
        {"copy": "Belfry", "with": [{"type": "Tower"}], "set": {"Bell/Bell._tone": 5},
         "inside": {"Hall": {"children": [{"name": "Loft"}]}, "Loft/Beam": {"children": [{"name": "Owl"}]},
                    "Bell": {"name": "_bell", "active": true, "at": [0, 2, 0]}}},
        {"copy": "Belfry", "name": "Ruin", "inside": {"Roof": {}, "Beam": {}, "Door": {"copy": "Belfry"}, "Pew": {},
            "Loft": {"name": 7}}},
        {"with": [{"type": "HarbourInstaller"}]}]})");
    const LogLines errors;
    Load("quay");
    Scenes::Wake();
    EXPECT_THAT(errors.Lines,
        ElementsAre("quay: /Ruin: 'Roof' names nothing in the copy", "quay: /Ruin: two objects 'Beam' on one level",
            HasSubstr("quay: /Ruin: 'Door' is changed by"), "quay: /Ruin: two objects 'Pew' on one level",
            HasSubstr("quay: /Ruin/Loft: ")));

    const Ref<Tower> tower = Scenes::FindAll<Tower>().at(0);
    EXPECT_EQ(tower->_bell->Tone(), 5);
    EXPECT_TRUE(tower->Tm().Child("Loft/_bell")->Object().IsActive());
    EXPECT_EQ(tower->Tm().Child("Loft/_bell")->Position(), Vec3(0, 2, 0));
    EXPECT_TRUE(tower->Tm().Child("Hall/Loft") && tower->Tm().Child("Loft/Beam/Owl"));
}

TEST_F(ScenesTest, RepeatWhatStandsInRowsAndRings) {
    Content.Add("templates/Crate.json", R"({"object": {"name": "Crate", "at": [1, 0, 0]}})");
    // A repeat list multiplies: 3 times by the first entry and 2 by the second, whose times is
    // left out, give 6 crates, with the first entry running fastest. The places compared are
    // local, so the 5 of Rows does not show in them.
    Content.Add("scenes/yard.json", R"({"objects": [
        {"name": "Rows", "at": [0, 5, 0], "children": [
            {"copy": "Crate", "repeat": [{"times": 3, "step": [0.5, 0, 0]}, {"step": [0, 1, 0]}]}]},
        {"name": "Ring", "children": [{"at": [0, 0, 2], "repeat": [{"times": 4, "turn": [0, 90, 0]}]}]},
        {"name": "None", "children": [{"repeat": [{"times": 0}]}, {"repeat": [{"times": -2}]}]},
        {"name": "Odd", "children": [{"repeat": [{"times": "3", "steps": 1}]}, {"repeat": 3}]},
        {"copy": "Crate", "inside": {"": {"repeat": []}}}]})");
    const LogLines errors;
    Load("yard");
    Scenes::Wake();
    std::vector<Vec3> rows;
    for (const Ref<Transform>& crate : ByName::One("Rows").Tm().Children()) rows.push_back(crate->LocalPosition());
    EXPECT_THAT(rows,
        ElementsAre(Vec3(1, 0, 0), Vec3(1.5f, 0, 0), Vec3(2, 0, 0), Vec3(1, 1, 0), Vec3(1.5f, 1, 0), Vec3(2, 1, 0)));
    const Transform& last = ByName::One("Ring").Tm().Child(3);
    // The fourth has been turned three times by 90 degrees about y, which carries (0, 0, 2) over
    // (2, 0, 0) and (0, 0, -2) to (-2, 0, 0).
    EXPECT_NEAR(glm::distance(last.LocalPosition(), Vec3(-2, 0, 0)), 0, 1e-5);
    EXPECT_NEAR(last.LocalAngles().y, 270, 1e-3);

    const char* tooFew = "yard: /None: a thing can be repeated 1 to 100 times";
    EXPECT_THAT(errors.Lines, ElementsAre(tooFew, tooFew, HasSubstr("yard: /Odd: Repeat.times: "),
                                  "yard: /Odd: Repeat: there is no member 'steps'", "yard: /Odd: Repeat: expected {…}",
                                  HasSubstr("without a copy or repeat")));
}

TEST_F(ScenesTest, StopATemplateThatContainsItself) {
    Content.Add("templates/Egg.json", R"({"object": {"name": "Egg", "children": [{"copy": "Hen"}]}})");
    Content.Add("templates/Hen.json", R"({"object": {"name": "Hen", "children": [{"copy": "Egg"}]}})");
    const LogLines errors;
    // Hen brings in Egg, and the Hen within Egg is refused, so the copy ends after one child
    // instead of going on forever.
    EXPECT_EQ(Copy(Assets::Get<Template>("Hen"))->Tm().ChildCount(), 1);
    EXPECT_THAT(errors.Lines, ElementsAre("Egg: /Egg: 'Hen' contains itself"));
}

TEST_F(ScenesTest, SwitchAndDestroyWithinHooks) {
    const Ref<SceneObject> tower = NewObject("Tower");
    const Ref<Bell> bell = NewObject("Bell", &tower->Tm())->Add<Bell>();
    calls.clear();
    tower->SetActive(false);
    tower->SetActive(false);
    bell->SetEnabled(false);
    tower->SetActive(true);
    // One OnDisable for four switches: the second SetActive changes nothing, the bell is out
    // already when it is disabled, and being disabled it stays out when the tower comes back.
    EXPECT_THAT(calls, ElementsAre("Bell.OnDisable"));

    // Taken while the bell lives, since it cannot be asked afterwards. Destroy waits for the frame
    // to run, so the bell is still there directly after the call.
    const CancellationToken lifetime = bell->Lifetime();
    Destroy(tower);
    EXPECT_TRUE(bell);
    Frames.Run();
    EXPECT_FALSE(bell);
    EXPECT_TRUE(lifetime.IsCancelled());

    // Hooks that destroy or switch on what is on its way out already, and leave something behind
    const Ref<SceneObject> ship = NewObject("Ship");
    const Ref<Bell> first = NewObject("First", &ship->Tm())->Add<Bell>();
    const Ref<Wreck> wreck = NewObject("Wreck", &ship->Tm())->Add<Wreck>();
    const Ref<Bell> last = NewObject("Last", &ship->Tm())->Add<Bell>();
    wreck->Last = [&] {
        ship->SetActive(false);
        ship->SetActive(true);
        DestroyNow(first->Object());
        DestroyNow(last->Object());
        DestroyNow(ship);
    };
    calls.clear();
    DestroyNow(ship);
    // Both bells are disabled before the first is destroyed, and nothing that the wreck does from
    // within OnDestroy brings a hook a second time or an OnEnable.
    EXPECT_THAT(calls, ElementsAre("First.OnDisable", "Last.OnDisable", "First.OnDestroy", "Last.OnDestroy"));

    const Ref<SceneObject> later = NewObject("Later");
    // Half a second is 30 frames: still there after 20, gone after 40.
    Destroy(later, 0.5f);
    Frames.Run(20);
    EXPECT_TRUE(later);
    Frames.Run(20);
    EXPECT_FALSE(later);
}

TEST_F(ScenesTest, CamerasDrawByTheirDepthWhileTheyAreOn) {
    const Ref<Camera> world = NewObject("World")->Add<Camera>(), effects = NewObject("Effects")->Add<Camera>();
    const Ref<Camera> ui = NewObject("UI")->Add<Camera>();
    ui->Depth = -1;
    // The lowest depth comes first; world and effects have the same depth and stand in the order
    // in which they were made.
    EXPECT_THAT(Camera::InDrawingOrder(), ElementsAre(ui, world, effects));
    world->SetEnabled(false);
    EXPECT_THAT(Camera::InDrawingOrder(), ElementsAre(ui, effects));
    DestroyNow(ui->Object());
    EXPECT_THAT(Camera::InDrawingOrder(), ElementsAre(effects));
}

TEST_F(ScenesTest, KeepAnObjectsPlaceInTheWorldUnderANewParent) {
    Transform& pier = NewObject("Pier")->Tm();
    pier.SetLocalPosition({10, 0, 0});
    pier.SetLocalAngles({0, 90, 0});
    pier.SetLocalScale(Vec3(2));
    Transform& boat = NewObject("Boat")->Tm();
    boat.SetPosition({10, 0, 4});
    boat.SetParent(&pier, Keep::World);
    EXPECT_NEAR(glm::distance(boat.Position(), Vec3(10, 0, 4)), 0, 1e-5);
    // The boat lies (0, 0, 4) from the pier. Turned back by 90 degrees that is (-4, 0, 0), and
    // halved for the pier's scale of 2 it is (-2, 0, 0).
    EXPECT_NEAR(glm::distance(boat.LocalPosition(), Vec3(-2, 0, 0)), 0, 1e-5);
    EXPECT_NEAR(glm::distance(boat.LocalScale(), Vec3(0.5f)), 0, 1e-5);

    boat.LookAt({20, 0, 4});
    EXPECT_NEAR(boat.Angles().y, 90, 1e-3);
    pier.SetLocalPosition({0, 0, 0});
    EXPECT_NEAR(glm::distance(boat.Position(), Vec3(0, 0, 4)), 0, 1e-5);
    EXPECT_THROW(pier.SetParent(&boat, Keep::Local), ArgumentError);

    // A scale of 0 has no inverse, so no local position could give the wanted place. Both end at a
    // local position of zero and not at values that are no numbers, which shows once the scale is
    // 1 again.
    pier.SetLocalScale(Vec3(0));
    boat.SetPosition({1, 2, 3});
    Transform& late = NewObject("Late")->Tm();
    late.SetParent(&pier, Keep::World);
    pier.SetLocalScale(Vec3(1));
    for (const Transform* each : {&boat, &late}) EXPECT_EQ(each->Position(), pier.Position());
}

} // namespace
