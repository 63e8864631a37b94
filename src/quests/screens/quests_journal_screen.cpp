/*
 * Binds the visible quests to a fixed set of cards and carries out the taps on them. OnShow makes
 * one slot for each card of the view, and Refresh then hands slots to quests, fills them and hides
 * the rest. The tap handlers hold a slot, not a quest, and read its id at the time of the tap. So
 * a card can pass to another quest without new subscriptions.
 */
#include "quests/screens/quests_journal_screen.h"

#include "engine/text/texts.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "quests/screens/quest_reward_preview.h"
#include "quests/screens/quest_title.h"
#include "ui/tutorial/tutorial_step_controller.h"

#include <algorithm>

namespace Client {

void QuestsJournalScreen::OnShow() {
    _buttons.clear();
    for (const auto& card : View().Items()) _buttons.push_back({card, {}});
    // A second loop, because the handlers keep references into the vector: adding a slot after
    // that could move them all.
    for (const ButtonData& slot : _buttons) {
        Listen(slot.View->CollectClick(), [this, &slot] { CollectRewards(slot.QuestId).Forget(); });
        Listen(slot.View->CheckboxClick(), [this, &slot] { SetFollowedTask(slot.QuestId); });
        Listen(slot.View->HelperClick(), [this, &slot] { ExecuteQuestHelper(slot.QuestId); });
    }
    Listen(_quests.OnVisibleTasksChange, [this] { Refresh(); });
    Listen(Engine::Texts::LanguageChanged, [this] { Refresh(); });
    Refresh();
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
    // Runs after the loop above, when new quests have their slots. What is left without a visible
    // quest is hidden.
    for (const ButtonData& slot : _buttons) slot.View->Object().SetActive(FindVisible(slot.QuestId) != nullptr);
    View().SetAllDone(visible.empty());
}

// A quest that is new here takes a free card, below the others.
QuestJournalItemView& QuestsJournalScreen::CardFor(const IQuestTask& quest) {
    auto slot = std::ranges::find(_buttons, quest.Id(), &ButtonData::QuestId);
    if (slot != _buttons.end()) return *slot->View;
    // A slot is free once its quest is no longer visible. With quests A and B shown, A gone and C
    // new, C takes A's card and moves below B.
    slot = std::ranges::find_if(_buttons, [this](const ButtonData& other) { return !FindVisible(other.QuestId); });
    if (slot == _buttons.end()) throw OutOfRangeError("The journal has too few cards");
    slot->QuestId = quest.Id();
    slot->View->Tm().SetAsLastSibling();
    return *slot->View;
}

void QuestsJournalScreen::Fill(QuestJournalItemView& card, const IQuestTask& quest) const {
    const auto sprite = [this](const std::string& id) {
        // A reward without a picture has an empty id, which is not looked up.
        return id.empty() ? Engine::Asset<Engine::Sprite>() : _items.GetSprite(id, LocationItemsType::Current);
    };
    card.SetTask(QuestTitle(quest, _items), sprite(quest.GetIcon()), quest.NeedMaterial());
    const auto [text, fill] = quest.GetLabel();
    card.SetProgress(text, fill);
    card.SetCanCollect(quest.Status() == QuestTaskStatus::Completed);
    card.SetCanShowTheWay(!WayTo(quest.Id()).empty());

    const QuestRewardPreview reward = PreviewQuestReward(quest.Reward(), _configs, _finance, _game);
    card.SetRewards(sprite(reward.Icon), reward.Lines[0], reward.Lines[1]);
}

IQuestTask* QuestsJournalScreen::FindVisible(const DbEntityId& id) const {
    for (IQuestTask* quest : _quests.GetVisibleTasks())
        if (quest->Id() == id) return quest;
    return nullptr;
}

GuideActions QuestsJournalScreen::WayTo(const DbEntityId& id) const {
    const IQuestTask* quest = FindVisible(id);
    // A completed quest has no way to show, as its reward is what is left to take.
    return quest && quest->Status() == QuestTaskStatus::Process ? quest->HandleQuestViewClick() : GuideActions();
}

// What the player does. Closing ends the listening, so no second tap can follow the first.

Task<> QuestsJournalScreen::CollectRewards(DbEntityId id) {
    co_await GoBackAsync();
    // Looked up again, as the quest may have gone during the wait.
    if (FindVisible(id)) _quests.FinishTaskAsync(id).Forget();
}

void QuestsJournalScreen::SetFollowedTask(const DbEntityId& id) {
    if (IQuestTask* quest = FindVisible(id)) _quests.SetFollowedTask(quest);
}

void QuestsJournalScreen::ExecuteQuestHelper(const DbEntityId& id) {
    // Fetched before closing: if there is no way to show, the window stays open.
    GuideActions actions = WayTo(id);
    if (actions.empty()) return;
    GoBack();
    // A running tutorial step keeps the lead: the window closes, but no guide starts.
    if (_tutorial.HasActiveStep()) return;
    _helper.ExecuteActionsAsync(std::move(actions)).Forget();
}

} // namespace Client
