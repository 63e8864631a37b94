/*
 * Switches the parts of the chest-opening window on and off: preview or opening stage, the tap
 * prompt, and the places for cards.
 */
#include "shop/chests/open_chest_view.h"

#include "framework/helpers/ui_extensions.h"

namespace Client {

void OpenChestView::SetPreviewState(bool isPreview) {
    _pPreview->SetActive(isPreview);
    _pOpening->SetActive(!isPreview);
}

void OpenChestView::SetPrompt(Prompt prompt) {
    _btContinue->Object().SetActive(prompt != Prompt::None);
    _goContinueText->SetActive(prompt == Prompt::Continue);
    _fakeTakeButton->SetActive(prompt == Prompt::Take);
}

void OpenChestView::SetRewardCount(std::size_t count) {
    // All rows go off first, and a row comes back only with a place in use; with a count of 0
    // every row stays off.
    for (const Engine::Ref<Engine::Transform>& row : _cardsRefsRoot->Children()) row->Object().SetActive(false);
    for (std::size_t i = 0; i < _cardRefs.size(); ++i) {
        _cardRefs[i]->Object().SetActive(i < count);
        if (i < count) _cardRefs[i]->Parent()->Object().SetActive(true);
    }
    UIExtensions::RecursiveUpdateLayout(*_cardsRefsRoot);
}

} // namespace Client
