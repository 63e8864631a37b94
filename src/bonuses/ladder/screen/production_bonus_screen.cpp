/*
 * Keeps the ladder's window in line with the game. OnShow makes the pay button and draws
 * everything once; from then on Tick reads the facts and redraws only when they differ from those
 * last drawn. UpdateView stores them in _shown first, and the items and income texts read them
 * there, so one redraw shows one moment. After OnHide there is no pay button, and Tick does
 * nothing.
 */
#include "bonuses/ladder/screen/production_bonus_screen.h"

#include "bonuses/ladder/production_bonus_controller.h"
#include "buildings/model/production_components.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/contexts/game_context.h"
#include "framework/text/localization_helper.h"
#include "framework/text/time_extensions.h"

#include <cmath>

namespace Client {

void ProductionBonusScreen::OnShow() {
    // Must come before UpdateView, which sets the button up through _btPay.
    _btPay.emplace(_finance, View().BtPay(), _game);
    Listen(View().BtPay()->Click, [this] { _ladder.BuyAsync().Forget(); });
    UpdateView();
}

void ProductionBonusScreen::Tick() {
    if (_btPay && ReadFacts() != _shown) UpdateView();
}

ProductionBonusScreen::Facts ProductionBonusScreen::ReadFacts() const {
    // Seconds are rounded up, so 59.2 reads as 60. The countdown thus changes the facts once a
    // second and not at every tick.
    return {.Step = _ladder.GetActiveBonusIndex(),
        .SecondsLeft = std::ceil(_ladder.GetSecondsLeft()),
        .IncomePerSec = _game.GetValue<CSummaryIncomePerSec>(),
        .HasNoAds = _game.Has<CNoAdsPurchased>(),
        .HasChest = _ladder.CanGetChest()};
}

void ProductionBonusScreen::UpdateView() {
    _shown = ReadFacts();
    // Step is -1 while none runs; of three steps, 2 is the top.
    const bool isAtTop = _shown.Step + 1 == std::ssize(_ladder.GetDefinitions());
    const char* const term = _shown.HasNoAds ? NoAdsTerm : isAtTop ? ButtonResetTimerTerm : ButtonLaunchTerm;
    _btPay->SetupButton(std::make_shared<RewardedVideoPrice>(), {.Label = LocalizationHelper::GetTranslation(term)});
    // Each step doubles the one below, so the next income is twice the present one, also from no
    // bonus to the first step.
    View().SetCommonInfo(IncomeText(1), isAtTop ? "" : IncomeText(2), isAtTop);
    UpdateBonusWidgets();
}

void ProductionBonusScreen::UpdateBonusWidgets() {
    using enum ProductionItemState;
    for (const ProductionBonusDefinition* step : _ladder.GetDefinitions()) {
        // The step's Index is its place in the layout, and at throws if there is no such place.
        ProductionBonusItemView& item = *View().BonusWidgets().at(step->Index);
        const ProductionItemState state = step->Index < _shown.Step   ? Passed
                                          : step->Index > _shown.Step ? Inactive
                                                                      : Active;
        item.SetState(state);
        item.SetMultiplier(Text::Format("x{0}", step->Multiplier));
        item.ShowChest(step == _ladder.GetDefinitions().back() && _shown.HasChest);
        if (state == Passed)
            item.SetChecker(true);
        else
            item.UpdateTimer(ToLocalizedTime(state == Active ? _shown.SecondsLeft : step->Duration));
    }
}

// The text takes it by the second, {0}, or by the minute, {1}, as buildings tell theirs.
std::string ProductionBonusScreen::IncomeText(double times) const {
    const auto coins = [this](double amount) { return _finance.GetLabel(GameResourcePrice::Soft(amount)); };
    // At 50 a second, times 2 gives 100 a second and 6000 a minute.
    const double perSecond = times * _shown.IncomePerSec;
    return LocalizationHelper::GetTranslation(IncomePerSecTerm, coins(perSecond), coins(perSecond * 60));
}

} // namespace Client
