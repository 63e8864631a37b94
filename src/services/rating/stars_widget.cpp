/*
 * Turns a tap on the star at index i into a rating of i + 1: the row is repainted first, then
 * StarNumber is raised.
 */
#include "services/rating/stars_widget.h"

namespace Client {

void StarComponent::SetState(StarActiveStates state) {
    _goStarActive->SetActive(state == StarActiveStates::Active);
    _goStarUnActive->SetActive(state == StarActiveStates::UnActive);
}

void StarsWidget::OnCreate() {
    for (int i = 0; i < std::ssize(_stars); ++i)
        _clicks.push_back(_stars[i]->Click().Subscribe([this, i] { Light(i + 1); }));
}

// With five stars and a count of 3, indexes 0 to 2 are lit and 3 and 4 go dark.
void StarsWidget::Light(int count) {
    for (int i = 0; i < std::ssize(_stars); ++i)
        _stars[i]->SetState(i < count ? StarActiveStates::Active : StarActiveStates::UnActive);
    StarNumber.Raise(count);
}

} // namespace Client
