/*
 * Builds the lists of actions that lead the player to a building or a button. The functions only
 * put the actions together, in the order flight, click, arrow; a step that isn't needed is left
 * out.
 */
#include "quests/kinds/works_guides.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "game/world/settings/global_consts_definition.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/click_actions.h"
#include "guides/actions/focus_actions.h"

namespace Client {

float GuideFocusTime(const IDbContext& configs) {
    return configs.Unique<GlobalConstsDefinition>()->QHelperFocusTimeSec;
}

GuideActions GuideToPlot(const IDbContext& configs, const Entity& building) {
    const DbEntityId& slotId = GetBuildingSlotDef(building)->SlotId;
    return {std::make_shared<FocusOnBuildingObjectAction>(slotId, GuideFocusTime(configs), false),
        std::make_shared<Show3dArrowAction>(slotId)};
}

GuideActions GuideToButton(const IDbContext& configs, const Entity& building, TutorialObject button) {
    const DbEntityId& slotId = GetBuildingSlotDef(building)->SlotId;
    // False for sectors alone; it is handed to the camera flight.
    const bool aboveWindow = !building.Has<CBuildingSectorType>();
    const auto flight = std::make_shared<FocusOnBuildingObjectAction>(slotId, GuideFocusTime(configs), aboveWindow);
    // The click and the button's arrow are left out for a closed building, which gets the arrow
    // over its slot instead.
    if (!building.Has<COpened>()) return {flight, std::make_shared<Show3dArrowAction>(slotId)};
    // The click stands before the arrow because the button is in the window that it opens.
    return {flight, std::make_shared<ExecuteSlotClickAction>(slotId),
        std::make_shared<ShowArrowAction>(button, TutorialArrowSide::Top)};
}

GuideActions GuideToVehicleButton(const IDbContext& configs, const Entity& carrier, TutorialObject button) {
    // Any vehicle would do as the way in, so the first is taken, even if the one to buy is
    // another.
    const Entity* vehicle = carrier.GetValue<CChildTransporters>().First();
    if (!vehicle) {
        Log::Error("No transporters for buildingSlot {0}", carrier);
        return {};
    }
    // Flight and click both find the vehicle by this id, so without it the guide is given up and
    // the list stays empty.
    if (!vehicle->Has<CChildId>()) {
        Log::Error("Can't find CChildId for transporter from buildingSlot {0}", carrier);
        return {};
    }
    const DbEntityId& id = vehicle->GetValue<CChildId>();
    return {std::make_shared<FocusOnTransporterObjectAction>(id, GuideFocusTime(configs)),
        std::make_shared<ExecuteTransporterClickAction>(id),
        std::make_shared<ShowArrowAction>(button, TutorialArrowSide::Top)};
}

} // namespace Client
