/*
 * Shows the shade, glow and badge of the celebration. Show sets the starting state, then
 * LightUpAsync, ShowMultipliersAsync and FadeOutAsync are to be awaited in that order, and Hide
 * ends it. The fades share FadeAsync.
 */
#include "screens/managers/level_up/manager_level_up_view_object.h"

#include "base/math/color_extensions.h"
#include "base/tasks/waits.h"
#include "base/text/text.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/motion/tween.h"
#include "engine/scene/camera.h"
#include "ui/animation/ui_animator_settings.h"

using namespace Engine;

namespace Client {

void ManagerLevelUpViewObject::OnCreate() {
    // Kept from the layout because Show and the fades overwrite the shade's opacity; LightUpAsync
    // returns to it.
    _shadeA = _shade->Color().A;
    _root->SetLayerBelow(Layer::World); // its parts come from the windows' kit
    _root->SetActive(false);
}

void ManagerLevelUpViewObject::Show(const Camera& camera, Vec3 place) {
    constexpr float FirstOpacity = 0.7f;

    RectTransform& root = RectTransform::Of(*_root);
    // The visible width divided by the root's own: size 4 at aspect 0.5 sees a width of 4, so a
    // root 1000 wide gets 0.004.
    root.SetLocalScale(Vec3(2 * camera.Size * camera.Aspect() / root.Size().x));
    // After the scaling, since the local position depends on it.
    _focus->SetLocalPosition(Vec3(Vec2(root.ToLocal(place)), 0));

    _shade->SetColor(ReplaceA(_shade->Color(), FirstOpacity));
    for (const auto& part : {_glow, _pBadge, _animFx}) part->SetActive(false);
    _root->SetActive(true);
}

Task<> ManagerLevelUpViewObject::LightUpAsync(CancellationToken token) {
    _glow->SetActive(true);
    _sounds->Play(_sound);
    // This is no coroutine, so glow and sound start with the call itself; only the fade is left to
    // await.
    return FadeAsync(_shadeA, 0.15f, std::move(token));
}

Task<> ManagerLevelUpViewObject::ShowMultipliersAsync(
    std::int64_t before, std::int64_t after, CancellationToken token) {
    _txtMult->SetText(Text::Format("x{0}", before));
    _pBadge->SetActive(true);
    co_await RealDelay(0.5f, token);
    _animFx->SetActive(true);
    co_await RealDelay(0.5f, token);
    _txtMult->SetText(Text::Format("x{0}", after));
    UIAnimatorSettings::Find("Punch")->CreateAnimation(_pBadge->Tm());
    _sounds->Play(_multSound);
    co_await RealDelay(1, token);
    _pBadge->SetActive(false);
}

Task<> ManagerLevelUpViewObject::FadeOutAsync(CancellationToken token) {
    _glow->SetActive(false);
    return FadeAsync(0, 0.5f, std::move(token));
}

Task<> ManagerLevelUpViewObject::FadeAsync(float opacity, float seconds, CancellationToken token) {
    co_await Tweens::Fade(*_shade, opacity, seconds).Ease(Ease::Linear).RealTime().Wait(token);
    // Makes a cancelled fade throw, so that the caller does not go on to its next step.
    token.ThrowIfCancelled();
}

} // namespace Client
