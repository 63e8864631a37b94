/*
 * Builds scenes, wakes them as a set and ends them, and calls behaviours, containers and tweens at
 * their steps of the frame. Load adds a sleeping tree to the list, Connect fills its members, and
 * Wake then takes the whole set through creation, services and activation in turn. An object made
 * at run time takes the shorter way through BringToLife, with the services that exist by then. The
 * static functions reach their data through the one instance, so a Scenes has to exist before they
 * are called.
 */
#include "engine/scene/scenes.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "engine/assets.h"
#include "engine/canvas/canvas.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_builder.h"
#include "engine/scene/template.h"

#include <algorithm>
#include <iterator>

namespace Engine {

namespace {

Event<const std::string&> loaded;

// What the scenes are made of stays as long as they do: later windows are made of it too.
std::vector<Asset<Template>> copiedInScenes;

} // namespace

Scenes::Scenes(FrameLoop& loop, TypeRegistry& types, Purpose purpose) : _loop(loop), _types(types), _purpose(purpose) {
    _instance = this;
    _kept = NewRoot();
    // This root never passes through Wake, so it is marked awake and active by hand.
    _kept->_isAwake = _kept->_isActive = true;

    const auto at = [&](FrameStep step, std::function<void()> call) {
        _frame.push_back(loop.At(step).Subscribe(std::move(call)));
    };
    at(FrameStep::Start, BehaviourLoop::Start);
    at(FrameStep::Update, BehaviourLoop::Update);
    at(FrameStep::Tick, [this] {
        if (_projectServices) _projectServices->Tick();
        if (_services) _services->Tick();
    });
    at(FrameStep::Motion, Tweens::Advance);
    at(FrameStep::LateUpdate, BehaviourLoop::LateUpdate);
    at(FrameStep::LateTick, [this] {
        if (_projectServices) _projectServices->LateTick();
        if (_services) _services->LateTick();
    });
    at(FrameStep::Destroy, SceneObject::DestroyDue);
    at(FrameStep::Layout, Canvas::UpdateAll);
}

Scenes::~Scenes() {
    // Unload and the hooks it runs reach their data through _instance, which is why the pointer is
    // cleared last.
    Unload();
    End(*_kept);
    SceneObject::DestroyDue();
    Tweens::Forget();
    _instance = nullptr;
}

TypeRegistry& Scenes::Types() { return _instance->_types; }

Event<const std::string&>& Scenes::Loaded() { return loaded; }

bool Scenes::IsLoaded(std::string_view name) { return std::ranges::count(_instance->_scenes, name, &Scene::Name) > 0; }

std::vector<SceneObject*> Scenes::FindNamed(std::string_view name, Hidden hidden) {
    std::vector<SceneObject*> found;
    const auto note = [&](const SceneObject& object) {
        if (object.Name() == name && !object.IsSceneRoot()) found.push_back(&object.Tm().Object());
    };
    _instance->_kept->Walk(hidden, note);
    for (const Scene& scene : _instance->_scenes) {
        if (scene.IsAwake) scene.Root->Walk(hidden, note);
    }
    return found;
}

Container* Scenes::Services() {
    if (_instance->_isCreating) return nullptr; // what is created now gets its services with all others
    return _instance->_services ? _instance->_services.get() : _instance->_projectServices;
}

void Scenes::SetProjectServices(Container* services) { _instance->_projectServices = services; }

std::unique_ptr<SceneObject> Scenes::NewRoot() { return std::unique_ptr<SceneObject>(new SceneObject("", false)); }

SceneObject& Scenes::Current() {
    // With no scene loaded, the kept root takes new objects, so a later Unload does not end them.
    return _instance->_scenes.empty() ? *_instance->_kept : *_instance->_scenes.back().Root;
}

void Scenes::KeepAcrossScenes(SceneObject& object) {
    // Parent() hides scene roots, so an object at the top of its scene passes this test.
    if (object.Tm().Parent())
        throw InvalidOperationError(object.FullPath() + " has a parent and cannot outlive its scene");
    object.Tm().SetParent(&_instance->_kept->Tm(), Keep::World);
}

Task<> Scenes::Load(std::string name, LoadMode mode, std::function<void(float)> progress) {
    // An unknown name throws here, before Unload, and what is loaded stays as it is.
    const AssetFile& file = Assets::File("scenes", name);
    while (mode == LoadMode::Single && _instance->_isWaking) co_await NextFrame(); // a hook has called
    // Wake holds pointers to the scenes while it runs, so the list must not be cleared before it
    // is done.
    if (mode == LoadMode::Single) Unload();

    co_await Assets::Turn();
    Scene scene{.Name = name, .Root = NewRoot(), .Builder = {}};
    scene.Builder = std::make_unique<ObjectBuilder>(file, *scene.Root);
    while (scene.Builder->BuildNext()) {
        if (progress) progress(scene.Builder->Progress());
        co_await Assets::Turn();
    }
    // The scene joins the list only when all its objects are built, so Connect and Wake never meet
    // half of one. In a std::list the addresses of the other scenes stay valid.
    _instance->_scenes.push_back(std::move(scene));
}

void Scenes::Connect() {
    std::vector<SceneObject*> roots;
    for (const Scene& scene : _instance->_scenes) roots.push_back(scene.Root.get());
    for (Scene& scene : _instance->_scenes) {
        // Without a builder the scene is connected already, so Wake can follow an explicit Connect
        // without filling it twice.
        if (!scene.Builder) continue;
        scene.Builder->Fill(roots);
        for (const std::string& fault : scene.Builder->Faults()) Log::Error("{0}", fault);
        std::ranges::copy(scene.Builder->Copied(), std::back_inserter(copiedInScenes));
        scene.Builder.reset();
    }
}

void Scenes::Wake() {
    Connect();
    std::vector<Scene*> set;
    for (Scene& scene : _instance->_scenes) {
        if (!scene.IsAwake) set.push_back(&scene);
    }

    _instance->_isWaking = _instance->_isCreating = true;
    // Each step runs over the whole set before the next begins: with scenes A and B, both are
    // created before A is constructed. Until _isCreating falls, Services() gives null, and what
    // the hooks create here waits for the BeConstructed pass below.
    for (Scene* scene : set) scene->Root->BeCreated();

    std::vector<IInstaller*> installers;
    for (Scene* scene : set) {
        // From here FindAll and FindNamed see the scene, though its objects have no services yet.
        scene->IsAwake = true;
        for (const Ref<IInstaller>& installer : scene->Root->FindBelow<IInstaller>())
            installers.push_back(installer.Get());
    }
    // The first set to wake makes the container, on top of the project's. A scene that is woken
    // beside it later shares that container and can install nothing more.
    if (!_instance->_services) {
        _instance->_services = Container::Create(_instance->_projectServices);
        _instance->_services->Install(installers);
    } else if (!installers.empty()) {
        Log::Error("The installers of '{0}' come too late: its set has its services already", set.front()->Name);
    }
    _instance->_isCreating = false;

    for (Scene* scene : set) scene->Root->BeConstructed(*_instance->_services);
    for (Scene* scene : set) scene->Root->UpdateActive();
    _instance->_services->Start();
    for (Scene* scene : set) loaded.Raise(scene->Name);
    // Loaded is raised before this, so a single load that a handler starts waits as well.
    _instance->_isWaking = false;
}

void Scenes::BringToLife(SceneObject& object) {
    // A hook may destroy the object, so the later steps ask this reference first.
    const Ref<SceneObject> own(object);
    object.BeCreated();
    if (Container* services = Services(); services && own) own->BeConstructed(*services);
    if (own) own->UpdateActive();
}

void Scenes::Unload() {
    _instance->_services.reset();
    for (Scene& scene : _instance->_scenes) End(*scene.Root);
    _instance->_scenes.clear();
    // The templates go after the objects that were made of them.
    copiedInScenes.clear();
}

void Scenes::End(SceneObject& root) {
    root._isEnding = true; // what the hooks leave behind, such as a puff of smoke, is never enabled
    root.UpdateActive();
    // Children() gives a list of its own, so the loop survives when DestroyNow or a hook changes
    // the tree; a child that is gone already is skipped.
    for (const Ref<Transform>& child : root.Tm().Children()) {
        if (child) DestroyNow(child->Object());
    }
}

} // namespace Engine
