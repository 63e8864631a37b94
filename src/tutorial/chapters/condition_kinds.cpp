#include "tutorial/chapters/condition_kinds.h"

#include "base/log.h"
#include "base/services/container.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/child_components.h"
#include "buildings/model/order_components.h"
#include "buildings/model/sector_components.h"
#include "core/collections.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/location_components.h"
#include "game/missions/play_session.h"
#include "game/saving/mission_components.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"
#include "orders/components.h"
#include "quests/quests_model.h"
#include "scene/bubbles/components.h"
#include "scene/views/buildings/building_windows.h"
#include "tutorial/chapters/node_settings.h"
#include "tutorial/steps/quiet_moments.h"
#include "ui/screens/main_screen_mark.h"

#include <algorithm>

namespace Client {

enum class TutorialScreen { MainScreen, BuildingDetailScreen, QuestDescriptionScreen, MissionCompletedScreen };

namespace {

using Settings = const NodeSettings&;

// The question with what the node says about it. Some players may never come to a yes.
template <auto Question, class... Values> StepCondition Ask(Values... values) {
    return {.Holds = [=](Container& mission) { return Question(mission, values...); },
        .ComesToAll = [](const std::vector<int>&) { return false; }};
}
// One to which every player does, taught or not: it is yes again and again, or quests ask for it.
template <auto Question, class... Values> StepCondition Await(Values... values) {
    StepCondition condition = Ask<Question>(values...);
    condition.ComesToAll = [](const std::vector<int>&) { return true; };
    return condition;
}

bool HasAmount(Container& mission, const GameResourceId& id, int amount) {
    return mission.Get<FinanceModel>().Get(id) >= amount;
}

bool CanBuyNextLocation(Container& mission) {
    const PricePtr& price = mission.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice;
    return price && mission.Get<FinanceProcessor>().IsEnough(price);
}

bool IsCampaignLevelReached(Container& mission, int number) {
    return mission.Get<QEcs::SystemContext>().GetValue<CCurrentMissionNumber>() >= number;
}

bool IsCurrentLevel(Container& mission, const DbEntityId& id) {
    return mission.Get<QEcs::SystemContext>().GetValue<CCurrentMission>() == id;
}

bool IsCurrentScreen(Container& mission, TutorialScreen wanted) {
    if (mission.Get<NoticeController>().HasNotices()) return false;
    const ScreenManager& screens = mission.Get<ScreenManager>();
    const bool isAtRest = screens.TopScreen() && screens.TopScreen()->State() == ScreenState::Visible;
    if (wanted == TutorialScreen::MainScreen) return isAtRest && screens.IsOnTop<IMainScreen>();
    if (wanted == TutorialScreen::BuildingDetailScreen) return isAtRest && screens.IsOnTop<IBuildingDetailScreen>();
    Log::Error("Cannot find screen with type {0}", Enums::Name(wanted));
    return false;
}

bool IsQuietMoment(Container& mission) { return mission.Get<QuietMoments>().IsQuiet(); }

bool NumQuestsCompleted(Container& mission, int count) {
    return mission.Get<QuestsModel>().CompletedTasksCount() >= count;
}

bool NumQuestsFinished(Container& mission, int count) {
    return mission.Get<QuestsModel>().FinishedTasksCount() >= count;
}

// That its target has been reached, or its reward collected too. No for a quest of another mission.
bool HasQuestStatus(Container& mission, const DbEntityId& id, QuestTaskStatus atLeast) {
    return std::ranges::any_of(mission.Get<QuestsModel>().GetTasks(),
        [&](const QuestItemStorage& quest) { return quest.Id == id && quest.Status >= atLeast; });
}

bool HasManagerToUpgrade(Container& mission) {
    auto& game = mission.Get<GameContext>();
    for (const Entity& manager : game.AllOf<CManager>())
        if (CanUpgradeManager(game, manager, mission.Get<FinanceProcessor>())) return true;
    return false;
}

bool OrderStateIs(Container& mission, TradeOrderState state) {
    for (const Entity& order : mission.Get<GameContext>().AllOf<CTradeOrder, CTradeOrderState>())
        if (order.GetValue<CTradeOrderState>() == state) return true;
    return false;
}

bool IsWarehouseFull(Container& mission) { return mission.Get<GameContext>().AllOf<CWarehouseFull>().First(); }

bool AreQuestsFinished(Container& mission) {
    const QuestsModel& quests = mission.Get<QuestsModel>();
    return quests.FinishedTasksCount() == std::ssize(quests.GetTasks());
}

// To do, whatever rewards wait for the player.
bool IsOneQuestLeft(Container& mission) {
    const QuestsModel& quests = mission.Get<QuestsModel>();
    return quests.CompletedTasksCount() + 1 == std::ssize(quests.GetTasks());
}

// Whether a building stands; of a drift field, that it has a trap.
bool IsOpened(Container& mission, const DbEntityId& slotId) {
    const Entity* slot = GetSlot(mission.Get<GameContext>(), slotId);
    const EntityList traps = slot ? slot->GetValue<CSectorGPoints>() : EntityList();
    return slot && slot->Has<COpened>() && (!traps.First() || std::ranges::any_of(traps, &Entity::Has<COpened>));
}

bool IsHired(Container& mission, const DbEntityId& managerId) {
    const Entity* manager = GetManager(mission.Get<GameContext>(), managerId);
    return manager && manager->GetValue<CManagerLevel>() > 0;
}

// Whether the player has bought a level of its income, more room for the warehouse, or a second vehicle.
bool IsUpgraded(Container& mission, const DbEntityId& slotId) {
    const Entity* slot = GetSlot(mission.Get<GameContext>(), slotId);
    return slot && (slot->GetValue<CLevelIncome>() > 1 || slot->GetValue<CLevelWarehouseCapacity>() > 1 ||
                       std::ranges::count_if(slot->GetValue<CChildTransporters>(), &Entity::Has<COpened>) > 1);
}

// By the player's own calendar, and only until the time away has been paid for.
bool IsBackOnNewDay(Container& mission) {
    const DateTime now = mission.Get<PlaySession>().ThisFrame();
    const DateTime left = now.PlusSeconds(-mission.Get<GameContext>().GetValue<CMissionOfflineUserSec>());
    return left.ToLocal().Date() < now.ToLocal().Date();
}

bool StepCompleted(Container& mission, int id) {
    return IndexOf(mission.Get<GameContext>().GetValue<CPassedTutorialSteps>(), id) >= 0;
}

struct ConditionKind {
    std::string_view Type;
    StepCondition (*Create)(Settings n);
};

// clang-format off
const ConditionKind ConditionKinds[] = {
    {"StepCompleted", [](Settings n) { return StepIsPassed(n.Get("_id", 0)); }},
    {"IsCurrentScreen", [](Settings n) { return Await<IsCurrentScreen>(n.Get("_tutorialScreen", TutorialScreen::MainScreen)); }},
    {"IsQuietMoment", [](Settings) { return Await<IsQuietMoment>(); }},
    {"IsCurrentLevel", [](Settings n) { return Ask<IsCurrentLevel>(n.Record<MissionDefinition>("_id")); }},
    {"IsCampaignLevelReached", [](Settings n) { return Await<IsCampaignLevelReached>(n.Get("_levelNumber", 1)); }},
    {"CanBuyNextLocation", [](Settings) { return Await<CanBuyNextLocation>(); }},
    {"HasSoftCurrency", [](Settings n) { return Await<HasAmount>(GameResourceId::SoftCurrency, n.Get("_amount", 0)); }},
    {"HasActivityCurrency", [](Settings n) { return Await<HasAmount>(GameResourceId::ActivityCurrency, n.Get("_amount", 0)); }},
    {"NumQuestsCompleted", [](Settings n) { return Await<NumQuestsCompleted>(n.Get("_amount", 1)); }},
    {"NumQuestsFinished", [](Settings n) { return Await<NumQuestsFinished>(n.Get("_amount", 1)); }},
    {"IsQuestCompleted", [](Settings n) { return Await<HasQuestStatus>(n.Record<MissionTaskDefinition>("_id"), QuestTaskStatus::Completed); }},
    {"IsQuestFinished", [](Settings n) { return Await<HasQuestStatus>(n.Record<MissionTaskDefinition>("_id"), QuestTaskStatus::Finished); }},
    {"HasManagerToUpgrade", [](Settings) { return Ask<HasManagerToUpgrade>(); }},
    {"OrderStateIs", [](Settings n) { return Ask<OrderStateIs>(n.Get("_state", TradeOrderState::Cooldown)); }},
    {"IsWarehouseFull", [](Settings) { return Ask<IsWarehouseFull>(); }},
    {"AreQuestsFinished", [](Settings) { return Await<AreQuestsFinished>(); }},
    {"IsOneQuestLeft", [](Settings) { return Ask<IsOneQuestLeft>(); }}, // the last two may end together
    {"IsBackOnNewDay", [](Settings) { return Await<IsBackOnNewDay>(); }},
    {"IsOpened", [](Settings n) { return Await<IsOpened>(n.Record<SlotParamsDefinition>("_entityId")); }},
    {"IsHired", [](Settings n) { return Ask<IsHired>(n.Record<ManagerDefinition>("_managerId")); }}, // nobody has to
    {"IsUpgraded", [](Settings n) { return Await<IsUpgraded>(n.Record<SlotParamsDefinition>("_entityId")); }},
};
// clang-format on

} // namespace

std::optional<StepCondition> CreateCondition(std::string_view type, const NodeSettings& node) {
    const auto kind = std::ranges::find(ConditionKinds, type, &ConditionKind::Type);
    return kind == std::end(ConditionKinds) ? std::nullopt : std::optional(kind->Create(node));
}

StepCondition StepIsPassed(int stepId) {
    StepCondition condition = Ask<StepCompleted>(stepId);
    condition.ComesToAll = [stepId](const std::vector<int>& steps) { return IndexOf(steps, stepId) >= 0; };
    return condition;
}

} // namespace Client
