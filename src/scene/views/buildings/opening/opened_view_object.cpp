/*
 * Holds three flags and, after each change, turns on exactly one of three roots.
 */
#include "scene/views/buildings/opening/opened_view_object.h"

#include "framework/sound/sound_service.h"

namespace Client {

void OpenedViewObject::SetOpened(bool isOpened, bool firstOpened) {
    // Open is final. Repeated calls return here, so the effects play at most once; if the first
    // opening call had firstOpened false, a later true one plays nothing.
    if (!isOpened || _isOpened) return;
    _isOpened = true;
    Show();
    if (!firstOpened) return;
    if (_openParticles) _openParticles->Play();
    if (_openAnimation) _openAnimation->Play();
    if (_soundRef.Clip) _soundService->PlaySoundFx(_soundRef.Clip, _soundRef.Type);
}

void OpenedViewObject::SetAvailablePurchase(bool isEnough) {
    _isEnough = isEnough;
    Show();
}

void OpenedViewObject::SetTutorialRunning(bool isRunning) {
    _isTutorRunning = isRunning;
    Show();
}

void OpenedViewObject::Show() {
    const bool invites = _isEnough && !_isTutorRunning;
    _openedRoot->SetActive(_isOpened);
    _closedEnoughRoot->SetActive(!_isOpened && invites);
    _closedNotEnoughRoot->SetActive(!_isOpened && !invites);
}

} // namespace Client
