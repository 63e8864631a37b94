#include "quests/screens/quests_journal_screen.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "engine/text/texts.h"
#include "framework/text/localization_helper.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/core_model.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "quests/screens/last_goal.h"
#include "quests/screens/quest_reward_preview.h"
#include "quests/screens/quest_title.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"
#include "ui/tutorial/tutorial_step_controller.h"

#include <algorithm>

namespace Client {

using LocalizationHelper::GetTranslation;

void QuestsJournalScreen::OnShow() {
    _buttons.clear();
    for (const auto& card : View().Items()) _buttons.push_back({card, {}});
    for (const ButtonData& slot : _buttons) {
        Listen(slot.View->CollectClick(), [this, &slot] { CollectRewards(slot.QuestId).Forget(); });
        Listen(slot.View->CheckboxClick(), [this, &slot] { SetFollowedTask(slot.QuestId); });
        Listen(slot.View->HelperClick(), [this, &slot] { ExecuteQuestHelper(slot.QuestId); });
    }
    Listen(_quests.OnVisibleTasksChange, [this] { Refresh(); });
    Listen(Engine::Texts::LanguageChanged, [this] { Refresh(); });
    Refresh();
    _coinsChanged =
        _amounts.AddResourceChanged(GameResourceId::SoftCurrency, [this](auto&&...) { RefreshGuideButtons(); });
}

// What it shows

void QuestsJournalScreen::Refresh() {
    const IQuestTask* followed = _quests.GetFollowedTask();
    const auto visible = _quests.GetVisibleTasks();
    for (const IQuestTask* quest : visible) {
        QuestJournalItemView& card = CardFor(*quest);
        Fill(card, *quest);
        card.SetFollowed(quest == followed);
    }
    for (const ButtonData& slot : _buttons) slot.View->Object().SetActive(FindVisible(slot.QuestId) != nullptr);
    View().SetAllDone(visible.empty());
    View().SetWhatIsLeft(WhatIsLeft());
    RefreshGuideButtons();
}

std::string QuestsJournalScreen::WhatIsLeft() const {
    if (const PricePtr& wind = _core.CurrentMissionDef()->NextMissionPrice)
        return GetTranslation(_finance.IsEnough(wind) ? "Window/QuestWindow/SailOn" : "Window/QuestWindow/WindLeft");
    const std::optional<LastGoal> goal = FindLastGoal(_game);
    return goal ? GetTranslation("Window/QuestWindow/StillToDo", goal->Title)
                : GetTranslation("Window/QuestWindow/BonusesLeft");
}

// Most ways open when the player can pay for what is at their end.
void QuestsJournalScreen::RefreshGuideButtons() {
    for (const ButtonData& slot : _buttons) {
        const IQuestTask* quest = FindVisible(slot.QuestId);
        const bool isUnderWay = quest && quest->Status() == QuestTaskStatus::Process;
        const bool hasWay = !WayTo(slot.QuestId).empty();
        slot.View->SetCanShowTheWay(hasWay);
        slot.View->SetAdvice(isUnderWay && !hasWay ? quest->GetAdvice() : "");
    }
}

// A quest that is new here takes a free card, below the others.
QuestJournalItemView& QuestsJournalScreen::CardFor(const IQuestTask& quest) {
    auto slot = std::ranges::find(_buttons, quest.Id(), &ButtonData::QuestId);
    if (slot != _buttons.end()) return *slot->View;
    slot = std::ranges::find_if(_buttons, [this](const ButtonData& other) { return !FindVisible(other.QuestId); });
    if (slot == _buttons.end()) throw OutOfRangeError("The journal has too few cards");
    slot->QuestId = quest.Id();
    slot->View->Tm().SetAsLastSibling();
    return *slot->View;
}

void QuestsJournalScreen::Fill(QuestJournalItemView& card, const IQuestTask& quest) const {
    const auto sprite = [this](const std::string& id) {
        return id.empty() ? Engine::Asset<Engine::Sprite>() : _items.GetSprite(id, LocationItemsType::Current);
    };
    card.SetTask(QuestTitle(quest, _items), sprite(quest.GetIcon()), quest.NeedMaterial());
    const auto [text, fill] = quest.GetLabel();
    card.SetProgress(text, fill);
    card.SetCanCollect(quest.Status() == QuestTaskStatus::Completed);

    const QuestRewardPreview reward = PreviewQuestReward(quest.Reward(), _configs, _finance, _game);
    card.SetRewards(sprite(reward.ChestIcon), reward.Lines[0], reward.Lines[1]);
}

IQuestTask* QuestsJournalScreen::FindVisible(const DbEntityId& id) const {
    for (IQuestTask* quest : _quests.GetVisibleTasks())
        if (quest->Id() == id) return quest;
    return nullptr;
}

GuideActions QuestsJournalScreen::WayTo(const DbEntityId& id) const {
    const IQuestTask* quest = FindVisible(id);
    return quest && quest->Status() == QuestTaskStatus::Process ? quest->HandleQuestViewClick() : GuideActions();
}

// What the player does. Closing ends the listening, so no second tap can follow the first.

Task<> QuestsJournalScreen::CollectRewards(DbEntityId id) {
    co_await GoBackAsync();
    if (!FindVisible(id)) co_return;
    _quests.FinishTaskAsync(id).Forget();
    co_await _notices.DequeueAllAsync();
    if (!_tutorial.HasActiveStep() && Screens().IsOnTop<IMainScreen>())
        co_await Screens().ShowAsync<QuestsJournalScreen>();
}

void QuestsJournalScreen::SetFollowedTask(const DbEntityId& id) {
    if (IQuestTask* quest = FindVisible(id)) _quests.SetFollowedTask(quest);
}

void QuestsJournalScreen::ExecuteQuestHelper(const DbEntityId& id) {
    GuideActions actions = WayTo(id);
    if (actions.empty()) return;
    GoBack();
    if (_tutorial.HasActiveStep()) return;
    _helper.ExecuteActionsAsync(std::move(actions)).Forget();
}

} // namespace Client
