/*
 * Services are bound, made, wired, ticked and ended here, mostly through a project container and a
 * scene container that has it as parent. Machines and plants write what happens to them into the
 * shared list steps, which the tests compare with the expected order. Bindings have to come before
 * Start, which makes the machines and initializes them. Resetting the owner ends a container: it
 * disposes at once, but destruction can wait for a running coroutine, a tick in progress or a
 * holder of its memory.
 */
#include "base/error.h"
#include "base/log.h"
#include "base/services/container.h"
#include "base/services/lazy_binding.h"
#include "base/tasks/waits.h"
#include "harness/checks/error_of.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct IBoat {
    virtual ~IBoat() = default;
};
struct Barge : IBoat {};
struct Ferry : IBoat {};

struct IHarbour {
    virtual ~IHarbour() = default;
};
struct ILight {
    virtual ~ILight() = default;
};
// Implements two interfaces, so a test can tell whether both are served by one instance.
struct Harbour : IHarbour, ILight {};

struct Tariff {
    int Price = 0;
};

// Its constructor mixes the kinds of parameter a container can fill: a reference, a const
// reference, a list of all implementations and the container itself. The name is a plain value and
// has to come from With or Make.
struct Captain {
    Captain(std::string name, IHarbour& harbour, const ILight& light, std::vector<IBoat*> boats, Container& services)
        : Name(std::move(name)), Home(harbour), Light(light), Boats(std::move(boats)), Services(services) {}

    std::string Name;
    IHarbour& Home;
    const ILight& Light;
    std::vector<IBoat*> Boats;
    Container& Services;
};

// Tells what happens to it, and fails where it is told to.
std::vector<std::string> steps;

class Machine : public IInitializable, public ITickable, public ILateTickable, public IDisposable {
public:
    Machine(std::string name, std::string fails) : _name(std::move(name)), _fails(std::move(fails)) { Do("make"); }
    // Writes its step directly instead of through Do, because an exception leaving a destructor
    // would end the program.
    ~Machine() override { steps.push_back("destroy " + _name); }
    void Initialize() override { Do("initialize"); }
    void Tick() override { Do("tick"); }
    void LateTick() override { Do("late tick"); }
    void Dispose() override { Do("dispose"); }

private:
    // Notes the step before failing, so a failed step is still in the list. When the step is
    // "make", the exception leaves the constructor, the object never comes to exist and no
    // "destroy" follows.
    void Do(const std::string& step) {
        steps.push_back(step + " " + _name);
        if (step == _fails) throw Error("broken");
    }

    std::string _name, _fails;
};

// An installer that binds one machine and itself. Except for "install", the step to fail at is
// handed on to the machine, so the plant's own Initialize and Dispose succeed.
struct Plant : IInstaller {
    explicit Plant(std::string name, std::string fails = {}) : Name(std::move(name)), Fails(std::move(fails)) {}

    void Install(Container& services) override {
        steps.push_back("install " + Name);
        services.Bind<Machine>().With("pump of " + Name, Fails);
        services.BindInstance(*this).AsSelf();
        // Fails after the bindings are made, so the pump is already bound and still goes through
        // its life.
        if (Fails == "install") throw Error("broken");
    }
    void Initialize() override { steps.push_back("initialize " + Name); }
    void Dispose() override { steps.push_back("dispose " + Name); }

    std::string Name, Fails;
};

class Containers : public testing::Test {
protected:
    // The list is global and would otherwise carry steps over from the test before.
    Containers() { steps.clear(); }

    // Hands out the steps and leaves the list empty, so the next expectation sees just what
    // happened since.
    std::vector<std::string> TakeSteps() { return std::exchange(steps, {}); }

    Container::Owner _project = Container::Create();
    // Declared after its parent, so it is destroyed before it.
    Container::Owner _scene = Container::Create(_project.get());
};

} // namespace

