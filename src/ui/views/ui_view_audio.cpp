/*
 * Subscribes to the view on the same object and plays one clip per event; only SkipWindowAnim
 * mutes it, so skipping just the fade still sounds.
 */
#include "ui/views/ui_view_audio.h"

#include "ui/views/ui_view.h"

namespace Vantor {

void UIViewAudio::OnCreate() {
    UIView& view = *Object().Find<UIView>();
    _shown = view.OnShown.Subscribe([this](UIShowFlags flags) {
        if (!Enums::Has(flags, UIShowFlags::SkipWindowAnim)) _player->Play(_show);
    });
    _hidden = view.OnHidden.Subscribe([this](UIHideFlags flags) {
        if (!Enums::Has(flags, UIHideFlags::SkipWindowAnim)) _player->Play(_hide);
    });
}

} // namespace Vantor
