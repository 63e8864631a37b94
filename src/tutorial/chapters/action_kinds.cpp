/*
 * Turns a chapter node into a guide action. CreateAction looks the node's type name up in the
 * ActionKinds table and calls the function found there, which reads the settings, fills in
 * defaults and constructs the action. Kinds without settings use Plain, short ones a lambda in the
 * table, and those that must choose or convert have a named function above it. Nothing is kept
 * between calls, so a new kind needs only a row, and a function if it has choices to make.
 */
#include "tutorial/chapters/action_kinds.h"

#include "game/works/production_resource_definition.h"
#include "game/works/slot_params_definition.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/flow_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/actions/follow_object_action.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/press_actions.h"
#include "guides/actions/screen_actions.h"
#include "guides/actions/state_actions.h"
#include "guides/actions/tooltip_actions.h"
#include "guides/actions/works_actions.h"
#include "tutorial/actions/tutorial_actions.h"
#include "tutorial/chapters/node_settings.h"
#include "tutorial/dialog/dialog_definition.h"

#include <algorithm>

namespace Client {

// What Follow can be told to track. Planter has no case of its own there but is the default
// branch, so a value added here is followed as a planter until it gets a case.
enum class FollowObject { Planter, Gatherer, Transport };

namespace {

using Node = const NodeSettings&;

// Returns the common GuideAction and not a pointer to the concrete class, so that functions which
// build different actions in different branches still have one return type.
template <class Action, class... Values> GuideAction New(Values&&... values) {
    return std::make_shared<Action>(std::forward<Values>(values)...);
}
// Gives an action without settings the signature that the table asks for. The node is ignored.
template <class Action> GuideAction Plain(Node) { return New<Action>(); }

// Settings that several kinds have
TutorialObject AnchorOf(Node n) { return n.Get("_tutorialObject", TutorialObject::Quest); }
// Optional, so that an action can tell a missing number from the number 0.
std::optional<int> NumberOf(Node n) { return n.NumberIf("_forObject", "_objectNumber"); }
TutorialArrowSide SideOf(Node n) { return n.Get("_side", TutorialArrowSide::Left); }
// The setting's name is passed in because nodes differ in it: _entityId, _dbEntityId, _warehouseId
// or _objectId.
DbEntityId SlotOf(Node n, const std::string& setting) { return n.Record<SlotParamsDefinition>(setting); }
TutorialTooltipCharacter SpeakerOf(Node n) { return n.Get("_character", TutorialTooltipCharacter::Ostrel); }

GuideAction PressButton(Node n) {
    // Read before _withArrow is looked at, so the side is read even when there is to be no arrow.
    // With _withArrow false the action gets nullopt in its place.
    const TutorialArrowSide side = SideOf(n);
    return New<PressButtonAction>(AnchorOf(n), n.Get("_withArrow", true) ? std::optional(side) : std::nullopt,
        NumberOf(n), n.NumberIf("_pressCount", "_pressAmount", 2));
}

GuideAction FocusOnObject(Node n) {
    // A time of 0 or less counts as not given and becomes one second: 0 gives 1, -3 gives 1, 2.5
    // stays 2.5.
    const float given = n.Get("_focusTime", 0.f), seconds = given > 0 ? given : 1;
    // Gatherers and gathering points are picked by index, transporters and buildings by their slot
    // record. Any other anchor, including the Quest that AnchorOf falls back on, is taken for a
    // building and so needs _dbEntityId.
    switch (AnchorOf(n)) {
    case TutorialObject::Gatherer: return New<FocusOnGathererAction>(n.Get("_workerIndex", 0), seconds);
    case TutorialObject::GatherPoint: return New<FocusOnGatheringPointAction>(n.Get("_pointIndex", 0), seconds);
    case TutorialObject::Transporter: return New<FocusOnTransporterObjectAction>(SlotOf(n, "_dbEntityId"), seconds);
    default: return New<FocusOnBuildingObjectAction>(SlotOf(n, "_dbEntityId"), seconds, false);
    }
}

GuideAction Follow(Node n) {
    // Gatherers and planters take this id as it is written. A transporter's is read again from the
    // same setting through SlotOf, as a slot record.
    const DbEntityId id(n.Text("_objectId"));
    // The kind decides which state setting is read. The three state enums are different types, and
    // so the one passed also tells FollowObjectAction what it follows.
    switch (n.Get("_followObject", FollowObject::Gatherer)) {
    case FollowObject::Gatherer: return New<FollowObjectAction>(id, n.Get("_gathererState", GathererState::Idle));
    case FollowObject::Transport:
        return New<FollowObjectAction>(SlotOf(n, "_objectId"), n.Get("_transporterState", TransporterState::Idle));
    default: return New<FollowObjectAction>(id, n.Get("_planterState", PlanterState::Idle));
    }
}

GuideAction ChangeUIVisibility(Node n) {
    // Read first, so that _view is read even where _allUi makes it irrelevant. To the action
    // nullopt means the whole interface: _allUi true with _isVisible false hides everything,
    // whatever _view lists.
    const auto parts = n.Get<UIVisibilityType>("_view");
    return New<ChangeUIVisibilityAction>(
        n.Get("_allUi", false) ? std::nullopt : std::optional(parts), n.Get("_isVisible", true));
}

GuideAction AnalyticsEvent(Node n) {
    n.Text("_stepName"); // for whoever reads the chapter
    // The step goes out as text: 7 becomes "7", and a node without _intStep reports "0".
    return New<AnalyticsEventAction>(std::to_string(n.Get("_intStep", 0)));
}

// Create is a plain function pointer, so a lambda in the table cannot capture; whatever it needs
// must come from the node. Type views a string literal, which outlives the table.
struct ActionKind {
    std::string_view Type;
    GuideAction (*Create)(Node n);
};

// clang-format off
const ActionKind ActionKinds[] = {
    // Fingers and arrows
    {"PressButtonActionNode", PressButton},
    {"PressObjectActionNode", [](Node n) {
        // This action takes the bare Id of the slot, where Show3dArrowAction below is given the
        // whole DbEntityId.
        return New<PressObjectAction>(SlotOf(n, "_entityId").Id(), n.Get("_amount", 1), n.Get("_needArrow", false)); }},
    {"PressBuildingToUpgradeManagerActionNode", Plain<PressBuildingToUpgradeManagerAction>},
    {"ShowArrowActionNode", [](Node n) {
        return New<ShowArrowAction>(AnchorOf(n), SideOf(n), NumberOf(n), n.Get("_layer", TutorialArrowLayer::OverUI)); }},
    {"Show3dArrowActionNode", [](Node n) { return New<Show3dArrowAction>(SlotOf(n, "_entityId")); }},
    {"HideArrowActionNode", Plain<HideArrowAction>},
    {"LockInputActionNode", [](Node n) { return New<LockInputAction>(n.Get("_isLocked", true)); }},
    {"EnableButtonActionNode", [](Node n) { return New<EnableButtonAction>(AnchorOf(n), NumberOf(n)); }},
    {"DisableButtonActionNode", [](Node n) { return New<DisableButtonAction>(AnchorOf(n), NumberOf(n)); }},
    {"EnableBuyBuildingActionNode", [](Node n) { return New<EnableBuyBuildingAction>(SlotOf(n, "_entityId").Id()); }},

    // The camera
    {"FocusOnObjectActionNode", FocusOnObject},
    {"FollowObjectActionNode", Follow},
    {"ScrollMapViewActionNode", [](Node n) { return New<ScrollMapViewAction>(n.Get("_buildingNumber", 0)); }},
    {"ScrollBankViewActionNode", [](Node n) { return New<ScrollBankViewAction>(BankCategory(n.Text("_bankCategory"))); }},
    {"StartCameraPositionActionNode", Plain<StartCameraPositionAction>},

    // Words and windows
    {"PlayDialogActionNode", [](Node n) { return New<PlayDialogAction>(n.Record<DialogDefinition>("_dialogId")); }},
    {"ShowTooltipActionNode", [](Node n) { return New<ShowTooltipAction>(SpeakerOf(n), n.Text("_term")); }},
    {"ShowTooltipDialogActionNode", [](Node n) {
        return New<ShowTooltipDialogAction>(SpeakerOf(n), n.Get<std::vector<std::string>>("_terms")); }},
    {"ShowTooltipInfoActionNode", [](Node n) { return New<ShowTooltipInfoAction>(n.Text("_term")); }},
    {"HideTooltipActionNode", Plain<HideTooltipAction>},
    {"CloseViewActionNode", Plain<CloseViewAction>},
    {"ForceShowDailyBonusNode", Plain<ForceShowDailyBonusAction>},
    {"ShowRateUsActionNode", Plain<ShowRateUsAction>},
    {"ForceShowNoticeActionNode", Plain<ForceShowNoticeAction>},
    {"NoticeIgnoreTutorStepActionNode", Plain<NoticeIgnoreTutorialStepAction>},

    // The state of the game
    {"ChangeUIVisibilityActionNode", ChangeUIVisibility},
    {"SetMaxQuestCountActionNode", [](Node n) { return New<SetMaxQuestCountAction>(n.Get("_maxVisibleCount", 0)); }},
    {"AddResourceToStorageActionNode", [](Node n) {
        // The two ids are looked up as different records, the warehouse as a slot and the resource
        // as a production resource.
        return New<AddResourceToStorageAction>(SlotOf(n, "_warehouseId"), n.Get("_storageIndex", 0),
            n.Record<ProductionResourceDefinition>("_resourceId"), n.Get("_amount", 1)); }},
    {"ChangeTimerActionNode", [](Node n) {
        // The maximum goes before the current value. Both are floats, so the compiler would not
        // notice a swap.
        return New<ChangeTimerAction>(n.Get("_targetObjectType", ChangeTimerAction::TargetObjectTypes::Gatherer),
            n.Get("_index", 0), n.Get("_maxValue", 0.f), n.Get("_currentValue", 0.f)); }},
    {"ChangeTrapStateActionNode", [](Node n) {
        return New<ChangeTrapStateAction>(n.Get("_stateToSet", GPointState::Full), n.Get("_trapGlobalIndex", 0)); }},
    {"PauseTransporterActionNode", [](Node n) {
        // Without _isPause the action gets false, so a node that is meant to pause must say so.
        return New<PauseTransporterAction>(
            SlotOf(n, "_dbEntityId"), n.Get("_isPause", false), n.Get("_nextState", TransporterState::Idle)); }},
    {"EnsureSoftActionNode", [](Node n) { return New<EnsureSoftAction>(n.Get<std::int64_t>("_minimalSoft", 100)); }},
    {"SetGameSpeedActionNode", [](Node n) {
        // Held to 0 through 10: 25 becomes 10 and -1 becomes 0. A node without the setting doubles
        // the speed, and ResetGameSpeedActionNode brings back 1.
        return New<SetGameSpeedAction>(std::clamp(n.Get("_speedMult", 2.f), 0.f, 10.f)); }},
    {"ResetGameSpeedActionNode", [](Node) { return New<SetGameSpeedAction>(1.f); }},
    {"EnableSerializationActionNode", [](Node n) { return New<EnableSerializationAction>(n.Get("_isEnabled", true)); }},
    {"EnableRemoteStorageActionNode", Plain<EnableRemoteStorageAction>},
    {"RequestProfileSaveActionNode", Plain<ProfileSaveRequestAction>},

    // Pace and reports
    {"DelayActionNode", [](Node n) { return New<DelayAction>(n.Get("_delaySec", 1.f)); }},
    {"LogActionNode", [](Node n) { return New<LogAction>(n.Text("_text")); }},
    {"AnalyticsEventActionNode", AnalyticsEvent},
    {"AnalyticsSoftTutorialEventActionNode", [](Node n) {
        // Here _stepName is sent along and the step stays a number, unlike in AnalyticsEvent.
        return New<AnalyticsSoftTutorialEventAction>(n.Text("_tutorialName"), n.Get("_intStep", 0), n.Text("_stepName")); }},
    {"TutorialStartedActionNode", Plain<TutorialStartedAction>},
    {"TutorialCompletedActionNode", Plain<TutorialCompletedAction>},
};
// clang-format on

} // namespace

// The search goes from the top and takes the first match, so a second row with the same type would
// not be reached. Names must match exactly, case included.
GuideAction CreateAction(std::string_view type, const NodeSettings& node) {
    const auto kind = std::ranges::find(ActionKinds, type, &ActionKind::Type);
    // The end is tested before kind is used. Null only means that the type is not in the table;
    // what Create throws over bad settings goes on to the caller.
    return kind == std::end(ActionKinds) ? nullptr : kind->Create(node);
}

} // namespace Client
