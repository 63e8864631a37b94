/*
 * Builds the lists of guide actions that lead the player to a plot, window, button, manager or
 * vehicle. The functions rest on each other: the way to a button extends the way to a window,
 * which for a closed building becomes the way to a plot. They only put actions together and return
 * them, so nothing moves on the screen here.
 */
#include "quests/tasks/works_guides.h"

#include "activities/wind_adviser.h"
#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/storage_components.h"
#include "game/world/settings/global_consts_definition.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/click_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/actions/screen_actions.h"
#include "screens/managers/list/managers_list_screen.h"

namespace Client {

float GuideFocusTime(const IDbContext& configs) {
    return configs.Unique<GlobalConstsDefinition>()->QHelperFocusTimeSec;
}

// Follows closed sources up the chain to one whose own sources are all open. If a closed press
// draws on a closed sorter, which has only open sources, the sorter is the one to build. An open
// source is not searched further, and closed buildings must not feed each other in a circle, or
// this would not end.
static const Entity& FirstToBuild(const Entity& building) {
    for (const Entity& storage : building.GetValue<CSourcesInput>()) {
        const Entity& source = *storage.GetValue<COwner>();
        if (!source.Has<COpened>()) return FirstToBuild(source);
    }
    return building;
}

GuideActions GuideToPlot(const IDbContext& configs, const Entity& building) {
    // The plot shown may thus be another building's than the one asked for.
    const DbEntityId& slotId = GetBuildingSlotDef(FirstToBuild(building))->SlotId;
    return {std::make_shared<FocusOnBuildingObjectAction>(slotId, GuideFocusTime(configs), false),
        std::make_shared<Show3dArrowAction>(slotId)};
}

GuideActions GuideToWindow(const IDbContext& configs, const Entity& building) {
    if (!building.Has<COpened>()) return GuideToPlot(configs, building);
    const DbEntityId& slotId = GetBuildingSlotDef(building)->SlotId;
    const bool aboveWindow = !building.Has<CBuildingSectorType>();
    return {std::make_shared<FocusOnBuildingObjectAction>(slotId, GuideFocusTime(configs), aboveWindow),
        std::make_shared<ExecuteSlotClickAction>(slotId)};
}

GuideActions GuideToButton(const IDbContext& configs, const Entity& building, TutorialObject button) {
    GuideActions way = GuideToWindow(configs, building);
    // The way to a closed building ends at its plot and opens no window, so there is no button to
    // point at.
    if (building.Has<COpened>()) way.push_back(std::make_shared<ShowArrowAction>(button, TutorialArrowSide::Right));
    return way;
}

GuideActions GuideToManagersList() { return {std::make_shared<ShowViewAction>(typeid(ManagersListScreen))}; }

GuideActions GuideToStep(const IDbContext& configs, const StepPlace& place) {
    using enum TutorialObject;
    // Managers are asked for first, as they are reached by their own click and not through a slot;
    // place.Button is ignored for them. For the rest a missing Button ends the way at the window.
    // Subject must always be set.
    if (place.Subject->Has<CManager>())
        return {std::make_shared<ExecuteManagerClickAction>(place.Subject->GetValue<CManager>()->Id),
            std::make_shared<ShowArrowAction>(UnlockOrUpgradeManagerButton, TutorialArrowSide::Left)};
    return place.Button ? GuideToButton(configs, *place.Subject, *place.Button)
                        : GuideToWindow(configs, *place.Subject);
}

GuideActions GuideToVehicleButton(const IDbContext& configs, const Entity& carrier, TutorialObject button) {
    // Any vehicle would show the carrier's button, so the first will do. Without one, or without
    // its id, the error is logged and the empty list leads nowhere.
    const Entity* vehicle = carrier.GetValue<CChildTransporters>().First();
    if (!vehicle) {
        Log::Error("No transporters for buildingSlot {0}", carrier);
        return {};
    }
    if (!vehicle->Has<CChildId>()) {
        Log::Error("Can't find CChildId for transporter from buildingSlot {0}", carrier);
        return {};
    }
    const DbEntityId& id = vehicle->GetValue<CChildId>();
    return {std::make_shared<FocusOnTransporterObjectAction>(id, GuideFocusTime(configs)),
        std::make_shared<ExecuteTransporterClickAction>(id),
        std::make_shared<ShowArrowAction>(button, TutorialArrowSide::Right)};
}

} // namespace Client
