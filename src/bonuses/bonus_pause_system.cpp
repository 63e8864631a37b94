#include "bonuses/bonus_pause_system.h"

#include "base/time/clock.h"
#include "bonuses/video/components.h"
#include "buildings/model/bonus_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/production/production_increase.h"
#include "economy/notices/notice_controller.h"
#include "ecs/components/timer.h"
#include "shop/bank/bank_screen.h"

namespace Client {

static bool MultipliesIncome(const Entity& channel) {
    const BonusBaseDefinition* bonus = channel.GetValue<CBonus>();
    return bonus && (bonus->Type == BonusType::DoubleIncome || bonus->Type == BonusType::ExtraIncome);
}

BonusPauseSystem::BonusPauseSystem(
    GameContext& game, const NoticeController& notices, ScreenManager& screens, BuildingsParamController& parameters)
    : _game(game),
      _notices(notices),
      _screens(screens),
      _parameters(parameters),
      _ladder(game.AllOf<CProductionBonus>()),
      _channels(game.AllOf<CChannelState>()) {}

void BonusPauseSystem::Subscribe() {
    _screenShown = _screens.BeforeScreenShown.Subscribe([this](const UIScreen& screen) {
        if (dynamic_cast<const BankScreen*>(&screen)) LetIncreaseRest(true);
    });
}

void BonusPauseSystem::Execute() {
    constexpr double longestPause = 30;
    if (_game.Has<CProductionIncreaseRests>() && !_screens.IsInStack<BankScreen>()) LetIncreaseRest(false);

    const bool isNoticeVisible = _notices.IsNoticeVisible();
    if (!isNoticeVisible) _pauseEnd = Clock::Time() + longestPause;
    const bool isPause = isNoticeVisible && Clock::Time() < _pauseEnd;
    const auto stands = [&](const Entity& bonus) {
        return isPause || (_game.Has<CProductionIncreaseRests>() && MultipliesIncome(bonus));
    };
    std::erase_if(_paused, [&](const EntityWeakRef& bonus) {
        if (bonus && stands(*bonus)) return false;
        if (bonus) bonus->Remove<CTimerPaused>();
        return true;
    });
    for (Entity& bonus : _ladder)
        if (stands(bonus)) Pause(bonus);
    for (Entity& channel : _channels)
        if (channel.GetValue<CChannelState>() == ChannelState::WaitAppliedOffer && stands(channel)) Pause(channel);
}

void BonusPauseSystem::Resume() {
    for (const EntityWeakRef& bonus : _paused)
        if (bonus) bonus->Remove<CTimerPaused>();
    _paused.clear();
}

void BonusPauseSystem::Pause(Entity& bonus) {
    if (bonus.Has<CTimerPaused>()) return;
    bonus.Add<CTimerPaused>();
    _paused.push_back(bonus);
}

// At once, since the shop is about to say what its items bring.
void BonusPauseSystem::LetIncreaseRest(bool rests) {
    _game.SetFlag<CProductionIncreaseRests>(rests);
    for (Entity& building : _game.AnyOf<CDoubleProductionIncreaseTotal, CExtraProductionIncreaseMultiplier>()) {
        SettleProductionIncrease(_game, building);
        _parameters.UpdateParameters(building);
    }
}

} // namespace Client
