/*
 * Lets the text of an income rise from its start point, and sets off the particles and coins that
 * go with it. ShowIncome takes a text from the pool and hands it to Init; Update then ages and
 * moves it frame by frame until it goes back to the pool.
 */
#include "scene/views/production/income_vfx.h"

#include "base/math/color_extensions.h"
#include "base/time/clock.h"
#include "engine/drawing/surfaces/gradient.h"
#include "engine/scene/camera.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void IncomeTextViewObject::Init(const IncomeTextPreset& preset, Vec3 position, std::string_view text) {
    _preset = preset;
    _age = 0;
    _text->SetText(text);
    Tm().SetPosition(position);
    if (const Ref<Camera> camera = Camera::Main()) Tm().SetRotation(camera->Tm().Rotation());
    // A pooled text still has the scale and colour of its last flight, so the first look is set at
    // once.
    Show(0);
}

void IncomeTextViewObject::Update() {
    if (!_age) return;
    *_age += Clock::Delta();
    // Leaving here keeps the share below 1, and a duration of 0 never reaches the division. At
    // 0.75 of 1.5 seconds the share is 0.5.
    if (*_age >= _preset.Duration) return Recycle();
    Show(*_age / _preset.Duration);
    Tm().SetPosition(Tm().Position() + _preset.FlyingDirection * _preset.FlyingSpeed * Clock::Delta());
}

void IncomeTextViewObject::Recycle() {
    _age.reset();
    ObjectPool::Recycle(Ref(Object()));
}

void IncomeTextViewObject::Show(float share) {
    Tm().SetLocalScale(Vec3(At(_preset.Scale, share)));
    _text->SetColor(ReplaceA(_preset.Color, At(_preset.Alpha, share)));
}

void IncomeVfxEcsComponent::AddToEntity(Entity& visual) { visual.Set<VIncomeVfxView>(*this); }

void IncomeVfxEcsComponent::ShowIncome(std::string_view amount) {
    GetExistingComponent<IncomeTextViewObject>(ObjectPool::Spawn(_txtPrefab->Object()))
        ->Init(_preset, _startRef->Position(), Text::Format("+{0}<sprite name=soft>", amount));
    _particleSystem->Play();
    if (_isWindfall)
        _fx->PlayFxAsync(GameResourceId::SoftCurrency, {}, _startRef).Forget();
    else
        _fx->PlayIncomeFx(_startRef->Position());
}

} // namespace Client
