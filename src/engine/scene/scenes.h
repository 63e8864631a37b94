#pragma once

#include "base/event.h"
#include "base/services/container.h"
#include "base/tasks/task.h"
#include "base/time/frame_loop.h"
#include "core/types/types.h"
#include "engine/scene/scene_object.h"

#include <list>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class LoadMode {
    Single,  // ends all that is loaded first
    Additive // beside it
};

// The scenes that are loaded. Several make up a set, such as an island with its logic and its screens:
//
//     co_await Scenes::Load("mission-1", LoadMode::Single);
//     co_await Scenes::Load("mission-ui", LoadMode::Additive);
//     Scenes::Wake();
//
// What is loaded sleeps: nothing of it is drawn, found or called. `Wake` brings it to life all at once, with one
// service container for the whole set. One object of this class exists at a time; it calls the behaviours and
// containers at their places in the frame.
class Scenes {
public:
    enum Purpose { ForPlaying, ForChecking }; // only for the second are the checks of behaviours worth their time
    Scenes(FrameLoop& loop, TypeRegistry& types, Purpose purpose = ForPlaying);
    ~Scenes();

    // Throws KeyNotFoundError with the name of a scene that does not exist.
    static Task<> Load(std::string name, LoadMode mode, std::function<void(float)> progress = {});
    static void Wake();
    static void Connect(); // just fills the members of what sleeps; logs all faults of its files
    static void Unload();  // ends all that is loaded: first its services, then its objects
    static bool IsLoaded(std::string_view name);
    static Event<const std::string&>& Loaded(); // once per scene, when everything in it is alive

    // Scene by scene in the order of loading, then depth first.
    template <class T> static std::vector<Ref<T>> FindAll(Hidden hidden = Hidden::Include);
    static std::vector<SceneObject*> FindNamed(std::string_view name, Hidden hidden);

    // Spares an object, which has no parent, when the others of its scene end.
    static void KeepAcrossScenes(SceneObject& object);

    // Whose services behaviours get: those of the loaded set, else the project's; null before there are any.
    static Container* Services();
    static Container* ProjectServices() { return _instance->_projectServices; }
    static void SetProjectServices(Container* services);
    static TypeRegistry& Types();
    static bool AreForChecking() { return _instance->_purpose == ForChecking; }

    // For behaviours that have work at another step of the frame than Update.
    static Event<>& At(FrameStep step) { return _instance->_loop.At(step); }

private:
    friend Ref<SceneObject> NewObject(std::string name, Transform* parent);
    friend Ref<SceneObject> Copy(const SceneObject& source, Transform* parent, const struct Placement& placement);
    friend class Template;

    struct Scene {
        std::string Name;
        std::unique_ptr<SceneObject> Root;
        std::unique_ptr<class ObjectBuilder> Builder; // until the scene wakes
        bool IsAwake = false;
    };

    static std::unique_ptr<SceneObject> NewRoot(); // asleep
    static SceneObject& Current();                 // the top of the scene that was loaded last
    static void BringToLife(SceneObject& object);
    static void End(SceneObject& root);

    static inline Scenes* _instance = nullptr;

    FrameLoop& _loop;
    TypeRegistry& _types;
    const Purpose _purpose;
    std::unique_ptr<SceneObject> _kept;
    std::list<Scene> _scenes;
    Container::Owner _services;
    Container* _projectServices = nullptr;
    bool _isWaking = false;
    bool _isCreating = false; // the first part of that
    std::vector<Subscription> _frame;
};

template <class T> std::vector<Ref<T>> Scenes::FindAll(Hidden hidden) {
    std::vector<Ref<T>> all;
    const auto add = [&](const SceneObject& root) {
        const auto found = root.FindBelow<T>(hidden);
        all.insert(all.end(), found.begin(), found.end());
    };
    add(*_instance->_kept);
    for (const Scene& scene : _instance->_scenes) {
        if (scene.IsAwake) add(*scene.Root);
    }
    return all;
}

} // namespace Engine
