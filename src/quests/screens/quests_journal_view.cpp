/*
 * Puts the data of one quest on its journal card. Cards are used again for other quests, so each
 * setter also undoes what an earlier quest left behind.
 */
#include "quests/screens/quests_journal_view.h"

using namespace Engine;

namespace Client {

void QuestJournalItemView::SetTask(std::string_view title, Asset<Sprite> icon, bool isWhitened) {
    _txtTask->SetText(title);
    _questIcon->SetSprite(std::move(icon));
    // An empty material takes the whitening off again.
    _questIcon->SetMaterial(isWhitened ? _whiteMaterial : Asset<Material>());
}

void QuestJournalItemView::SetProgress(std::string_view text, float fill) {
    _barProgress->SetText(text);
    _barProgress->SetValue(fill, AnimDirection::Forward);
}

void QuestJournalItemView::SetCanCollect(bool canCollect) {
    _button->SetInteractable(canCollect);
    // The way there gives up its place only when there is something to collect.
    _buttonHelper->Object().SetActive(!canCollect);
}

void QuestJournalItemView::SetRewards(Asset<Sprite> icon, std::string_view first, std::string_view second) {
    const auto show = [](Label& line, std::string_view text) {
        line.SetText(text);
        line.Object().SetActive(!text.empty());
    };
    show(*_txtReward1, first);
    show(*_txtReward2, second);
    // Asked before the move on the next line, which may leave the icon empty.
    _chestImg->Object().SetActive(static_cast<bool>(icon));
    _chestImg->SetSprite(std::move(icon));
}

} // namespace Client
