/*
 * Builds rich-text status strings for entities and hands them to the views attached to them. The
 * constructors choose a group of subjects and a group of views; the shared Execute walks the
 * subjects and calls the derived Write for each. Write reads the components of its subject and
 * formats them, mostly through the static helpers, which hold the wording that several kinds have
 * in common.
 */
#include "scene/dormant/info/info_systems.h"

#include "base/text/numbers.h"
#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "core/types/enums.h"
#include "ecs/components/timer.h"
#include "framework/text/scientific_notation.h"
#include "scene/dormant/info/info_views.h"

#include <array>

namespace Client {

// Shows the timer's value without decimals, or the given text when there is no CTimer. Buildings
// pass "0" for that case, the other callers an empty text.
static std::string InfoOfTimer(const Entity& subject, std::string_view withoutTimer) {
    const CTimer* timer = subject.Get<CTimer>();
    return Text::Format(
        "Timer : <color=\"green\"> {0}  </color>", timer ? ToFixedText(timer->Current, 0) : std::string(withoutTimer));
}

static std::string InfoOfBuildingState(const Entity& building, const std::string& state) {
    return Text::Format("State : <color=\"blue\"> {0}  </color> \n", state) + InfoOfTimer(building, "0");
}

// Leaves the timer out, so that a caller can put something between state and timer, as
// transporters do with their paused mark.
static std::string InfoOfChildState(const std::string& state) {
    return Text::Format("State : <color=\"blue\"> {0} </color> \n", state);
}

void InfoVisualSystem::Execute() {
    // This test is all or nothing: once a single view exists, each subject is visited, and Write
    // finds out whether that subject has one.
    if (_views.IsEmpty()) return;
    for (const Entity& subject : _subjects) Write(subject);
}

ProductionBuildingInfoVisualSystem::ProductionBuildingInfoVisualSystem(GameContext& game, VisualContext& visuals)
    : InfoVisualSystem(
          game.AllOf<CBuilding, CProductionState, CLevelIncome, CLevelTime>(), visuals.AllOf<VExtendedInfoView>()) {}

void ProductionBuildingInfoVisualSystem::Write(const Entity& building) const {
    // A building may have several views, and each gets the same text. Storages, vehicles, traps
    // and skiffs write only to the first view found.
    for (const auto& view : VisualContext::EnumerateViewsFor<VExtendedInfoView>(building)) {
        view->SetName(GetBuildingSlotDef(building)->SlotId.Id());
        // Income is held per second and shown per minute: 2.5 becomes 150 before it is shortened.
        view->SetInfo("Income : " + ScientificNotation::ToShortString(building.GetValue<CIncomePerSec>() * 60) + "\n" +
                      InfoOfBuildingState(building, Enums::Name(building.GetValue<CProductionState>())));
    }
}

TradeBuildingInfoVisualSystem::TradeBuildingInfoVisualSystem(GameContext& game, VisualContext& visuals)
    : InfoVisualSystem(game.AllOf<CBuilding, CTradeState>(), visuals.AllOf<VExtendedInfoView>()) {}

void TradeBuildingInfoVisualSystem::Write(const Entity& ship) const {
    for (const auto& view : VisualContext::EnumerateViewsFor<VExtendedInfoView>(ship)) {
        view->SetName(GetBuildingSlotDef(ship)->SlotId.Id());
        view->SetInfo(InfoOfBuildingState(ship, Enums::Name(ship.GetValue<CTradeState>())));
    }
}

StorageInfoVisualSystem::StorageInfoVisualSystem(GameContext& game, VisualContext& visuals, const IDbContext& configs)
    : InfoVisualSystem(game.AllOf<CStoredResources, CWeightCapacity>(), visuals.AllOf<VStorageInfoView>()) {
    constexpr std::array names{"green", "blue", "yellow", "purple", "red", "white", "black", "orange"};
    // The number of colours given out so far is the index of the next one, and the remainder wraps
    // it round: with eight names, the ninth good is green again like the first.
    for (const auto* good : configs.All<ProductionResourceDefinition>())
        _colors.emplace(good, names[_colors.size() % names.size()]);
}

void StorageInfoVisualSystem::Write(const Entity& storage) const {
    const auto view = VisualContext::FirstOrDefaultView<VStorageInfoView>(storage);
    // The heading takes its slot id from the owner, so a storage without an owner is skipped, just
    // like one without a view.
    const Entity* owner = storage.GetValue<COwner>();
    if (!view || !owner) return;

    const Units& units = storage.GetValue<CStoredResources>();
    std::string text = Text::Format("<size=50%>Owner : {0} </size>\n{1}/{2}\n<size=50%>",
        GetBuildingSlotDef(*owner)->SlotId.Id(), CalcTotalWeight(units), storage.GetValue<CWeightCapacity>());
    // Three units of weight 2 add "II,II,II," in their good's colour. The lookup with at() throws
    // for a good that was not among the definitions when the constructor filled the map.
    for (const auto* good : units)
        text += Text::Format("<color=\"{0}\">{1}</color>,", _colors.at(good), std::string(good->Weight, 'I'));
    // Closes the size tag opened at the end of the heading, which keeps the bars at half size.
    view->SetInfo(text + "</size>");
}

TransporterInfoViewVisualSystem::TransporterInfoViewVisualSystem(GameContext& game, VisualContext& visuals)
    : InfoVisualSystem(game.AllOf<CTransporter, CTransporterState>(), visuals.AllOf<VDebugInfoView>()) {}

void TransporterInfoViewVisualSystem::Write(const Entity& vehicle) const {
    const auto view = VisualContext::FirstOrDefaultView<VDebugInfoView>(vehicle);
    if (!view) return;
    // While this component is present, its value is shown in place of CTransporterState, and the
    // red mark is added. The timer line follows in both cases.
    const auto* paused = vehicle.Get<CTransporterPausedState>();
    view->SetInfo(InfoOfChildState(Enums::Name(paused ? paused->Value : vehicle.GetValue<CTransporterState>())) +
                  (paused ? " <color=\"red\"> Paused </color> \n" : "") + InfoOfTimer(vehicle, ""));
}

static std::string InfoOfSkiff(const Entity& skiff) {
    return "Gatherer \n Income : " + ScientificNotation::ToShortString(skiff.GetValue<CIncomePerSec>() * 60) + "\n" +
           (skiff.Has<CGathererFull>() ? "Full\n" : "") +
           InfoOfChildState(Enums::Name(skiff.GetValue<CGathererState>())) + InfoOfTimer(skiff, "");
}

static std::string InfoOfTrap(const Entity& trap) {
    // An open trap has no mark of its own; it is the absence of CGPointAvailable that adds
    // "Closed".
    return Text::Format("Index : <color=\"white\">{0}</color>\n", trap.GetValue<CGPointGlobalIndex>()) +
           (trap.Has<CGPointAvailable>() ? "" : "<color=\"red\">Closed</color>\n") +
           InfoOfChildState(Enums::Name(trap.GetValue<CGPointState>())) + InfoOfTimer(trap, "");
}

// AnyOf lets in entities with either state, so one system covers both kinds. Write then tells them
// apart by CGatherer: whatever lacks it is treated as a trap and has to carry the trap's
// components.
GPointDebugInfoVisualSystem::GPointDebugInfoVisualSystem(GameContext& game, VisualContext& visuals)
    : InfoVisualSystem(game.AnyOf<CGPointState, CGathererState>(), visuals.AllOf<VDebugInfoView>()) {}

void GPointDebugInfoVisualSystem::Write(const Entity& trapOrSkiff) const {
    if (const auto view = VisualContext::FirstOrDefaultView<VDebugInfoView>(trapOrSkiff))
        view->SetInfo(trapOrSkiff.Has<CGatherer>() ? InfoOfSkiff(trapOrSkiff) : InfoOfTrap(trapOrSkiff));
}

} // namespace Client
