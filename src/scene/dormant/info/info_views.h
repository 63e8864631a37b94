/*
 * Links the systems that compose texts to the labels that show them. Each behaviour puts itself on
 * its visual entity in AddToEntity under one of the ViewComponent types; a system asks for that
 * type and sees only the interface behind it. Visibility is a separate switch, which each
 * behaviour turns off in OnCreate.
 */
#pragma once

#include "ecs/scene_binding.h"
#include "engine/canvas/graphics/label.h"
#include "scene/views/visual_components.h"

// Texts for developers that say what the logic is doing. Whoever looks for a fault puts one into a template. They begin
// hidden, and are written all the same.
namespace Client {

class IDebugInfoView {
public:
    virtual ~IDebugInfoView() = default;

    virtual void SetInfo(std::string_view info) = 0;
    virtual void SetEnabled(bool isEnabled) = 0;
};

// Adds no methods. Being a type of its own, it keeps storage views apart from the general ones, so
// the storage system can ask for them alone.
class IStorageInfoView : public IDebugInfoView {};

class IExtendedInfoView : public IDebugInfoView {
public:
    // The heading, kept apart from the info; the production and trade systems pass the slot id
    // here.
    virtual void SetName(std::string_view name) = 0;
};

// A view is found under the type it was registered with, so AddToEntity and the system that writes
// the text must name the same one of these.
struct VExtendedInfoView : ViewComponent<IExtendedInfoView> {};
struct VStorageInfoView : ViewComponent<IStorageInfoView> {};
struct VDebugInfoView : ViewComponent<IDebugInfoView> {};

class ProdBuildingInfoEcsComponent : public Engine::Behaviour, public IEcsComponent, public IExtendedInfoView {
public:
    static void Describe(TypeRegistry& types);

    void SetName(std::string_view name) override { _name->SetText(name); }
    void SetInfo(std::string_view info) override { _info->SetText(info); }
    // Switches both labels, so that name and info appear and vanish together.
    void SetEnabled(bool isEnabled) override {
        _name->SetEnabled(isEnabled);
        _info->SetEnabled(isEnabled);
    }

    // The ship's class inherits this, so its view has the same type as a building's, which is the
    // one the trade system asks for.
    void AddToEntity(Entity& visual) override { visual.Set<VExtendedInfoView>(Engine::Ref(*this)); }

private:
    void OnCreate() override { SetEnabled(false); }

    Engine::Ref<Engine::Label> _name, _info;
};

// The same for the ship.
class TradeBuildingViewEcsComponent : public ProdBuildingInfoEcsComponent {
public:
    static void Describe(TypeRegistry& types);
};

class StorageInfoViewEcsComponent : public Engine::Behaviour, public IEcsComponent, public IStorageInfoView {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(std::string_view info) override { _txtInfo->SetText(info); }
    void SetEnabled(bool isEnabled) override { _txtInfo->SetEnabled(isEnabled); }

    void AddToEntity(Entity& visual) override { visual.Set<VStorageInfoView>(Engine::Ref(*this)); }

private:
    void OnCreate() override { SetEnabled(false); }

    Engine::Ref<Engine::Label> _txtInfo;
};

// For a vehicle, a trap or a skiff.
class DebugInfoViewEcsComponent : public Engine::Behaviour, public IEcsComponent, public IDebugInfoView {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(std::string_view info) override { _txtInfo->SetText(info); }
    // Switches the label's whole object, where the other views switch just the label; whatever
    // else is on that object goes with it.
    void SetEnabled(bool isEnabled) override { _txtInfo->Object().SetActive(isEnabled); }

    void AddToEntity(Entity& visual) override { visual.Set<VDebugInfoView>(Engine::Ref(*this)); }

private:
    void OnCreate() override { SetEnabled(false); }

    Engine::Ref<Engine::Label> _txtInfo;
};

} // namespace Client
