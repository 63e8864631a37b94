#include "tutorial/dialog/dialog_character_slot.h"

#include "base/tasks/waits.h"
#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

namespace Client {

void DialogCharacterSlot::OnCreate() {
    _baseScale = _imageRef->LocalScale();
    _panel->SetActive(false);
}

Task<> DialogCharacterSlot::ShowAsync(Engine::Ref<DialogCharacterView> figure, std::string nameTerm,
    DialogCharacterAnimation pose, bool isActive, CancellationToken token) {
    const bool isNew = figure != _instance;
    if (isNew) co_await HideAsync(token);
    if (!figure) co_return;

    _instance = figure;
    figure->SetAnimation(pose);
    if (isNew) _imageRef->SetLocalScale(_baseScale * _inactiveScale);
    SetActive(isActive);
    if (isNew) {
        figure->Tm().SetParent(_imageRef.Get(), Engine::Keep::Local);
        figure->Object().SetActive(true);
        _name->SetTerm(std::move(nameTerm));
        _animRoot->SetAnchoredPosition(_initialPos);
        co_await Engine::Tweens::MoveAnchored(*_animRoot, {}, _animTime)
            .Ease(Engine::Ease::OutCirc)
            .RealTime()
            .Wait(token);
        co_await RealDelay(_animTime, token);
    }
    _panel->SetActive(isActive);
}

Task<> DialogCharacterSlot::HideAsync(CancellationToken token) {
    if (!_instance) co_return;
    _panel->SetActive(false);
    co_await RealDelay(_animTime, token);
    co_await Engine::Tweens::MoveAnchored(*_animRoot, _initialPos, _animTime)
        .Ease(Engine::Ease::InCubic)
        .RealTime()
        .Wait(token);
    token.ThrowIfCancelled();
    if (_instance->Tm().Parent() == _imageRef.Get()) _instance->Object().SetActive(false); // else it has changed sides
    _instance = {};
}

void DialogCharacterSlot::SetActive(bool isActive) {
    Engine::Tweens::KillTarget(*_imageRef);
    Engine::Tweens::Scale(*_imageRef, _baseScale * (isActive ? 1 : _inactiveScale), 3 * _animTime)
        .Ease(Engine::Ease::OutBack)
        .RealTime();
    _instance->SetColor(isActive ? Color{1, 1, 1, 1} : _inactiveColor);
}

} // namespace Client
