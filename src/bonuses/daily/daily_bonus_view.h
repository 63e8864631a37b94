#pragma once

#include "bonuses/daily/slot_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The window of the DailyBonusScreen. Its button is one of the things that close it.
class DailyBonusView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"DailyBonusView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    const std::vector<Engine::Ref<SlotWidget>>& Slots() const { return _slots; }

    // Spare places are hidden, and days without a place left out.
    void SetSlotsView(const std::vector<SlotViewModel>& days) {
        for (std::size_t i = 0; i < _slots.size(); ++i) {
            _slots[i]->Object().SetActive(i < days.size());
            if (i < days.size()) _slots[i]->SetupSlot(days[i]);
        }
    }

private:
    std::vector<Engine::Ref<SlotWidget>> _slots;
};

} // namespace Client
