/*
 * Writes a scene for a mission from its definition and plays the part of views and animations in
 * it. PlainWorksScene turns each slot into objects whose logic ids PlainViewFactory later uses to
 * link views to the entities of the logic, so both sides must form the ids alike. PlainAnimations
 * draws nothing: it counts the seconds of each frame and sets the flags that tell the logic how
 * far a worker or a gantry has come.
 */
#include "harness/works_scene.h"

#include "base/text/text.h"
#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "buildings/places/place_components.h"
#include "buildings/places/scene_places.h"
#include "ecs/components/frame_components.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"
#include "game/world/mission_definition.h"
#include "harness/by_name.h"

#include <nlohmann/json.hpp>

#include <map>

namespace Client {

using namespace Engine;

// The scene

namespace {

using Node = nlohmann::json;

// The plane of the works is x and z: a Vec2 of (0, -3) becomes the position [0, 0, -3], with the
// height left at 0.
Node ObjectAt(const std::string& name, Vec2 at, Node with = Node::array(), Node children = Node::array()) {
    return {{"name", name}, {"at", {at.x, 0, at.y}}, {"with", with}, {"children", children}};
}

Node View(const std::string& type, const std::string& id = "") {
    // Only a view with an id binds itself. One without, such as the plain trap, waits for code
    // that makes use of it.
    Node view = {{"type", "SceneEcsEntity"}, {"_logicType", type}, {"_autobind", !id.empty()}};
    if (!id.empty()) view["_logicId"] = id;
    return view;
}

const Node In = {{"type", "AgentInTargetEcsComponent"}, {"_targetRef", "."}};
const Node Out = {{"type", "AgentOutTargetEcsComponent"}, {"_targetRef", "."}};
const Node Body = {{"type", "PlainBody"}};

Node OnGraph(const std::string& name) { return {{"type", "NavmeshGraphFilterEcsComponent"}, {"_graphName", name}}; }

Node RowOfPlaces(const std::string& name, Vec2 from, int count) {
    Node places = Node::array();
    // The division drops the remainder, so the row lies around the middle only roughly: 5 places
    // run from -2 to 2, and 4 from -2 to 1.
    for (int i = 0; i < count; ++i) places.push_back(ObjectAt(std::to_string(i), {i - count / 2, 0}));
    return ObjectAt(name, from, Node::array(), places);
}

Node Sector(const MissionSlotDefinition& slot, Vec2 at) {
    // The last step sets the size of all three rows, so the places are there from the start and
    // not only after upgrades. The list of steps must not be empty.
    const TransportersCountStepDefinition& all = slot.Building()->TransportersCountSteps.back();
    return ObjectAt(slot.SlotId.Id(), at,
        {View("Building", slot.SlotId.Id()), {{"type", "SectorBuildingViewEcsComponent"}},
            {{"type", "SectorWorkersViewEcsComponent"}, {"_areaSize", 0.5}}},
        {RowOfPlaces("_gPointRefs", {0, -3}, all.Index),
            RowOfPlaces("_gatherersQueueRefs", {0, -1}, all.DependentValue),
            RowOfPlaces("_dockQueueRefs", {0, -2}, all.DependentValue), ObjectAt("_spawnPointRef", {0, -2})});
}

// Of the how-manieth building of its type. Vehicles park there, and the storages stand a little farther up.
Vec2 PlaceOfSlot(BuildingType type, int number) {
    // The number counts from 0 within a type. The second sector lies at -10 - 8 = -18. Production
    // buildings take turns on both sides of the middle, two to a row: number 3 stands at x = 2 and
    // 7 + 4 * 1 = 11.
    switch (type) {
    case BuildingType::Sector: return {0, -10 - 8 * number};
    case BuildingType::Transport: return {0, number == 0 ? -5 : 16 + 4 * number}; // boats, carts, gantry
    case BuildingType::Conveyor: return {6 * number, -2};
    case BuildingType::Production: return {number % 2 == 0 ? -2 : 2, 7 + 4 * (number / 2)};
    case BuildingType::Warehouse: return {0, 21};
    case BuildingType::Trade: return {0, 25};
    }
    return {};
}

void AddSlot(Node& objects, const MissionSlotDefinition& slot, Vec2 at) {
    const BuildingDefinition& building = *slot.Building();
    const bool isBelt = building.Type == BuildingType::Conveyor;
    // Storages and vehicles of a slot share these ids, as in "SortingPoint_01@0", and only the
    // logic type of the view tells them apart. The object of a vehicle has "Vehicle " before its
    // id, so that the two differ by name as well.
    const auto childId = [&](int index) { return Text::Format("{0}@{1}", slot.SlotId, index); };

    if (building.Type == BuildingType::Sector) objects.push_back(Sector(slot, at));
    for (int i = 0; i < slot.Params->StorageCount; ++i)
        objects.push_back(ObjectAt(childId(i), at + Vec2(i, isBelt ? 5 : 1), {View("Storage", childId(i)), In, Out}));
    if (!building.IsCarrier()) return;

    // A conveyor is asked about first, because it may have storages too. Of the other carriers,
    // those with storages go by boat and those without by cart.
    const std::string graph = isBelt ? "belts" : slot.Params->StorageCount > 0 ? "boats" : "carts";
    // One vehicle for each step of the upgrades, all parked at the same spot, so that a later step
    // finds its view in the scene.
    for (int i = 0; i < std::ssize(building.TransportersCountSteps); ++i) {
        objects.push_back(
            ObjectAt("Vehicle " + childId(i), at, {View("Transporter", childId(i)), In, OnGraph(graph), Body}));
    }
}

} // namespace

std::string PlainWorksScene(const MissionDefinition& mission) {
    Node works = Node::array();
    std::map<BuildingType, int> counts;
    // The map starts each type at 0 and the count goes up after its use, so the order of the slots
    // in the mission decides where a building stands.
    for (const MissionSlotDefinition& slot : mission.Slots)
        AddSlot(works, slot, PlaceOfSlot(slot.Building()->Type, counts[slot.Building()->Type]++));
    for (const char* name : {"skiffs", "boats", "belts", "carts"}) {
        works.push_back(ObjectAt(
            name, {}, Node::array({{{"type", "PathGraph"}, {"_name", name}}}), Node::array({ObjectAt("point", {})})));
    }
    // Patterns for the sectors: CreateBuildingView looks both up by these names below "Works" and
    // hands them to PopulateSector.
    works.push_back(ObjectAt("Plain trap", {}, {View("GPoint"), In}));
    works.push_back(ObjectAt("Plain skiff", {}, {View("SectorWorker"), OnGraph("skiffs"), Body}));

    const Node top = {{{"type", "ClientModuleInstaller"}}, {{"type", "WorksInstaller"}}, {{"type", "SceneEcsRoot"}}};
    return Node{{"objects", Node::array({ObjectAt("Works", {}, top, works)})}}.dump();
}

void PlainBody::Describe(TypeRegistry& types) { BehaviourType<PlainBody>(types, "Tests.PlainBody"); }

void PlainBody::AddToEntity(Entity& visual) { visual.Set<VMovableTransform>(Tm()); }

// Places

void PlainViewFactory::Initialize() {
    // Throws when the scene has no root. PlainWorksScene puts one on its top object.
    _root = Scenes::FindAll<SceneEcsRoot>().at(0);
    _binder.ConvertAll(*_root, ScopeBindType::Mission);
}

void PlainViewFactory::CreateBuildingView(Entity& building) {
    // The children's ids must equal those that AddSlot has written into the views.
    for (Entity& storage : building.GetValue<CChildStorages>())
        _visuals.LinkViewsToLogic(storage, storage.GetValue<CChildId>(), LogicType::Storage);
    for (Entity& vehicle : building.GetValue<CChildTransporters>())
        _visuals.LinkViewsToLogic(vehicle, vehicle.GetValue<CChildId>(), LogicType::Transporter);
    if (building.Has<CBuildingSectorType>()) {
        _visuals.LinkViewsToLogic(building, GetBuildingSlotDef(building)->SlotId, LogicType::Building);
        PopulateSector(building, ByName::One("Works/Plain trap"), ByName::One("Works/Plain skiff"), _binder);
    }
    TakePlaces(building);
}

// Animations

namespace {

ProductionVisualState PhaseOf(const Entity& building) {
    using enum ProductionVisualState;
    // The worker being ready is not enough: without a transfer that is available the phase stays
    // "before", for as many frames as it takes. Once the transfer is completed, the phase is
    // "after" whatever the other two flags say.
    const bool isAfter = building.Has<CResTransferCompleted>() ||
                         (building.Has<CResAnimReadyForTransfer>() && building.Has<CResTransferIsAvailable>());
    switch (building.GetValue<CProductionState>()) {
    case ProductionState::Precycle: return isAfter ? PrecycleAfterLoad : PrecycleBeforeLoad;
    case ProductionState::Cycle: return Cycle;
    case ProductionState::PostCycle: return isAfter ? PostCycleAfterUnload : PostCycleBeforeUnload;
    default: return Idle;
    }
}

} // namespace

PlainAnimations::PlainAnimations(GameContext& game)
    : _game(game),
      _buildings(game.AllOf<CBuildingProdType, COpened>()),
      _gantries(game.AllOf<CTransportActiveWhenOrderPresent, CTransporterState>()) {}

void PlainAnimations::Subscribe() {
    OnAdded(_gantries, [this](Entity& gantry) { StartGantry(gantry); });
}

void PlainAnimations::Initialize() {
    // Those that are in the group already; Subscribe sees to the ones that join it.
    for (const Entity& gantry : _gantries) StartGantry(gantry);
}

void PlainAnimations::Execute() {
    const float seconds = _game.GetValue<CTick>();
    for (Entity& building : _buildings) Play(building, seconds);
    for (Entity& gantry : _gantries) {
        // A gantry that has never started gets a 0 here, which means that it stands. After
        // StartGantry the value falls from 1 by the seconds of each frame, so at 1/60 s a move
        // takes about 60 frames. The frame that brings it to 0 or below reports the arrival, and
        // the following ones pass the gantry by, so this happens once for each move.
        float& left = _gantrySecondsLeft[&gantry];
        if (left <= 0 || (left -= seconds) > 0) continue;
        gantry.Remove<CTransportTradeTargetPos>();
        gantry.Add<CMovablePathCompleted>();
    }
}

void PlainAnimations::Play(Entity& building, float seconds) {
    using enum ProductionVisualState;
    Playing& playing = _playing[&building];
    // A new phase starts its clock at 0, and this frame's seconds already count for it.
    if (const ProductionVisualState phase = PhaseOf(building); phase != playing.Phase) playing = {phase};
    const float before = std::exchange(playing.Seconds, playing.Seconds + seconds);
    // True in the one frame that reaches the moment: a step from 0.7 to 0.8 passes 0.75, the next
    // one to 0.9 does not. So each flag is set once in a phase, even if the phase goes on for long
    // while the worker waits for a transfer.
    const auto passes = [&](float moment) { return before < moment && playing.Seconds >= moment; };

    if (playing.Phase == PrecycleBeforeLoad || playing.Phase == PostCycleBeforeUnload) {
        if (passes(PhaseSeconds)) building.Add<CResAnimReadyForTransfer>();
    } else if (playing.Phase == PrecycleAfterLoad || playing.Phase == PostCycleAfterUnload) {
        // The logic may have completed the transfer before the 0.2 s are over; then there is
        // nothing left to trigger, and the phase just runs to its end.
        if (passes(HandOverSeconds) && !building.Has<CResTransferCompleted>())
            building.Add<CAnimResTransferCompletedTrigger>();
        if (passes(PhaseSeconds)) building.Add<CAnimCompleteCurState>();
    }
}

void PlainAnimations::StartGantry(const Entity& gantry) {
    using enum TransporterState;
    const TransporterState state = gantry.GetValue<CTransporterState>();
    // A paused gantry gets no new time, so no arrival is reported for a move that has not begun.
    if (gantry.Has<CMovablePause>()) return;
    if (state == MovingToLoad || state == MovingToUnload || state == MovingToIdle)
        _gantrySecondsLeft[&gantry] = GantrySeconds;
}

} // namespace Client
