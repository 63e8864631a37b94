/*
 * Turns a chapter's condition settings into questions that can be put to a running mission.
 * CreateCondition finds the type in ConditionKinds, whose function reads the settings once, and
 * Ask binds those values to one of the question functions. The result is a StepCondition that
 * takes the mission container and looks at the live models each time it is called. The questions
 * themselves keep no state, so an answer can change from one call to the next.
 */
#include "tutorial/chapters/condition_kinds.h"

#include "base/log.h"
#include "base/services/container.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/order_components.h"
#include "core/collections.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/location_components.h"
#include "game/quests/mission_task_definition.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"
#include "orders/components.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_model.h"
#include "scene/views/buildings/building_windows.h"
#include "tutorial/chapters/node_settings.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>

namespace Client {

enum class TutorialScreen { MainScreen, BuildingDetailScreen, QuestDescriptionScreen, MissionCompletedScreen };

namespace {

using Settings = const NodeSettings&;

// The question with what the node says about it.
template <auto Question, class... Values> StepCondition Ask(Values... values) {
    // Captures by value, so the condition carries its own settings and does not depend on the node
    // after it is made.
    return [=](Container& mission) { return Question(mission, values...); };
}

bool HasAmount(Container& mission, const GameResourceId& id, int amount) {
    // The exact amount is enough: with 100 wanted, 100 passes and 99 does not.
    return mission.Get<FinanceModel>().Get(id) >= amount;
}

bool CanBuyNextLocation(Container& mission) {
    const PricePtr& price = mission.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice;
    // A mission may have no next price. That is answered with false before the price is handed to
    // the FinanceProcessor.
    return price && mission.Get<FinanceProcessor>().IsEnough(price);
}

bool IsCampaignLevelReached(Container& mission, int number) {
    // Stays true on later missions: asked for 3, it holds on 3, 4 and beyond. IsCurrentLevel holds
    // on its own mission only.
    return mission.Get<QEcs::SystemContext>().GetValue<CCurrentMissionNumber>() >= number;
}

bool IsCurrentLevel(Container& mission, const DbEntityId& id) {
    return mission.Get<QEcs::SystemContext>().GetValue<CCurrentMission>() == id;
}

bool IsCurrentScreen(Container& mission, TutorialScreen wanted) {
    // Notices come first: while there are any, no screen counts as current, not even the one on
    // top.
    if (mission.Get<NoticeController>().HasNotices()) return false;
    // A quest's guide is about to open a window. A step without this condition ends it (TutorialController).
    if (mission.Get<QuestHelperController>().IsRunningActions()) return false;
    const ScreenManager& screens = mission.Get<ScreenManager>();
    // There may be no top screen at all, hence the test before State. A screen in any state but
    // Visible does not count.
    const bool isAtRest = screens.TopScreen() && screens.TopScreen()->State() == ScreenState::Visible;
    if (wanted == TutorialScreen::MainScreen) return isAtRest && screens.IsOnTop<IMainScreen>();
    if (wanted == TutorialScreen::BuildingDetailScreen) return isAtRest && screens.IsOnTop<IBuildingDetailScreen>();
    Log::Error("Cannot find screen with type {0}", Enums::Name(wanted));
    return false;
}

bool AreQuestsAt(Container& mission, int count, QuestTaskStatus least) {
    const auto& quests = mission.Get<QuestsModel>();
    // Only Finished picks the finished counter; any other status is answered from the completed
    // one.
    return (least == QuestTaskStatus::Finished ? quests.FinishedTasksCount() : quests.CompletedTasksCount()) >= count;
}

bool IsQuestAt(Container& mission, const DbEntityId& id, QuestTaskStatus least) {
    // Statuses are compared by their order, so QuestTaskStatus must list later stages after
    // earlier ones. A quest that is not among the tasks gives false.
    return std::ranges::any_of(mission.Get<QuestsModel>().GetTasks(),
        [&](const QuestItemStorage& quest) { return quest.Id == id && quest.Status >= least; });
}

bool AreFewQuestsLeft(Container& mission, int most, QuestTaskStatus least) {
    // Counts the quests still short of the status. With five tasks, three of them there, two are
    // left: a most of 2 passes and 1 does not. An empty list leaves 0 and passes.
    return std::ranges::count_if(mission.Get<QuestsModel>().GetTasks(),
               [&](const QuestItemStorage& quest) { return quest.Status < least; }) <= most;
}

// So many of them. Or a certain one: "_quest": "3-27". Or all but so many, so that no chapter has to follow the list of
// quests: "_left": 0.
StepCondition AskForQuests(QuestTaskStatus least, Settings n) {
    // The first setting found wins, in the order _quest, _left, _amount; the others are then not
    // looked at.
    if (!n.Text("_quest").empty()) return Ask<IsQuestAt>(n.Record<MissionTaskDefinition>("_quest"), least);
    // -1 stands for a setting that is not given, because 0 is a real request: none may be left.
    if (const int left = n.Get("_left", -1); left >= 0) return Ask<AreFewQuestsLeft>(left, least);
    return Ask<AreQuestsAt>(n.Get("_amount", 1), least);
}

bool HasManagerToUpgrade(Container& mission) {
    auto& game = mission.Get<GameContext>();
    // One manager that can be upgraded is enough, and the search stops there. Without managers the
    // answer is false.
    for (const Entity& manager : game.AllOf<CManager>())
        if (CanUpgradeManager(game, manager, mission.Get<FinanceProcessor>())) return true;
    return false;
}

bool OrderStateIs(Container& mission, TradeOrderState state) {
    // Only entities with both components are visited, so GetValue finds a state on each. Without
    // orders the answer is false.
    for (const Entity& order : mission.Get<GameContext>().AllOf<CTradeOrder, CTradeOrderState>())
        if (order.GetValue<CTradeOrderState>() == state) return true;
    return false;
}

bool StepCompleted(Container& mission, int id) {
    // Index 0 is a hit as well, so the test is for 0 or more and not for a nonzero result.
    return IndexOf(mission.Get<GameContext>().GetValue<CPassedTutorialSteps>(), id) >= 0;
}

// As a plain function pointer, Create takes only lambdas that capture nothing. Settings reach the
// question through the arguments of Ask.
struct ConditionKind {
    std::string_view Type;
    StepCondition (*Create)(Settings n);
};

// clang-format off
const ConditionKind ConditionKinds[] = {
    {"StepCompleted", [](Settings n) { return StepIsPassed(n.Get("_id", 0)); }},
    {"IsCurrentScreen", [](Settings n) { return Ask<IsCurrentScreen>(n.Get("_tutorialScreen", TutorialScreen::MainScreen)); }},
    {"IsCurrentLevel", [](Settings n) { return Ask<IsCurrentLevel>(n.Record<MissionDefinition>("_id")); }},
    {"IsCampaignLevelReached", [](Settings n) { return Ask<IsCampaignLevelReached>(n.Get("_levelNumber", 1)); }},
    {"CanBuyNextLocation", [](Settings) { return Ask<CanBuyNextLocation>(); }},
    {"HasSoftCurrency", [](Settings n) { return Ask<HasAmount>(GameResourceId::SoftCurrency, n.Get("_amount", 0)); }},
    {"HasActivityCurrency", [](Settings n) { return Ask<HasAmount>(GameResourceId::ActivityCurrency, n.Get("_amount", 0)); }},
    {"NumQuestsCompleted", [](Settings n) { return AskForQuests(QuestTaskStatus::Completed, n); }},
    {"NumQuestsFinished", [](Settings n) { return AskForQuests(QuestTaskStatus::Finished, n); }},
    {"HasManagerToUpgrade", [](Settings) { return Ask<HasManagerToUpgrade>(); }},
    {"OrderStateIs", [](Settings n) { return Ask<OrderStateIs>(n.Get("_state", TradeOrderState::Cooldown)); }},
};
// clang-format on

} // namespace

std::optional<StepCondition> CreateCondition(std::string_view type, const NodeSettings& node) {
    const auto kind = std::ranges::find(ConditionKinds, type, &ConditionKind::Type);
    // An unknown type gives nullopt and not a condition that is always false, so the caller can
    // tell the two apart.
    return kind == std::end(ConditionKinds) ? std::nullopt : std::optional(kind->Create(node));
}

// Shared with the StepCompleted row above, so code that has a step's id can ask the same question
// without a node.
StepCondition StepIsPassed(int stepId) { return Ask<StepCompleted>(stepId); }

} // namespace Client
