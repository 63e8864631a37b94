/*
 * Lets the player pay for a channel's offer by video or by its other price, one payment at a time.
 * Both buttons lead to FinishAfter, whose task is kept in Arguments().Payment so that the opener
 * can wait for it even after the window has gone. A failed payment leaves Result untouched and
 * lets another one start.
 */
#include "bonuses/video/window/video_bonus_screen.h"

#include "analytics/triggers.h"
#include "bonuses/video/channels/channel_queries.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/timer.h"
#include "shop/bank/bank_screen.h"

namespace Client {

void VideoBonusScreen::OnShow() {
    const ButtonsWidget& buttons = View().WgButtons();
    const PricePtr video = std::make_shared<RewardedVideoPrice>(Arguments().AnalyticsId);
    const PricePtr price = GetBonusDef(*Arguments().Channel).AnotherPrice;
    Listen(buttons.BtWatch()->Click, [this, video] { Watch(video); });
    Listen(buttons.BtPay()->Click, [this, price] { Pay(price); });

    _btWatchAds.emplace(_finance, buttons.BtWatch(), _game).SetupButton(video);
    // The click must come through even when the price cannot be met, since Pay then opens the
    // bank.
    _btPay.emplace(_finance, buttons.BtPay(), _game).SetupButton(price, {.AutoInteractableMode = false});

    View().UpdateView(Arguments().Widgets);
    TellAll(_triggers, &IVideoTrigger::OnVideoClicked, Arguments().AnalyticsId);
}

void VideoBonusScreen::OnHide() {
    _btPay.reset();
    _btWatchAds.reset();
}

void VideoBonusScreen::Watch(const PricePtr& video) {
    // A click during a payment is dropped, as a second one would replace the task that the opener
    // waits for.
    if (!Arguments().Payment.HasEnded() || !_finance.IsEnough(video)) return;
    Arguments().Payment = FinishAfter(_finance.ProcessAsync(video), ActionResultType::Video);
}

void VideoBonusScreen::Pay(const PricePtr& price) {
    if (!Arguments().Payment.HasEnded()) return;
    if (_finance.IsEnough(price)) {
        const PurchaseAdditionalInfo info{ScreenManagerUtils::GetTopFilteredScreenInStack(Screens())};
        Arguments().Payment =
            FinishAfter(_cashier.ProcessAsync({price}, Arguments().AnalyticsId, info), ActionResultType::Resources);
    } else {
        Screens().ShowAsync<BankScreen>({.Category = GetCategory(_configs, price)}).Forget();
    }
}

Task<> VideoBonusScreen::FinishAfter(Task<> payment, ActionResultType result) {
    const EntityWeakRef channel = Arguments().Channel;
    // Taken before the wait, since the window may be hidden by the time the payment ends, and then
    // there is nothing to go back from.
    const CancellationToken shown = WhileShown();
    channel->Add<CTimerPaused>();
    try {
        co_await payment;
    } catch (...) {
        Log::Exception("Paying for a video bonus");
        if (channel) channel->Remove<CTimerPaused>();
        co_return;
    }
    Arguments().Result = result;
    Arguments().Paid(result);
    if (!shown.IsCancelled()) GoBack();
}

} // namespace Client
