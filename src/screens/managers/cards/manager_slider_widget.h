#pragma once

#include "ui/controls/ui_progress_bar.h"

namespace Client {

// The bar that says how many of the cards for a manager's next level are there.
class ManagerSliderWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // At once: "3/8", and filled that far; or full, with a word on it.
    void SetCardsInfo(int count, int required);
    void SetFull(std::string_view text);

    // For animations, one without the other.
    void SetSlider(int count, int required, float duration, AnimDirection direction);
    void SetCardsTxt(std::string_view text) { _bar->SetText(text); }
    static std::string CountText(int count, int required);

private:
    Engine::Ref<UIProgressBar> _bar;
};

} // namespace Client
