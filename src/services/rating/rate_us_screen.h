#pragma once

#include "services/rating/rate_us_info.h"
#include "services/rating/rate_us_view.h"
#include "ui/screens/ui_window.h"

namespace QEcs {
class GameContext;
}

namespace Client {

// The answer. Stars count only when the player has rated with them.
struct RateUsArgs {
    RateUsResult Result = RateUsResult::None;
    int StarCount = 0;
};

// The prompt for a rating. The back key does not close it.
class RateUsScreen : public UIWindow<RateUsView, RateUsArgs> {
public:
    static constexpr int MinStarValue = 4; // of a good rating

    explicit RateUsScreen(QEcs::GameContext& game) : _game(game) {}
    ScreenStyle Style() const override;

private:
    void OnShow() override;
    void OnCloseClick() override { Answer(RateUsResult::Canceled); }
    void Rate();
    void Answer(RateUsResult result);

    QEcs::GameContext& _game;
    int _currentStarNumber = 0;
};

} // namespace Client