TEST_F(Containers, AConstructorGetsWhatItsParametersSay) {
    _project->Bind<Barge>().As<IBoat>();
    _scene->Bind<Ferry>().As<IBoat>();
    _scene->Bind<Barge>().As<IBoat>().AsSelf();
    _scene->Bind<Harbour>().As<IHarbour, ILight>();
    _scene->Bind<Captain>().AsSelf().With("Ada");

    const auto& captain = _scene->Get<Captain>();
    EXPECT_EQ(captain.Name, "Ada");
    EXPECT_EQ(&captain.Home, _scene->TryGet<IHarbour>());
    EXPECT_EQ(dynamic_cast<const Harbour*>(&captain.Light), &captain.Home) << "one instance for both interfaces";
    // The scene's own boats come first, in the order of binding, then those of the parent. A plain
    // TryGet gives the first of them.
    EXPECT_THAT(
        captain.Boats, ElementsAre(_scene->TryGet<IBoat>(), _scene->TryGet<Barge>(), _project->TryGet<IBoat>()));
    EXPECT_EQ(&captain.Services, _scene.get());
    // Lookups go from scene to project, not the other way, so the project finds neither the
    // captain nor, below, the ferry.
    EXPECT_EQ(_project->TryGet<Captain>(), nullptr);
    EXPECT_EQ(_scene->TryGet<IBoat>(typeid(Barge)), _scene->TryGet<Barge>());
    EXPECT_EQ(_project->TryGet<IBoat>(typeid(Ferry)), nullptr);
}

// Make creates an object that is not bound, and Fill passes services to one that already exists.
// Fill calls Construct unless it is given another method.
TEST_F(Containers, ObjectsThatAreNoServicesGetServicesToo) {
    struct Sailor {
        void Construct(IHarbour& harbour, std::vector<IBoat*> boats) { Home = &harbour, Boats = std::move(boats); }
        void Hire(const Captain& captain) { Boss = &captain; }
        IHarbour* Home = nullptr;
        std::vector<IBoat*> Boats;
        const Captain* Boss = nullptr;
    };
    _project->Bind<Harbour>().As<IHarbour, ILight>();
    _project->Bind<Ferry>().As<IBoat>();

    const auto captain = _scene->Make<Captain>("Grace");
    EXPECT_EQ(captain->Name, "Grace");
    EXPECT_EQ(&captain->Services, _scene.get());

    Sailor sailor;
    // Hire wants a Captain, which Make did not bind, so the instance has to be bound before the
    // second Fill.
    _scene->BindInstance(*captain).AsSelf();
    _scene->Fill(sailor);
    _scene->Fill(sailor, &Sailor::Hire);
    EXPECT_EQ(sailor.Home, &captain->Home);
    EXPECT_EQ(sailor.Boats.size(), 1u);
    EXPECT_EQ(sailor.Boss, captain.get());
}

class Lighthouse; // declared only

TEST_F(Containers, ErrorsNameWhatIsMissingAndWhoWantedIt) {
    struct Keeper {
        explicit Keeper(Lighthouse&) {}
    };
    struct Visitor {
        explicit Visitor(Keeper&) {}
    };
    // Declared ahead because hen and egg want each other. The egg asks for a list of hens, which
    // must count as part of the circle as well.
    struct Egg;
    struct Hen {
        explicit Hen(Egg&) {}
    };
    struct Egg {
        explicit Egg(std::vector<Hen*>) {}
    };
    struct Clerk {
        explicit Clerk(Tariff&) {}
    };
    // A unique_ptr is nothing the container can look up; it would have to be passed by With.
    struct Locker {
        explicit Locker(std::unique_ptr<int>) {}
    };
    const Tariff tariff;
    _project->BindInstance(tariff).AsSelf();
    _project->Bind<Keeper>().AsSelf();
    _project->Bind<Hen>().AsSelf();
    _project->Bind<Egg>().AsSelf();
    _project->Bind<Locker>().AsSelf();

    EXPECT_EQ(ErrorOf([&] { _scene->Get<Lighthouse>(); }), "Lighthouse is not bound");
    // The message names Keeper, whose constructor directly wants the missing service, and not
    // Visitor, with which the request began.
    EXPECT_EQ(ErrorOf([&] { _scene->Make<Visitor>(); }), "Lighthouse is not bound (wanted by Keeper)");
    EXPECT_EQ(ErrorOf([&] { _scene->Get<Hen>(); }), "Constructors want each other: Hen -> Egg -> Hen");
    // The tariff was bound from a const object, so a constructor asking for a mutable reference is
    // refused, while Get<const Tariff> below succeeds.
    EXPECT_EQ(ErrorOf([&] { _scene->Make<Clerk>(); }), "Tariff is bound as a constant (wanted by Clerk)");
    EXPECT_EQ(ErrorOf([&] { _scene->Get<Locker>(); }), "Locker needs arguments of its own");
    EXPECT_EQ(&_scene->Get<const Tariff>(), &tariff);

    _project->Start();
    EXPECT_EQ(ErrorOf([&] { _project->Bind<Barge>(); }), "Barge is bound after its container has started");
}

