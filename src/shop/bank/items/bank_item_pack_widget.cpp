/*
 * Shows a pack's entries in one of two panels and reports which entry was tapped by its index,
 * counted from 0 within its panel.
 */
#include "shop/bank/items/bank_item_pack_widget.h"

#include "framework/helpers/ui_extensions.h"

namespace Client {

void BankItemPackChildWidget::SetItemData(const BankItemChestViewData& entry) {
    UIExtensions::SetSprite(*_image, entry.Icon);
    _bonus->SetText(entry.Amount);
}

void BankItemPackWidget::OnCreate() {
    BankSingleItemWidget::OnCreate();
    for (const ItemPanel* panel : {&_pThree, &_pFour}) {
        panel->Root->SetActive(false);
        // The index is captured by value, so each place keeps its own.
        for (int index = 0; index < std::ssize(panel->Children); ++index)
            Forward(panel->Children[index]->Click(), [this, index] { ContentClick.Raise(index); });
    }
}

void BankItemPackWidget::SetPackItems(std::span<const BankItemChestViewData> entries) {
    const bool areThree = entries.size() == 3;
    _pThree.Root->SetActive(areThree);
    _pFour.Root->SetActive(!areThree);

    const auto& places = (areThree ? _pThree : _pFour).Children;
    // Places without an entry are hidden and entries without a place are dropped: with four
    // places, two entries hide the last two, and a fifth entry is not shown.
    for (std::size_t index = 0; index < places.size(); ++index) {
        places[index]->Object().SetActive(index < entries.size());
        if (index < entries.size()) places[index]->SetItemData(entries[index]);
    }
}

} // namespace Client
