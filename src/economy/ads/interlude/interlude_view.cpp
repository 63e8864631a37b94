#include "economy/ads/interlude/interlude_view.h"

#include "engine/input/touch.h"
#include "engine/scene/scene_object.h"

#include <algorithm>
#include <cmath>

namespace Client {

void InterludeView::OnCreate() {
    _motions = Object().FindBelow<IInterludeMotion>(Engine::Hidden::Include);
    std::ranges::reverse(_motions); // a leap follows what moves below it
    _closeClicked = _btClose->Click.Subscribe([this] { _isCloseAsked = true; });
}

// Behaviours are updated before the screens look at the key.
void InterludeView::Update() {
    if (Engine::Touch::TakeBack()) _isCloseAsked = true;
}

void InterludeView::ShowMoment(float seconds, float length) {
    for (const auto& motion : _motions) motion->ShowMoment(seconds);
    _bar->SetValue(seconds / length, false);
    _bar->SetText(std::to_string(static_cast<int>(std::ceil(length - seconds))));
}

} // namespace Client