// Both installers run before anything is made. Initializing follows the order of binding, with
// each plant ahead of its own pump. At the end the plants are disposed first, in their order, then
// the machines backwards, and destruction starts after the last Dispose. The plants are locals of
// the test, so the container does not destroy them.
TEST_F(Containers, StartsTicksAndEndsInOrder) {
    Plant mill("mill"), press("press");
    _scene->Bind<Machine>().AsSelf().With("saw", "");
    _scene->Install({&mill, &press});
    _scene->Start();
    EXPECT_THAT(TakeSteps(), ElementsAre("install mill", "install press", "make saw", "make pump of mill",
                                 "make pump of press", "initialize saw", "initialize mill", "initialize pump of mill",
                                 "initialize press", "initialize pump of press"));

    _scene->Tick();
    _scene->LateTick();
    EXPECT_THAT(TakeSteps(), ElementsAre("tick saw", "tick pump of mill", "tick pump of press", "late tick saw",
                                 "late tick pump of mill", "late tick pump of press"));

    // Taken before the scene ends, since the token is needed after its container is gone.
    const CancellationToken lifetime = _scene->Lifetime();
    EXPECT_FALSE(lifetime.IsCancelled());
    _scene.reset();
    EXPECT_TRUE(lifetime.IsCancelled());
    EXPECT_THAT(
        TakeSteps(), ElementsAre("dispose mill", "dispose press", "dispose pump of press", "dispose pump of mill",
                         "dispose saw", "destroy pump of press", "destroy pump of mill", "destroy saw"));
}

TEST_F(Containers, WhoeverFailsIsLoggedAndTheOthersGoOn) {
    std::vector<std::string> errors;
    // Installers write Info lines too, so those are skipped. The text is cut at " [" to leave the
    // part that is the same in each run.
    const auto listening = Log::Written().Subscribe([&](const LogLine& line) {
        if (line.Level != LogLevel::Info) errors.push_back(line.Text.substr(0, line.Text.find(" [")));
    });

    struct Case {
        std::string Step, Error;
    };
    for (const Case& c : {Case{"install", "Plant.Install"}, Case{"make", "Machine could not be made"},
             Case{"initialize", "Machine.Initialize"}, Case{"tick", "Machine.Tick"},
             Case{"late tick", "Machine.LateTick"}, Case{"dispose", "Machine.Dispose"}}) {
        // The first plant fails at the step of the case and the second never does, so one error
        // line is expected while "press" keeps going.
        Plant broken("mill", c.Step), sound("press");
        auto container = Container::Create();
        container->Install({&broken, &sound});
        container->Start();
        container->Tick();
        container->LateTick();
        container.reset();

        EXPECT_THAT(std::exchange(errors, {}), ElementsAre(c.Error + ": Error: broken"));
        const auto happened = TakeSteps();
        // Machines have no "install" step, so there is nothing to look for in that case.
        if (c.Step != "install") EXPECT_THAT(happened, testing::Contains(c.Step + " pump of press"));
        // Destruction runs backwards, which puts the first machine last. If its constructor failed
        // it was never there, and the pump of "press" is the last one destroyed.
        EXPECT_EQ(happened.back(), c.Step == "make" ? "destroy pump of press" : "destroy pump of mill");
    }
}

TEST_F(Containers, MemoryStaysUntilTheLastCoroutineAndUserHaveEnded) {
    struct Crane {
        // The coroutine starts inside the constructor, runs up to NextFrame and is then left to
        // itself. It uses this, the engine and the container after both owners are reset, so all
        // three must stay in memory until it finishes.
        Crane(Machine& engine, Container& services) : Engine(engine), Services(services) { Lift().Forget(); }
        ~Crane() { steps.push_back("destroy crane"); }
        Task<> Lift() {
            co_await NextFrame();
            Engine.Tick();
            EXPECT_EQ(&Services.Get<Crane>(), this);
            // Services made earlier can still be fetched after the end, but the barge was never
            // made, and an ended container makes nothing new.
            EXPECT_EQ(ErrorOf([&] { Services.Get<Barge>(); }), "Barge is wanted, but its container has ended");
        }
        Machine& Engine;
        Container& Services;
    };
    ManualFrames frames;
    _project->Bind<Machine>().AsSelf().With("engine", "");
    // Crane has none of the interfaces that take part in the container's life, so Eager is what
    // has Start make it.
    _scene->Bind<Crane>().AsSelf().Eager();
    _scene->Bind<Barge>().AsSelf();
    _scene->Start();
    // Holds the project's memory as an outside user would. Even after the coroutine has finished,
    // the engine stays until this handle is released.
    auto user = _project->Memory();
    _scene.reset();
    _project.reset();
    EXPECT_THAT(TakeSteps(), ElementsAre("make engine", "dispose engine"));

    frames.Run();
    EXPECT_THAT(TakeSteps(), ElementsAre("tick engine", "destroy crane"));
    user.reset();
    frames.Run();
    EXPECT_THAT(TakeSteps(), ElementsAre("destroy engine"));
}

