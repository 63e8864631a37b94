/*
 * Draws a wagon by switching between four figures, and runs the warehouse's unloading effect. The
 * setters for load and movement only store what they are told; Update compares that with what is
 * drawn, then derives the direction from the way covered since the last frame. SetIsGold redraws
 * at once. UpdateView is where direction, look and clips come together.
 */
#include "scene/dormant/wagons/wagon_views.h"

#include "base/error.h"

#include <utility>

namespace Client {

void WagonViewEcsComponent::Check() const {
    if (_pDirections.size() != 4) throw InvalidOperationError("Needs four _pDirections");
}

void WagonViewEcsComponent::OnCreate() {
    _direction = _initialDirection;
    UpdateGold();
    // UpdateGold has just drawn the initial direction; the first turn waits one more frame.
    _skipChangeView = true;
}

void WagonViewEcsComponent::Update() {
    if (std::exchange(_animMoving, _isMoving) != _isMoving) PlayClips();
    if (std::exchange(_animLoaded, _isLoaded) != _isLoaded) {
        _skipChangeView = true;
        UpdateView();
    }
    if (_prevPosition && _isMoving) TurnAlong(Tm().Position() - *_prevPosition);
    _prevPosition = Tm().Position();
}

void WagonViewEcsComponent::TurnAlong(Vec3 way) {
    using enum Direction;
    // Standing still or moving along one axis names no diagonal, so the old direction stays.
    if (way.x == 0 || way.y == 0) return;
    // A way of (2, -1) gives RightDown.
    _direction = way.x > 0 ? (way.y > 0 ? RightUp : RightDown) : (way.y > 0 ? LeftUp : LeftDown);
    // The new direction is already kept, so the next frame finds it different from
    // _shownDirection.
    if (std::exchange(_skipChangeView, false)) return;
    if (_direction != _shownDirection || (_turnsWhenEmpty && !_animLoaded)) UpdateView();
}

void WagonViewEcsComponent::SetIsGold(bool isGold) {
    if (std::exchange(_isGold, isGold) != isGold) UpdateGold();
}

void WagonViewEcsComponent::UpdateGold() {
    for (const DirectionData& side : _pDirections) {
        side.AnimationGold->Object().SetActive(_isGold);
        side.ParticleGlowGold->Object().SetActive(_isGold);
        side.AnimationStandard->Object().SetActive(!_isGold);
        side.ParticleGlowStandart->Object().SetActive(!_isGold);
        for (const Engine::Ref<Engine::ParticleSystem>& particles : side.Particles) {
            particles->Object().SetActive(_isGold);
            if (_isGold) particles->Play();
        }
    }
    UpdateView();
}

void WagonViewEcsComponent::UpdateView() {
    // The request to turn outlasts the unloading and is used up only once the wagon is drawn
    // empty.
    if (!_animLoaded && std::exchange(_turnsWhenEmpty, false)) _direction = Direction::LeftDown;
    _shownDirection = _direction;
    // The enum's value is the index, RightDown 0 to LeftDown 3, so the list must keep that order.
    const DirectionData& shown = _pDirections.at(static_cast<std::size_t>(_direction));
    for (const DirectionData& side : _pDirections) side.Root->SetActive(&side == &shown);
    FigureOf(shown).SetLook(_isGold ? _goldDefaultSkin : _animLoaded ? _fullSkin : _emptySkin);
    _refResFx = shown.ResourceFxRef;
    PlayClips();
}

// One that plays already goes on, or the wheels would jump at every turn.
void WagonViewEcsComponent::PlayClips() const {
    // Hidden figures get the clip too.
    for (const DirectionData& side : _pDirections) {
        const std::string& clip = _animMoving ? side.MoveAnimation : side.IdleAnimation;
        if (FigureOf(side).Clip() != clip) FigureOf(side).Play(clip, true);
    }
}

Engine::ClipPlayer& WagonViewEcsComponent::FigureOf(const DirectionData& side) const {
    return _isGold ? *side.AnimationGold : *side.AnimationStandard;
}

void WagonStateEcsView::SetUnloadingState(bool isUnloading) {
    // The same value comes again and again; only a change may start or stop the effect.
    if (std::exchange(_isUnloading, isUnloading) == isUnloading) return;
    if (isUnloading)
        _vfx->Play();
    else
        _vfx->Stop();
}

} // namespace Client
