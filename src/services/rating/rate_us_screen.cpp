/*
 * Collects the stars and turns the button pressed into an answer for the waiting caller. The count
 * stays in the screen until Rate copies it into the arguments, so Later and Canceled report none.
 */
#include "services/rating/rate_us_screen.h"

#include "ecs/contexts/game_context.h"
#include "services/rating/rate_us_ecs_model.h"

namespace Client {

ScreenStyle RateUsScreen::Style() const {
    return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
}

void RateUsScreen::OnShow() {
    _currentStarNumber = 0;
    Listen(View().StarNumber(), [this](int count) { _currentStarNumber = count; });
    Listen(View().BtCancelClick(), [this] { Answer(RateUsResult::Later); });
    Listen(View().BtRateUsClick(), [this] { Rate(); });
}

void RateUsScreen::Rate() {
    // Set for any rating, even a poor one, so the prompt does not return.
    _game.SetFlag<CRateUsWasUsed>(true);
    Arguments().StarCount = _currentStarNumber;
    if (_currentStarNumber == 0) return Answer(RateUsResult::Zero);
    // With MinStarValue at 4, three stars give UnderMinStars and four give RateUs.
    Answer(_currentStarNumber < MinStarValue ? RateUsResult::UnderMinStars : RateUsResult::RateUs);
}

void RateUsScreen::Answer(RateUsResult result) {
    // Written before GoBack, since the caller reads it once the screen has closed.
    Arguments().Result = result;
    GoBack();
}

} // namespace Client
