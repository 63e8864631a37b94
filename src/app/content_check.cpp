#include "app/content_check.h"

#include "base/log.h"
#include "base/time/frame_loop.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/drawing/shapes/body.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/motion/animator.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/sound/sound_clip.h"
#include "framework/core_config.h"
#include "framework/flow/scene_loader.h"

#include <set>

using namespace Engine;

namespace Client {

namespace {

template <class T> void LoadAll() {
    for (const std::string& address : Assets::Addresses<T>()) {
        try {
            Assets::Get<T>(address);
        } catch (const std::exception& error) {
            Log::Error("{0}: {1}", address, error.what());
        }
    }
}

// Scenes that come to life together may refer to each other.
void LoadSet(FrameLoop& loop, std::vector<std::string> names) {
    Scenes::Unload();
    for (const std::string& name : names) {
        const Task<> load = Scenes::Load(name, LoadMode::Additive);
        while (!load.HasEnded()) loop.Step();
        try {
            load.Result();
        } catch (const std::exception& error) {
            Log::Error("{0}: {1}", name, error.what());
        }
    }
    Scenes::Connect();
}

void LoadScenes(FrameLoop& loop) {
    const CoreConfig config;
    std::set<std::string> known{config.UISceneName};
    for (const std::string& address : Assets::Addresses<MultiScene>()) {
        std::vector<std::string> set = Assets::Get<MultiScene>(address)->Scenes;
        known.insert(set.begin(), set.end());
        set.push_back(config.UISceneName);
        LoadSet(loop, std::move(set));
    }
    for (const std::string& name : Assets::Addresses("scenes")) {
        if (!known.contains(name)) LoadSet(loop, {name});
    }
}

} // namespace

bool CheckAssets(TypeRegistry& types) {
    bool isSound = true;
    const Subscription errors = Log::Written().Subscribe([&](const LogLine& line) {
        if (line.Level == LogLevel::Error) isSound = false;
    });
    MachineTime time;
    FrameLoop loop(time);
    const Scenes scenes(loop, types);
    LoadAll<Body>();
    LoadAll<Material>();
    LoadAll<Sprite>();
    LoadAll<Rig>();
    LoadAll<Look>();
    LoadAll<AnimatorController>();
    LoadAll<SoundClip>();
    LoadAll<Template>();
    LoadScenes(loop);
    return isSound;
}

} // namespace Client
