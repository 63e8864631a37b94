#pragma once

#include "engine/scene/scene_object.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// The panel that stands in for a video: the developer says whether it was watched.
class EditorAdsView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Show(bool isInterstitial) {
        _content->SetActive(true);
        _interstitialMarker->SetActive(isInterstitial);
    }

    Event<> Completed, Rejected; // it has hidden itself by then

private:
    void OnCreate() override {
        _content->SetActive(false);
        _okClicked = _btOk->Click.Subscribe([this] { Answer(Completed); });
        _cancelClicked = _btCancel->Click.Subscribe([this] { Answer(Rejected); });
    }
    void Answer(const Event<>& answer) {
        _content->SetActive(false);
        answer.Raise();
    }

    Engine::Ref<Engine::SceneObject> _content, _interstitialMarker;
    Engine::Ref<UIButton> _btOk, _btCancel;
    Subscription _okClicked, _cancelClicked;
};

} // namespace Client
