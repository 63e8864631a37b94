/*
 * Builds the scenes of each mission as objects and compares what stands in them with the mission's
 * slots. CheckMissionScenes makes one MissionScenesCheck per mission, which gathers the views
 * first and then goes through camera, ground, creatures and slots. Need looks up a view by type
 * and id, and Require writes a fault into the caller's list and returns whether the rule held. The
 * checks use that result to stop where a later step would rest on a missing object.
 */
#include "animation/timelines/production/post_cycle_timelines.h"
#include "animation/timelines/production/pre_cycle_timelines.h"
#include "buildings/places/markers.h"
#include "buildings/places/sector_places.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "engine/motion/paths.h"
#include "engine/scene/object_builder.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "framework/flow/scene_loader.h"
#include "game/works/slot_formulas.h"
#include "game/world/mission_definition.h"
#include "scene/ambient/interactable_object.h"
#include "scene/bubbles/interaction_definitions.h"
#include "scene/camera/camera_bounds.h"
#include "scene/flickering_ground.h"
#include "scene/floor.h"
#include "scene/ocean/ocean_controller.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/managers/manager_slot.h"
#include "scene/views/stores/stored_res.h"
#include "scene/views/stores/warehouse_storages_view.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <list>

namespace Client {

using namespace Engine;

namespace {

// The objects of a mission's scenes, asleep. The faults of the files themselves are told by the check of the assets.
class SleepingScenes {
public:
    // The name may stand for a MultiScene, whose scenes are then built together, or for a single
    // scene, which is treated as a list of one.
    explicit SleepingScenes(const std::string& name) {
        const bool isSet = Assets::Has<MultiScene>(name);
        std::list<ObjectBuilder> builders;
        for (const std::string& scene : isSet ? Assets::Get<MultiScene>(name)->Scenes : std::vector{name}) {
            if (std::ranges::count(Assets::Addresses("scenes"), scene) == 0) continue;
            ObjectBuilder& builder = builders.emplace_back(Assets::File("scenes", scene), *_root);
            // The work is done in the condition; the loop ends when BuildNext returns false.
            while (builder.BuildNext()) {
            }
        }
        // Filled only after the last builder has run, so the objects of the whole set exist under
        // _root by then.
        for (ObjectBuilder& builder : builders) builder.Fill({_root.Get()});
    }
    // A copy would share _root and destroy it a second time.
    SleepingScenes(const SleepingScenes&) = delete;
    ~SleepingScenes() { DestroyNow(_root); }

    template <class T> std::vector<Ref<T>> All() const { return _root->FindBelow<T>(); }

private:
    // Its initializer runs before the constructor's body, which builds below it.
    const Ref<SceneObject> _root = NewObject("Scenes");
};

// Holds its mission and the list of faults by reference, so both must outlive it. It is made for
// one Run.
class MissionScenesCheck {
public:
    MissionScenesCheck(const MissionDefinition& mission, std::vector<std::string>& faults)
        : _mission(mission), _faults(faults), _scenes(mission.SceneName) {}

    void Run(const IDbContext& configs);

private:
    using Slot = MissionSlotDefinition;

    void CheckGround();
    void CheckCreatures(const IDbContext& configs);
    void CheckBuilding(const Slot& slot);
    void CheckCrew(const Slot& slot);
    void CheckYard(const Slot& slot);
    void CheckStorages(const Slot& slot);
    void CheckFloor(const Slot& warehouse);
    void CheckVehicles(const Slot& slot);
    void CheckStops(const Slot& carrier, const std::string& graphName);
    template <class Place> void CheckStop(const Slot& owner, int storage, const Slot& carrier, const PathGraph* graph);
    bool CheckAnchors(SceneEcsEntity& view, int units, bool mayHaveMore = true);

    Ref<SceneEcsEntity> Need(LogicType type, const std::string& id); // null after a fault
    bool Require(bool holds, std::string_view id, std::string_view fault);

