/*
 * Checks how the container gives out things that live in a scene: as Refs that go empty when the
 * object is destroyed, singly or as a list, and by their own class for cameras. The fixture
 * registers the small behaviours so that scene text can name them, and owns a project container
 * that outlives the scenes shown in a test. The last test needs no bindings and checks the order
 * in which a class and its base get Construct.
 */
#include "engine/scene/behaviour_type.h"
#include "engine/scene/camera.h"
#include "engine/scene/template.h"
#include "harness/checks/error_of.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct ILight {
    virtual ~ILight() = default;
    int Ticks = 0;
};

struct Lamp : Behaviour, ILight, ITickable, IDisposable {
    void Tick() override { ++Ticks; }
    void Dispose() override { ++Ticks; }
};

struct Sun : ILight {};

struct Keeper {
    Keeper(Ref<Lamp> own, const Ref<ILight>& first, std::vector<Ref<ILight>> all)
        : Own(own), First(first), All(std::move(all)) {}
    Ref<Lamp> Own;
    Ref<ILight> First;
    std::vector<Ref<ILight>> All;
};

struct Photographer {
    Photographer(Ref<WorldCamera> world, Ref<UICamera> ui) : World(world), UI(ui) {}
    Ref<Camera> World, UI;
};

struct Lighthouse : Behaviour {
    void Construct(Ref<Lamp> lamp) { Light = lamp; }
    Ref<Lamp> Light;
};

struct Buoy : Behaviour {
    void Construct() { Given += "Buoy "; }
    std::string Given;
};
struct BellBuoy : Buoy {
    void Construct() { Given += "BellBuoy "; }
};
struct RedBuoy : Buoy {};

// World and UI get no value in the scene text below; they find the children of the same names.
struct CoastInstaller : Behaviour, IInstaller {
    void Install(Container& scene) override {
        scene.BindInstance(World).AsSelf();
        scene.BindInstance(UI).AsSelf();
        scene.BindCopy<Lamp>(Assets::Get<Template>("Lamp")).AsSelf();
    }
    Ref<WorldCamera> World;
    Ref<UICamera> UI;
};

class SceneServices : public SceneTest {
protected:
    SceneServices() {
        BehaviourType<Lamp>(Types, "Test.Lamp");
        BehaviourType<Lighthouse>(Types, "Test.Lighthouse");
        BehaviourType<Buoy>(Types, "Test.Buoy");
        BehaviourType<BellBuoy, Buoy>(Types, "Test.BellBuoy");
        BehaviourType<RedBuoy, Buoy>(Types, "Test.RedBuoy");
        BehaviourType<CoastInstaller>(Types, "Test.CoastInstaller")
            .Field("World", &CoastInstaller::World)
            .Field("UI", &CoastInstaller::UI);
        Content.Add("templates/Lamp.json", R"({"object": {"name": "Lamp", "with": [{"type": "Lamp"}]}})");
    }

    static Ref<Lamp> NewLamp() { return NewObject("Lamp")->Add<Lamp>(); }

    LogLines _errors;
    Container::Owner _project = Container::Create();
};

} // namespace

TEST_F(SceneServices, SceneObjectsComeAsRefsThatEndWithThem) {
    const Ref<Lamp> first = NewLamp(), second = NewLamp(), third = NewLamp();
    // The first lamp is bound as Lamp and ILight, the second and third as ILight alone. So Own can
    // be nothing but the first, and All lists the three in the order of their binding.
    _project->BindInstance(first).AsSelf().As<ILight>();
    _project->BindInstance(*second).As<ILight>();
    _project->BindInstance(Ref<ILight>(third)).AsSelf();
    _project->Start();

    const auto keeper = _project->Make<Keeper>();
    EXPECT_EQ(keeper->Own.Get(), first.Get());
    EXPECT_EQ(keeper->First.Get(), static_cast<ILight*>(first.Get()));
    EXPECT_THAT(keeper->All, ElementsAre(first, second, third));

    DestroyNow(first->Object());
    DestroyNow(third->Object());
    Frames.Run(); // their memory goes
    EXPECT_FALSE(keeper->Own || keeper->First);
    // A Ref to a destroyed object is still given, but empty; a list leaves such objects out, and
    // Get throws since a reference cannot be empty.
    EXPECT_FALSE(_project->Make<Keeper>()->Own);
    EXPECT_THAT(_project->Make<Keeper>()->All, ElementsAre(second));
    EXPECT_EQ(_project->All<ILight>().size(), 1);
    EXPECT_THROW(_project->Get<Lamp>(), MissingObjectError);

    _project->Tick();
    _project.reset();
    // One from Tick and one from Dispose when the container went, which Lamp counts in the same
    // field. Being bound as ILight alone does not keep it from either, and the two destroyed lamps
    // are passed over without a log line.
    EXPECT_EQ(second->Ticks, 2);
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(SceneServices, OnlyABoundSceneObjectCanBeHadByRef) {
    EXPECT_THAT(ErrorOf([&] { _project->Make<Photographer>(); }), HasSubstr("is not bound (wanted by Photographer)"));
    // The lamp is bound as Lamp alone, so First falls to the Sun, which is made by the container
    // and has no scene object for a Ref to follow.
    _project->BindInstance(NewLamp()).AsSelf();
    _project->Bind<Sun>().As<ILight>();
    EXPECT_EQ(ErrorOf([&] { _project->Make<Keeper>(); }),
        "Sun is not a scene object, so a Ref cannot hold it (wanted by Keeper)");
}

TEST_F(SceneServices, CamerasAndCopiesAreBoundByTheirClasses) {
    Scenes::SetProjectServices(_project.get());
    Show("");
    _project->BindCopy<Lamp>(Assets::Get<Template>("Lamp")).AsSelf();
    // Binding a copy makes nothing yet; the lamp appears with Start.
    EXPECT_THAT(Scenes::FindAll<Lamp>(), IsEmpty());
    _project->Start();
    const Ref<Lamp> lasting = Scenes::FindAll<Lamp>().at(0);

    Show(R"({"with": [{"type": "Lighthouse"}, {"type": "CoastInstaller"}], "children": [
        {"name": "World", "with": [{"type": "WorldCamera", "_size": 5}]},
        {"name": "UI", "with": [{"type": "UICamera", "_width": 1440}]}]})");
    const auto photographer = Scenes::Services()->Make<Photographer>();
    EXPECT_EQ(photographer->World->Size, 5);
    EXPECT_EQ(photographer->UI->Width, 1440);
    // Construct got the lamp bound by the scene's CoastInstaller and not the project's one, though
    // both are bound as Lamp.
    const Ref<Lamp> own = Scenes::FindAll<Lighthouse>().at(0)->Light;
    EXPECT_THAT(Scenes::FindAll<Lamp>(), ElementsAre(lasting, own));
    EXPECT_TRUE(own->IsActive());

    Scenes::Unload();
    Scenes::SetProjectServices(nullptr);
    EXPECT_FALSE(own);
    EXPECT_EQ(&_project->Get<Lamp>(), lasting.Get());
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(SceneServices, EachConstructOfAClassAndItsBasesIsCalledOnce) {
    Show("");
    EXPECT_EQ(NewObject("")->Add<Buoy>()->Given, "Buoy ");
    EXPECT_EQ(NewObject("")->Add<BellBuoy>()->Given, "Buoy BellBuoy ");
    // RedBuoy has no Construct of its own but inherits the name, which must not count as a second
    // one.
    EXPECT_EQ(NewObject("")->Add<RedBuoy>()->Given, "Buoy ");
}
