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

    Engine::Ref<Engine::Image> _image;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Label> _txtDay, _txtRewardValue;
    Objects _goCurrentStateGo, _goReceivedStateGo, _goNotReceivedStateGo;
};

// A text in the colour of its day's state.
class UISetTextAndColor : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetUpTextColor(SlotActiveType type, std::string_view text);

private:
    Engine::Ref<Engine::Label> _text;
    Color _unActiveColor, _activeColor, _defaultColor; // taken, today's, still to come
};

} // namespace Client
