#pragma once

#include "bonuses/daily/daily_bonus_view.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

#include <functional>

namespace Client {

struct DailyBonusArgs {
    std::vector<SlotViewModel> ViewModels;
    std::function<void()> GiveTodays;
};

// Shows the round of daily gifts, with today's lit up, and has that given as it closes.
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
    void OnHide() override { Arguments().GiveTodays(); }
};

} // namespace Client
