#pragma once

#include "core/values/db_entity_id.h"
#include "shop/widgets/scale_animation_sequence.h"
#include "shop/widgets/text_timer_widget.h"
#include "ui/buttons/ui_button.h"
#include "ui/buttons/ui_sound_player.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

enum class RightPanelState { Hide, CommonShow, AppliedShow, Pause };

struct RightPanelViewData {
    Engine::Asset<Engine::Sprite> Sprite;
    std::string Text;
};

// A channel's button on the side panel. An offer throbs, over a bar that fills as its time runs out; a bonus that runs
// counts down.
class RightPanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& sounds) { _sounds = &sounds; }

    const DbEntityId& ID() const { return _id; } // of its channel
    Event<>& Click() const { return _btClick->Click; }

    RightPanelState State() const { return _state; }
    void SetState(RightPanelState state); // it begins hidden; Pause leaves it as it is
    void SetInfo(const RightPanelViewData& data);
    void UpdateTimer(float current, float max, bool isText); // it goes on from there by itself

private:
    void OnCreate() override { Object().SetActive(false); }

    DbEntityId _id;
    Engine::Ref<UIButton> _btClick;
    Engine::Ref<Engine::Image> _icon;
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::SceneObject> _goOffer; // all that belongs to an offer, with the bar
    Engine::Ref<TextTimerWidget> _timer;
    Engine::Ref<ScaleAnimationSequence> _animation;
    Engine::Asset<Engine::SoundClip> _offerSound;

    UISoundPlayer* _sounds = nullptr;
    RightPanelState _state = RightPanelState::Hide;
};

} // namespace Client
