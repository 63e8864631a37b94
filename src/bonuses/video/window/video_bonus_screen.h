#pragma once

#include "bonuses/video/window/video_bonus_view.h"
#include "ecs/contexts/game_context.h"
#include "shop/buttons/purchase_button_mediator.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceHelper;
class IVideoTrigger;

enum class ActionResultType { NotChosen, Canceled, Video, Resources };

struct VideoBonusArgs {
    EntityWeakRef Channel;
    WidgetViewModels Widgets;
    std::string AnalyticsId;

    // The answer, once the last payment has ended. That may outlast the window, and never fails. From the beginning of
    // a payment the channel's timer stands still; after one that succeeded, it is for the opener to let it go on.
    ActionResultType Result = ActionResultType::NotChosen;
    Task<> Payment;
    std::function<void(ActionResultType)> Paid; // in the very frame, before the window begins to close
};

// Tells of a channel's offer, and takes a video or the other price for it.
class VideoBonusScreen : public UIWindow<VideoBonusView, VideoBonusArgs>, public IAnalyticsScreenName {
public:
    VideoBonusScreen(GameContext& game, const IDbContext& configs, FinanceProcessor& finance, FinanceHelper& cashier,
        std::vector<IVideoTrigger*> triggers)
        : _game(game), _configs(configs), _finance(finance), _cashier(cashier), _triggers(std::move(triggers)) {}

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::DisableWorldCamera, false);
    }
    std::string ScreenName() const override { return "VideoBonus"; }

private:
    void OnShow() override;
    void OnHide() override;

    void Watch(const PricePtr& video);
    void Pay(const PricePtr& price);
    Task<> FinishAfter(Task<> payment, ActionResultType result);

    GameContext& _game;
    const IDbContext& _configs;
    FinanceProcessor& _finance;
    FinanceHelper& _cashier;
    const std::vector<IVideoTrigger*> _triggers;
    std::optional<PurchaseButtonMediator> _btPay, _btWatchAds;
};

} // namespace Client
