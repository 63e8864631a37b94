/*
 * Plays, stops and puts back a group of tweens together; the positions to return to are taken
 * once, on creation.
 */
#include "scene/dormant/motion/tween_object_facade.h"

#include "framework/helpers/game_object_extensions.h"

namespace Client {

void TweenObjectFacade::OnCreate() {
    for (const auto& tween : _tweens) _startPositions.push_back(tween->Tm().Position());
}

void TweenObjectFacade::SetActive(bool isActive) { Vantor::SetActive(_rootGo, isActive); }

void TweenObjectFacade::PlayTweens() {
    StopTweens();
    for (const auto& tween : _tweens) {
        if (tween) tween->Play();
    }
}

void TweenObjectFacade::StopTweens() {
    for (const auto& tween : _tweens) {
        if (tween) tween->Kill();
    }
}

void TweenObjectFacade::ResetPos() {
    for (std::size_t i = 0; i < _tweens.size(); ++i) {
        // Position i belongs to tween i, so _tweens must keep its length and order after OnCreate.
        if (_tweens[i]) _tweens[i]->Tm().SetPosition(_startPositions[i]);
    }
}

} // namespace Client
