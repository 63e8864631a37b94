/*
 * Declares the widget for one day of the round: SetupSlot fills it from a view model, and Click
 * hands out the event of its button.
 */
#pragma once

#include "bonuses/daily/slot_view_model.h"
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"

namespace Client {

// One day in the window of daily gifts.
class SlotWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetupSlot(const SlotViewModel& model);
    Event<>& Click() const { return _button->OnClick; }

private:
    using Objects = std::vector<Engine::Ref<Engine::SceneObject>>;

    // Describe registers these members by name, so a new one needs a line there too.
    Engine::Ref<Engine::Image> _image;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Label> _txtDay, _txtRewardValue;
    // The objects to show in each state; at most one of the lists is on after SetupSlot.
    Objects _goCurrentStateGo, _goReceivedStateGo, _goNotReceivedStateGo;
};

} // namespace Client
