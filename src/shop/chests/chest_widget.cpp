#include "shop/chests/chest_widget.h"

#include "engine/motion/tween.h"

using namespace Engine;

namespace Client {

void ChestWidget::ShowClosedFx(bool isShown) {
    _pClosedFx->SetActive(isShown);
    Rest();
    if (!isShown) return;
    _stirring = Sequence()
                    .Wait(0.4f)
                    .Append(Tweens::PunchScale(*_body, {0.06f, -0.08f, 0}, 0.25f, 2))
                    .Append(Tweens::PunchTurn(*_body, {0, 0, 5}, 0.5f, 5))
                    .Wait(0.6f)
                    .Start()
                    .Loops(-1)
                    .RealTime();
}

void ChestWidget::Rattle(float seconds) {
    _sounds->Play(_sound);
    Tweens::PunchTurn(*_body, {0, 0, 7}, seconds, 5).RealTime();
    Tweens::Scale(*_body, {1.14f, 0.8f, 1}, seconds).RealTime();
}

void ChestWidget::SetOpened(bool isOpened) {
    _pClosed->SetActive(!isOpened);
    _pOpened->SetActive(isOpened);
    _pOpenedFx->SetActive(isOpened);
    Rest();
    if (isOpened) Tweens::Scale(*_body, Vec3(1), 0.7f).From({0.84f, 1.25f, 1}).Ease(Ease::OutElastic).RealTime();
}

void ChestWidget::Rest() {
    _stirring.Kill();
    Tweens::KillTarget(*_body);
    _body->SetLocalRotation({});
    _body->SetLocalScale(Vec3(1));
}

} // namespace Client
