/*
 * Writes mission data, the bonus multiplier and its timer into the labels of the main view, and
 * shows, hides or shakes its bottom buttons.
 */
#include "hud/main/main_view.h"

#include "framework/text/scientific_notation.h"
#include "framework/text/time_extensions.h"

using namespace Engine;

namespace Client {

// BottomButton() takes the enum's value as an index, so the list also has to be in the enum's
// order: Map, the fourth type, is found at 3.
void MainView::Check() const {
    if (_bottomButtons.size() != Enums::Values<BottomButtonType>().size())
        throw FormatError("_bottomButtons needs one button of each type");
}

void MainView::SetMission(int number, const std::string& titleTerm) {
    _txtLevel->SetText(std::to_string(number));
    _txtTitle->SetTerm(titleTerm);
}

void MainView::SetButtonVisible(BottomButtonType type, bool isVisible) {
    BottomButton(type).Tm().Parent()->Object().SetActive(isVisible);
}

void MainView::ShakeBottomButton(BottomButtonType type, bool shakes) {
    Tween& shake = _shakes[type];
    // The same wish may be repeated freely: a shake that is already running is not begun anew.
    if (shake.IsRunning() == shakes) return;
    RectTransform& button = RectTransform::Of(BottomButton(type).Object());
    shake.Kill();
    // A shake may be killed halfway, so the button goes back to the middle of its place before it
    // rests or shakes again.
    button.SetAnchoredPosition({});
    if (!shakes) return;
    const Tween once = Tweens::Shake(button, {ShakeStrength, ShakeStrength, 0}, ShakeDuration);
    shake = Sequence().Wait(ShakeDelay).Append(once).Start().Loops(-1).RealTime();
}

void MainView::SetX2(float multiplier) { _txtX2->SetText(ScientificNotation::GetMultiplierString(multiplier)); }

void MainView::SetTimerX2(std::optional<float> seconds) {
    _timerGo->SetActive(seconds.has_value());
    if (seconds) _txtTimerX2->SetText(ToNumericTime(*seconds));
}

} // namespace Client