// The switch ends the container from within its own Tick. The pump behind it is disposed at once
// and no longer ticked, but its memory stays until the next frame, because the loop and the
// switch's own method are still running.
TEST_F(Containers, MayEndWhileTheyTick) {
    struct Switch : ITickable {
        explicit Switch(Container::Owner& container) : Off(container) {}
        void Tick() override { Off.reset(); }
        Container::Owner& Off;
    };
    // The switch needs the fixture's owner itself, which cannot be copied into the binding, hence
    // std::ref.
    _scene->Bind<Switch>().With(std::ref(_scene));
    _scene->Bind<Machine>().With("pump", "");
    _scene->Start();
    TakeSteps();
    _scene->Tick();
    EXPECT_THAT(TakeSteps(), ElementsAre("dispose pump"));
    ManualFrames().Run();
    EXPECT_THAT(TakeSteps(), ElementsAre("destroy pump"));
}

// The radio lives in the project and is made before the scene has filled anything in. It keeps
// references to the lazy bindings, so a later Resolve shows through them without the radio being
// made again.
TEST_F(Containers, ALazyBindingReachesTheSceneThatFillsIt) {
    struct Radio {
        Radio(const LazyBinding<IHarbour>& harbour, LazyBinding<std::vector<IBoat*>>& boats)
            : Home(harbour), Boats(boats) {}
        const LazyBinding<IHarbour>& Home;
        const LazyBinding<std::vector<IBoat*>>& Boats;
    };
    _project->Bind<LazyBinding<IHarbour>>().AsSelf();
    _project->Bind<LazyBinding<std::vector<IBoat*>>>().AsSelf();
    _project->Bind<Radio>().AsSelf();
    _project->Start();
    _scene->Bind<Harbour>().As<IHarbour>();
    _scene->Bind<Barge>().As<IBoat>();
    const auto& radio = _project->Get<Radio>();
    EXPECT_EQ(radio.Home.Get(), nullptr);

    // The scene finds the project's lazy binding through its parent, so this fills the same object
    // the radio refers to.
    _scene->Get<LazyBinding<IHarbour>>().Resolve(_scene.get());
    _scene->Get<LazyBinding<std::vector<IBoat*>>>().Resolve(_scene.get());
    EXPECT_EQ(radio.Home.Get(), _scene->TryGet<IHarbour>());
    EXPECT_THAT(radio.Boats.Get(), ElementsAre(_scene->TryGet<IBoat>()));

    // Resolving with null empties the binding again, so the project keeps no pointer into a scene
    // that ends.
    _project->Get<LazyBinding<IHarbour>>().Resolve(nullptr);
    _project->Get<LazyBinding<std::vector<IBoat*>>>().Resolve(nullptr);
    EXPECT_EQ(radio.Home.Get(), nullptr);
    EXPECT_THAT(radio.Boats.Get(), IsEmpty());
}

TEST(ContainerLog, TellsOfEveryInstaller) {
    struct Quay : IInstaller {
        void Install(Container&) override {}
    } quay;
    const LogLines log(LogLevel::Info);
    auto project = Container::Create();
    project->Install({&quay});
    project->Start();
    project.reset();
    // Quay is local to the test, so its printed name is taken from TypeName instead of being
    // written out.
    const std::string name = "[<color=#FF00FF>" + TypeName(typeid(quay)) + "</color>] ";
    EXPECT_EQ(log.Lines, (std::vector{name + "InstallBindings", name + "Initialize", name + "Dispose"}));
}
