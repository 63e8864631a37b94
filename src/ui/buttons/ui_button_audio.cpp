/*
 * Plays a behaviour's one sound through the injected player, either on a finger's press or on each
 * HoldWithCooldown of a held button.
 */
#include "ui/buttons/ui_button_audio.h"

#include "base/log.h"
#include "engine/canvas/input/button.h"

using namespace Engine;

namespace Vantor {

void UIButtonSound::PlaySound() const {
    if (!_sound) return;
    if (!_player) return Log::Error("UI SoundPlayer does not initialized!");
    _player->Play(_sound);
}

void UIButtonAudio::OnPointerDown(const Finger&) {
    const Ref<Button> button = Object().Find<Button>();
    // A button that is off stays silent here; UIButtonRefusal answers for it.
    if (button && button->Interactable) PlaySound();
}

void UIButtonHolderAudio::OnCreate() {
    _pulsed = _holderButton->HoldWithCooldown.Subscribe([this] { PlaySound(); });
}

} // namespace Vantor
