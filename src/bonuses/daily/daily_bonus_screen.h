#pragma once

#include "bonuses/daily/daily_bonus_view.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

namespace Client {

struct DailyBonusArgs {
    std::vector<SlotViewModel> ViewModels;
};

// Shows the round of daily gifts, with today's lit up. The DailyBonusController gives that when it has been closed.
class DailyBonusScreen : public UIWindow<DailyBonusView, DailyBonusArgs>, public IAnalyticsScreenName {
public:
    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::DisableWorldCamera, false);
    }
    std::string ScreenName() const override { return "DailyBonus"; }

private:
    void OnShow() override {
        View().SetSlotsView(Arguments().ViewModels);
        for (const Engine::Ref<SlotWidget>& slot : View().Slots()) Listen(slot->Click(), [this] { GoBack(); });
    }
};

} // namespace Client
