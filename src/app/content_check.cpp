/*
 * Tests in two ways what the game is built from. The first loads assets, seas and scenes while it
 * listens to the log: LoadAll and LoadSet log a failure and go on with the rest, and a line at
 * error level turns the result to false. The second loads nothing; it compares the description of
 * each registered type with the bases that the compiler knows, and returns its findings as text.
 */
#include "app/content_check.h"

#include "base/log.h"
#include "base/text/format.h"
#include "base/time/frame_loop.h"
#include "data/save/profile_storage.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/drawing/shapes/body.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/motion/animator.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/sound/sound_clip.h"
#include "framework/flow/scene_loader.h"
#include "game/world/settings/client_config.h"
#include "game/world/settings/ocean_color_config.h"

#include <cxxabi.h>

#include <algorithm>
#include <set>
#include <span>

using namespace Engine;

namespace Client {

namespace {

// The catch sits inside the loop, so a broken asset costs one line in the log and the next address
// is still tried.
template <class T> void LoadAll() {
    for (const std::string& address : Assets::Addresses<T>()) {
        try {
            const Asset<T> asset = Assets::Get<T>(address);
            // The mesh is asked for as well, so that a failure there is logged under the same
            // address.
            if constexpr (std::is_same_v<T, Body>) asset->Mesh();
        } catch (const std::exception& error) {
            Log::Error("{0}: {1}", address, error.what());
        }
    }
}

// Goes by the values of the enum, so a sea without a config is passed over and not reported.
void LoadSeas() {
    for (const OceanColor sea : Enums::Values<OceanColor>()) {
        const std::string address = OceanColorConfig::AddressOf(sea);
        if (Assets::Has<OceanColorConfig>(address)) Assets::Get<OceanColorConfig>(address);
    }
}

// Scenes that come to life together may refer to each other.
void LoadSet(FrameLoop& loop, std::vector<std::string> names) {
    // Clears away the previous set, so that scenes meet only those of their own.
    Scenes::Unload();
    for (const std::string& name : names) {
        const Task<> load = Scenes::Load(name, LoadMode::Additive);
        while (!load.HasEnded()) loop.Step();
        // A failed load throws here, and the other scenes of the set still get their turn.
        try {
            load.Result();
        } catch (const std::exception& error) {
            Log::Error("{0}: {1}", name, error.what());
        }
    }
    // Waits for the last scene, since an earlier one may refer to it.
    Scenes::Connect();
}

// Loads each MultiScene together with the UI scene, then each scene that belongs to no set alone.
// With the sets {A, B} and {B, C}, the UI scene U and a further scene D, the calls are A B U, then
// B C U, then D.
void LoadScenes(FrameLoop& loop) {
    const bool hasConfig = Assets::Has<ClientConfig>(ClientConfigHolder::AssetName);
    const CoreConfig config = hasConfig ? ClientConfigHolder().Item().Core : CoreConfig();
    std::set<std::string> known{config.UISceneName};
    for (const std::string& address : Assets::Addresses<MultiScene>()) {
        // A copy, so that the name added below does not end up in the asset.
        std::vector<std::string> set = Assets::Get<MultiScene>(address)->Scenes;
        known.insert(set.begin(), set.end());
        set.push_back(config.UISceneName);
        LoadSet(loop, std::move(set));
    }
    for (const std::string& name : Assets::Addresses("scenes")) {
        if (!known.contains(name)) LoadSet(loop, {name});
    }
}

// The classes of which members hold any derived one, such as prices, rewards and the records of the save.
std::set<const Type*> HeldBases(const std::vector<const Type*>& types) {
    std::set<const Type*> bases;
    for (const Type* type : types) {
        // Containers are opened down to the innermost element: a list of lists of pointers to a
        // class counts as holding that class.
        for (const Member& member : type->Members()) {
            const ValueType* value = member.Value;
            while (value->Element) value = value->Element;
            if (member.InDocuments && value->Kind == ValueKind::Pointer) bases.insert(value->Class);
        }
    }
    return bases;
}

// What a class derives from as the compiler has it, each base before those behind it.
void AddRealBases(const std::type_info& type, std::vector<const std::type_info*>& bases) {
    // Each base is followed at once by its own bases: for C, which derives from B, which derives
    // from A, the list is B, A.
    const auto add = [&](const std::type_info* base) {
        bases.push_back(base);
        AddRealBases(*base, bases);
    };
    if (const auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type)) add(single->__base_type);
    if (const auto* several = dynamic_cast<const abi::__vmi_class_type_info*>(&type)) {
        // The array is declared with one entry but goes on behind it, so its length has to come
        // from the count.
        for (const auto& base : std::span(&several->__base_info[0], several->__base_count))
            if (base.__is_public_p() && !base.__is_virtual_p()) add(base.__base_type);
    }
}

// Returns the first real base that the registry knows, that the description does not lead to, and
// that is a held class or described as derived from one. If documents hold A, and B names A but C
// does not name B, the answer for C is B.
const Type* FindForgottenBase(const TypeRegistry& types, const Type& type, const std::set<const Type*>& held) {
    std::vector<const std::type_info*> bases;
    AddRealBases(type.Native(), bases);
    for (const std::type_info* native : bases) {
        const Type* base = types.Find(*native);
        if (!base || type.Is(*base)) continue;
        if (std::ranges::any_of(held, [&](const Type* one) { return base->Is(*one); })) return base;
    }
    return nullptr;
}

std::string FaultOf(const Type& type, std::string_view fault) {
    return Text::Format("{0}:{1}: {2}: {3}", type.Place().file_name(), type.Place().line(), type.FullName(), fault);
}

} // namespace

bool CheckAssets(TypeRegistry& types) {
    bool isSound = true;
    // Subscribed before the first load and until the return, so errors logged by the engine itself
    // count too.
    const Subscription errors = Log::Written().Subscribe([&](const LogLine& line) {
        if (line.Level == LogLevel::Error) isSound = false;
    });
    Assets::Refresh(); // reads the labels
    MachineTime time;
    FrameLoop loop(time);
    const Scenes scenes(loop, types, Scenes::ForChecking);
    LoadAll<Body>();
    LoadAll<Material>();
    LoadAll<Sprite>();
    LoadAll<Rig>();
    LoadAll<Look>();
    LoadAll<AnimatorController>();
    LoadAll<SoundClip>();
    LoadAll<Template>();
    LoadSeas();
    LoadScenes(loop);
    return isSound;
}

std::vector<std::string> CheckDescriptions(TypeRegistry& types) {
    const std::vector<const Type*> all = types.EnumerateAll([](const Type&) { return true; });
    const std::set<const Type*> held = HeldBases(all);
    const Type& segment = types.Get<IProfileStorageSegment>();
    std::vector<std::string> faults;
    for (const Type* type : all) {
        if (const Type* base = FindForgottenBase(types, *type, held))
            faults.push_back(FaultOf(*type, Text::Format("The description lacks .Base<{0}>()", base->Name())));
        // Types that cannot be made need no id, and neither does UnknownSegment.
        const bool isSaved = type->Is(segment) && type->CanMake() && type->Native() != typeid(UnknownSegment);
        if (isSaved && type->ShortId().empty())
            faults.push_back(FaultOf(*type, "A record of the save needs a type id"));
    }
    return faults;
}

} // namespace Client