    const MissionDefinition& _mission;
    std::vector<std::string>& _faults;
    const SleepingScenes _scenes;
    // Must stay below _scenes: members are initialized in the order of their declaration, and this
    // one searches the scenes already built.
    const std::vector<Ref<SceneEcsEntity>> _views = _scenes.All<SceneEcsEntity>();
};

// Slot 7 with index 0 gives "7@0". Storages and transporters share this form, so Need tells them
// apart by their type.
std::string IdOfChild(const MissionSlotDefinition& slot, int index) {
    return Text::Format("{0}@{1}", slot.SlotId, index);
}

void MissionScenesCheck::Run(const IDbContext& configs) {
    Require(_scenes.All<CameraBoundsVariant>().size() == 1, "The camera", "Needs exactly one CameraBoundsVariant");
    CheckGround();
    CheckCreatures(configs);
    for (const Slot& slot : _mission.Slots) {
        if (!slot.IsComplete()) continue; // told elsewhere
        CheckBuilding(slot);
        if (slot.Building()->Type == BuildingType::Production) {
            CheckCrew(slot);
            CheckYard(slot);
        }
        CheckStorages(slot);
        if (slot.Building()->IsCarrier()) CheckVehicles(slot);
    }
}

void MissionScenesCheck::CheckGround() {
    const auto bounds = _scenes.All<CameraBounds>();
    if (bounds.empty()) return; // told elsewhere
    // Each pair found is a fault already, hence the plain false.
    for (const Flicker& flicker : FindFlicker(_scenes.All<MeshRenderer>(), bounds.front()->Tm()))
        Require(false, flicker.One->Name(),
            Text::Format("Lies at one height with a colour of {0} near [{1:0.0}, {2:0.0}], so both flicker",
                flicker.Other->Name(), flicker.Place.x, flicker.Place.y));
}

void MissionScenesCheck::CheckCreatures(const IDbContext& configs) {
    for (const Ref<InteractableObject>& creature : _scenes.All<InteractableObject>()) {
        const DbEntityId& id = creature->InteractionId();
        // An empty id marks a creature without interactions, which needs no row.
        if (id == DbEntityId()) continue;
        const auto* row = configs.TryGet<InteractableObjectsDefinition>(id);
        Require(row && !row->Interactions.empty(), creature->Object().Name(),
            Text::Format("InteractableObjectsDefinition has no interaction for '{0}'", id));
    }
}

void MissionScenesCheck::CheckBuilding(const Slot& slot) {
    const std::string id = Text::Format("{0}", slot.SlotId);
    const Ref<SceneEcsEntity> view = Need(LogicType::Building, id);
    if (!view) return;
    Require(bool(view->Object().Find<BuildingSlotEcsComponent>()), id, "Needs a BuildingSlotEcsComponent");
    const auto managers = std::ssize(slot.Managers());
    // More places than managers are fine, fewer are not.
    Require(std::ssize(view->Object().FindBelow<ManagerSlotEcsComponent>()) >= managers, id,
        Text::Format("Needs places for {0} managers", managers));

    const auto& steps = slot.Building()->TransportersCountSteps;
    if (slot.Building()->Type != BuildingType::Sector || steps.empty()) return;
    const auto places = view->Object().Find<SectorBuildingViewEcsComponent>();
    if (!Require(bool(places), id, "Needs a SectorBuildingViewEcsComponent")) return;
    // Only the last step is read, so it has to be the largest. With an Index of 8 and a
    // DependentValue of 3 there, the sector needs 8 anchors and 3 places in each queue.
    const int traps = steps.back().Index, skiffs = steps.back().DependentValue;
    Require(std::ssize(places->GPointRefs()) >= traps, id, Text::Format("Needs anchors for {0} traps", traps));
    // The shorter queue decides, since both must hold the full number.
    Require(std::min(std::ssize(places->GatherersQueueRefs()), std::ssize(places->DockQueueRefs())) >= skiffs, id,
        Text::Format("Needs places for {0} skiffs in both queues", skiffs));
}

// A crew walks to fixed places beside its machine, so the stores that it empties and fills must stand there.
void MissionScenesCheck::CheckCrew(const Slot& slot) {
    constexpr float reach = 0.1f;
    const std::string id = Text::Format("{0}", slot.SlotId);
    const Ref<SceneEcsEntity> plot = Need(LogicType::Building, id);
    const VisualStepDefinition* look = FindStep(slot.Building()->VisualSteps, 1);
    if (!plot || !look || !Assets::Has<Template>(look->ViewTerm)) return; // told elsewhere
    const Asset<Template> building = Assets::Get<Template>(look->ViewTerm);

    // How far a store is from where the crew looks for it, in the space in which the plot has its place.
    const auto wayTo = [&](const std::string& storage, const auto& timelines) {
        // Need has written its fault if the store is missing. The zero vector returned then passes
        // the test of reach, so no second fault follows.
        const Ref<SceneEcsEntity> store = Need(LogicType::Storage, storage);
        if (!store || timelines.empty()) return Vec3(); // told elsewhere, or a machine without such a crew
        // The template has no place in the scene, so a position in it counts as one in the plot's
        // own space and goes through the plot to the world.
        const Vec3 place = plot->Tm().ToWorld(timelines.front()->Store().Position());
        // In the parent's space the result can be added to the plot's local position as it is. If
        // the crew looks at x = 2.6 and the store stands at 3.0, below an unturned and unscaled
        // parent, the way is 0.40: more than the reach, and just what the message tells one to
        // move.
        return plot->Tm().Parent()->DirectionToLocal(store->Tm().Position() - place);
    };
    const auto packers = building->Object().FindBelow<CommonPostCycleAfterUnloadTimeline>();
    // Storage 0 is the slot's own, which the packers fill. If they miss it the check ends, as the
    // feeders are in the same building and would only add faults of the same cause.
    if (!Require(glm::length(wayTo(IdOfChild(slot, 0), packers)) <= reach, id,
            Text::Format("'{0}' has the crew for the other side of the lane", look->ViewTerm)))
        return;
    const auto feeders = building->Object().FindBelow<CommonPreCycleBeforeLoadTimeline>();
    for (const StorageRef& source : slot.Params->Sources) {
        // A source names its slot and the index of the storage, which makes the same form of id as
        // IdOfChild.
        const std::string storage = Text::Format("{0}@{1}", source.Id, source.StorageIdx);
        const Vec3 way = wayTo(storage, feeders);
        Require(glm::length(way) <= reach, id,
            Text::Format("Does not stand by {0}, from which it takes: move it by [{1:0.00}, {2:0.00}, {3:0.00}]",
                storage, way.x, way.y, way.z));
    }
}

void MissionScenesCheck::CheckYard(const Slot& slot) {
    constexpr float room = 2.1f + 0.35f; // half a yard and half a cart
    const std::string id = Text::Format("{0}", slot.SlotId);
    const Ref<SceneEcsEntity> plot = Need(LogicType::Building, id);
    if (!plot) return;
    // How deep the straight line between two points enters the yard, 0 if it stays outside.
    const auto depthOn = [&](const Transform& from, const Transform& to) {
        float depth = 0;
        // Samples the line in steps of a fiftieth, so a long line is tested more coarsely than a
        // short one.
        for (float part = 0; part <= 1; part += 0.02f) {
            // In the plot's own space the yard is a square around the origin, however the plot is
            // turned. A sample at x = 1, z = 2 has its larger distance at 2, and so lies 2.45 - 2
            // = 0.45 deep.
            const Vec3 at = glm::abs(plot->Tm().ToLocal(glm::mix(from.Position(), to.Position(), part)));
            depth = std::max(depth, room - std::max(at.x, at.z));
        }
        return depth;
    };
    for (const Ref<PathGraph>& graph : _scenes.All<PathGraph>()) {
        for (const std::vector<std::string>& way : graph->Ways()) {
            // Takes the points in pairs, so a way with a single point has nothing to test.
            for (std::size_t i = 1; i < way.size(); ++i) {
                const Transform *from = graph->Tm().Child(way[i - 1]), *to = graph->Tm().Child(way[i]);
                const float depth = from && to ? depthOn(*from, *to) : 0; // a missing point is told elsewhere
                // The exact comparison holds because depth starts at 0 and only a sample inside
                // the yard raises it.
                Require(depth == 0, id,
                    Text::Format("The way from '{0}' to '{1}' of the graph '{2}' runs {3:0.00} into its yard",
                        way[i - 1], way[i], graph->Name(), depth));
            }
        }
    }
}

void MissionScenesCheck::CheckStorages(const Slot& slot) {
    const bool isWarehouse = slot.Building()->Type == BuildingType::Warehouse;
    if (isWarehouse) CheckFloor(slot);
    // For a warehouse the capacity is that of all its storages together, for others that of each
    // one. With 60 and 3 storages, a warehouse needs exactly 20 anchors in each, while another
    // building needs at least 60 in each.
    const int count = slot.Params->StorageCount, most = slot.Params->StorageMaxCapacity;
    for (int i = 0; i < count; ++i) {
        const auto view = Need(LogicType::Storage, IdOfChild(slot, i));
        // The division is reached only with a count above 0. A missing view does not end the loop,
        // a wrong number of anchors does.
        if (view && !CheckAnchors(*view, isWarehouse ? most / count : most, !isWarehouse)) return; // one speaks for all
    }
}

void MissionScenesCheck::CheckFloor(const Slot& warehouse) {
    const std::string id = Text::Format("{0}", warehouse.SlotId);
    const Ref<SceneEcsEntity> view = Need(LogicType::Building, id);
    if (!view) return;
    const int most = warehouse.Params->StorageMaxCapacity;
    // A building without such a view passes, and one with several must match in each.
    for (const auto& floor : view->Object().FindBelow<WarehouseStoragesViewEcsComponent>())
        Require(floor->Room() == most, id,
            Text::Format("Its storageMaxCapacity is {0}, and the lines on its floor (_weightPerLine) are for {1}", most,
                floor->Room()));
}

void MissionScenesCheck::CheckVehicles(const Slot& slot) {
    const auto& loads = slot.Multiplier->Steps;
    // One vehicle is expected for each step, with the ids "7@0", "7@1" and so on for slot 7.
    for (int i = 0; i < std::ssize(slot.Building()->TransportersCountSteps); ++i) {
        const Ref<SceneEcsEntity> view = Need(LogicType::Transporter, IdOfChild(slot, i));
        if (!view) continue;
        // Measured by the last step's load, so the anchors suffice if the steps rise. The result
        // is not needed, as the stops are checked in any case.
        if (!loads.empty()) CheckAnchors(*view, GetVehicleCapacity(slot, loads.back().Level));
        const auto paths = view->Object().Find<NavmeshGraphFilterEcsComponent>();
        // Runs again for each vehicle of the slot; AddOnce keeps the faults they share from being
        // listed twice.
        CheckStops(slot, paths ? paths->GraphName() : "");
    }
}

// A carrier without a graph, the gantry, needs its stops too, wherever they are. A belt loads at its own start.
void MissionScenesCheck::CheckStops(const Slot& carrier, const std::string& graphName) {
    const std::vector<Ref<PathGraph>> graphs = _scenes.All<PathGraph>();
    const auto named = std::ranges::find_if(graphs, [&](const auto& graph) { return graph->Name() == graphName; });
    const PathGraph* graph = named == graphs.end() ? nullptr : named->Get();
    // An empty name is allowed, an unknown one is a fault. If graph is null, CheckStop asks only
    // that the stop exists.
    Require(graph || graphName.empty(), Text::Format("{0}", carrier.SlotId), "There is no graph '" + graphName + "'");

    for (const Slot& other : _mission.Slots) {
        if (!other.Params) continue;
        // Where the carrier loads: at the storages named among its sources.
        for (const StorageRef& source : carrier.Params->Sources) {
            if (source.Id == other.SlotId && carrier.Building()->Type != BuildingType::Conveyor)
                CheckStop<AgentInTargetEcsComponent>(other, source.StorageIdx, carrier, graph);
        }
        // Where it unloads: at its own storages if it has some, else at those of the slots that
        // name it as a source. If carrier 5 has none and slot 8 takes from 5 and has two, the
        // stops are at "8@0" and "8@1".
        const bool receives = carrier.Params->StorageCount > 0
                                  ? &other == &carrier
                                  : std::ranges::count(other.Params->Sources, carrier.SlotId, &StorageRef::Id) > 0;
        for (int i = 0; receives && i < other.Params->StorageCount; ++i)
            CheckStop<AgentOutTargetEcsComponent>(other, i, carrier, graph);
    }
}

// Place is the component that marks the stop, one type for loading and another for unloading.
template <class Place>
void MissionScenesCheck::CheckStop(const Slot& owner, int storage, const Slot& carrier, const PathGraph* graph) {
    constexpr float reach = 0.5f; // from a stop to the next point of its graph
    const std::string id = IdOfChild(owner, storage);
    const Ref<SceneEcsEntity> view = Need(LogicType::Storage, id);
    if (!view) return;
    const Ref<Place> stop = view->Object().Find<Place>();
    if (!Require(bool(stop), id, Text::Format("Needs an {0} for {1}", TypeName<Place>(), carrier.SlotId)) || !graph)
        return;
    const auto isNear = [&](const auto& point) { return glm::distance(point->Position(), stop->Position()) <= reach; };
    // Told in the graph's space, so that it can be compared with the local positions of its
    // points; the distance itself is measured in the world.
    const Vec3 at = graph->Tm().ToLocal(stop->Position());
    Require(std::ranges::any_of(graph->Tm().Children(), isNear), id,
        Text::Format("Its stop is on no point of the graph '{0}': it lies at [{1:0.00}, {2:0.00}, {3:0.00}]",
            graph->Name(), at.x, at.y, at.z));
}

// Views that do not show each unit, as those of gantry and ship, have no anchors. Stores of several sizes share a
// pallet, so it may have more of them; in a bay of the warehouse they would stay empty for ever.
bool MissionScenesCheck::CheckAnchors(SceneEcsEntity& view, int units, bool mayHaveMore) {
    const std::string& id = view.LogicId().Id();
    const auto showsGoods = [](const auto& part) { return dynamic_cast<IStoredResVisualState*>(part.Get()); };
    // A missing view of goods is told but does not change the result, which speaks only of the
    // anchors.
    Require(std::ranges::any_of(view.Components(), showsGoods), id, "Needs a view of its goods");
    const auto anchors = view.Object().Find<StoredResEcsComponent>();
    if (!anchors || anchors->IsHeap()) return true;
    const auto count = static_cast<int>(anchors->ResRefs().size());
    // For 20 units, 24 anchors pass if there may be more, and are a fault if not.
    return Require(mayHaveMore ? count >= units : count == units, id,
        Text::Format("Needs anchors for {0} units, and has {1}", units, count));
}

// The factory binds buildings; all else binds by itself.
Ref<SceneEcsEntity> MissionScenesCheck::Need(LogicType type, const std::string& id) {
    const auto isIt = [&](const auto& view) { return view->Type() == type && view->LogicId() == DbEntityId(id); };
    // Two objects with the same type and id are as wrong as none, since it would be open which one
    // is meant.
    if (!Require(std::ranges::count_if(_views, isIt) == 1, id,
            Text::Format("Needs exactly one object of the type {0}", Enums::Name(type))))
        return {};
    const Ref<SceneEcsEntity> view = *std::ranges::find_if(_views, isIt);
    const bool binds = type != LogicType::Building;
    // Told only: the view is still returned, and the further checks go on with it.
    Require(view->Autobind() == binds, id, binds ? "Needs _autobind" : "Must not have _autobind");
    return view;
}

// Callers build the text of the fault before the call, even when the rule holds, so what they put
// into it must be valid in both cases.
bool MissionScenesCheck::Require(bool holds, std::string_view id, std::string_view fault) {
    if (holds) return true;
    AddOnce(_faults, DescribeFault(_mission, {.Name = "sceneName"}, Text::Format("{0}: {1}", id, fault)));
    return false;
}

} // namespace

void CheckMissionScenes(const IDbContext& configs, std::vector<std::string>& faults) {
    const std::string clearSea = OceanColorConfig::AddressOf(OceanController::ClearSea);
    for (const MissionDefinition* mission : configs.All<MissionDefinition>()) {
        CheckAsset(*mission, "oceanColor", OceanColorConfig::Folders, clearSea, faults);
        // The check is a temporary, so this mission's scenes are destroyed before the next
        // mission's are built.
        MissionScenesCheck(*mission, faults).Run(configs);
    }
}

} // namespace Client
