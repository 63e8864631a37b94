#pragma once

#include "base/files/preferences.h"
#include "core/values/range.h"
#include "engine/canvas/input/pointer.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

// A slider for whoever lays out an island: it sets the main camera's size, and remembers it. Put the layout
// "CameraTune" into UiScene to use it.
class CameraTune : public Engine::Behaviour, public Engine::IPointerDrag {
public:
    static void Describe(TypeRegistry& types);
    void Construct(Preferences& preferences) { _preferences = &preferences; }

    void OnPointerDrag(const Engine::Finger& finger) override;

private:
    void OnStart() override;
    void SetValue(float size);

    RangeF _range{0, 32};
    Engine::Ref<UIProgressBar> _slider;

    Preferences* _preferences = nullptr;
    float _value = 0;
    Subscription _frame;
};

} // namespace Client
